import { IS_IPAD } from '#app/constants/layout.ts';
import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import {
  AccountInfoPage,
  AccountPage,
  ChangePasswordPage,
  EmailLoginPage,
} from '#shared/account/settings/index.ts';
import { SettingsList } from './screens/SettingsList.tsx';

const accountInfo = { path: '', screen: AccountInfoPage };

const pages = createStackNavigator({
  Settings: { path: '', screen: SettingsList },
  Account: { path: 'account', screen: AccountPage },
  ...(!IS_IPAD && { AccountInfo: accountInfo }),
});

export const SettingsRoutes = createStackNavigator(
  {
    Settings: { path: '', screen: pages },
    ChangePassword: { path: '', screen: ChangePasswordPage },
    EmailLogin: { path: '', screen: EmailLoginPage },
    ...(IS_IPAD && { AccountInfo: accountInfo }),
  },
  { mode: 'modal' },
);
