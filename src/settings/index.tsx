import {
  AccountInfoPage,
  AccountPage,
  ChangePasswordPage,
  EmailLoginPage,
} from '#account/settings/index.ts';
import { IS_IPAD } from '#app/constants/layout.ts';
import { navigatorFactory } from '#app/navigation/navigatorFactory.ts';
import { createStackNavigator, createSwitchNavigator } from '#app/navigation/navigators/index.ts';
import { AddChildPage } from '#children/AddChildPage.tsx';
import { ChildSettingsPage } from '#children/ChildSettingsPage.tsx';
import { SetColorPage } from '#children/SetColorPage.tsx';
import { SupportPage } from '#common/support/SupportPage.tsx';
import { deviceinfo } from '#sdk/native/device.ts';
import { SettingsSplitView } from './components/SettingsSplitView.tsx';
import { AboutUsPage } from './screens/AboutUsPage.tsx';
import { LanguagePage } from './screens/LanguagePage.tsx';
import { CorvantaPrivacy, Eula } from './screens/legalPages.tsx';
import { NotificationSettings } from './screens/NotificationSettings.tsx';
import { SettingsList } from './screens/SettingsList.tsx';
import { FaqPage, OpenSourcePage, PrivacyPage } from './screens/websitePages.tsx';

const isPartnerEdition = deviceinfo.edition === 'corvanta';

const createStack: typeof createStackNavigator = (routes, options) =>
  navigatorFactory.createStackNavigator(routes, {
    defaults: navigatorFactory.defaultNavigationOptions,
    ...options,
  });

const accountInfo = { path: '', screen: AccountInfoPage };
const account = { path: 'account', screen: AccountPage };

const details = {
  Notifications: { path: '', screen: NotificationSettings },
  AboutUs: { path: '', screen: AboutUsPage },
  Language: { path: '', screen: LanguagePage },
  ChildSettings: { path: '', screen: ChildSettingsPage },
};

const createPhoneRoutes = () =>
  createStack({
    Settings: { path: '', screen: SettingsList },
    ...details,
    AccountInfo: accountInfo,
    Account: account,
  });

const createTabletRoutes = () =>
  createSwitchNavigator(
    {
      Settings: {
        path: '',
        screen: isPartnerEdition ? ChildSettingsPage : createStack({ Account: account }),
      },
      ...details,
    },
    { layout: SettingsSplitView },
  );

/** All routes but the first open as modal pages over it. */
export const SettingsRoutes = createStackNavigator(
  {
    Settings: { path: '', screen: IS_IPAD ? createTabletRoutes() : createPhoneRoutes() },
    FAQ: { path: '', screen: FaqPage },
    OpenSource: { path: '', screen: OpenSourcePage },
    Support: { path: 'feedback', screen: () => <SupportPage /> },
    SetColor: { path: '', screen: SetColorPage },
    AddChild: { path: '', screen: AddChildPage },
    ChangePassword: { path: '', screen: ChangePasswordPage },
    EmailLogin: { path: '', screen: EmailLoginPage },
    ...(isPartnerEdition && { Eula }),
    Privacy: isPartnerEdition ? CorvantaPrivacy : PrivacyPage,
    ...(IS_IPAD && { AccountInfo: accountInfo }),
  },
  { mode: 'modal' },
);
