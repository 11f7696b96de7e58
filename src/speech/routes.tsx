import { type ComponentProps, type ComponentType, type ReactNode, useEffect } from 'react';
import { IS_IPAD, IS_IPAD_OS } from '#app/constants/layout.ts';
import { NavigationBackHiddenContext } from '#app/navigation/backHidden.ts';
import { navigatorFactory } from '#app/navigation/navigatorFactory.ts';
import {
  type createStackNavigator,
  createSwitchNavigator,
  type LayoutProps,
  type Routes,
} from '#app/navigation/navigators/index.ts';
import { backgroundMusic } from '#app/sounds/backgroundMusic.ts';
import { lazyPage } from '#common/lazyPage.tsx';
import { Panes } from '#common/Panes.tsx';
import { Home } from './pages/home/index.tsx';
import { ParentalGateScreen } from './pages/ParentalGateScreen.tsx';
import { Splash } from './pages/Splash.tsx';

navigatorFactory.nativeNavigator();

const stack: typeof createStackNavigator = (routes, options) =>
  navigatorFactory.createStackNavigator(routes, {
    defaults: navigatorFactory.defaultNavigationOptions,
    ...options,
  });

const SettingsList = lazyPage(() => import('./components/SettingsList.tsx'), 'SettingsList');
const ChildProgress = lazyPage(() => import('./pages/profile/ChildProgress.tsx'), 'ChildProgress');
const SyllablesPage = lazyPage(() => import('./pages/profile/SyllablesPage.tsx'), 'SyllablesPage');

const loadAccountPages = () => import('#account/settings/index.ts');
const loadSignInPages = () => import('./boarding/signIn.tsx');
const loadWebsitePages = () => import('#settings/screens/websitePages.tsx');

const AccountInfo = {
  path: '',
  screen: lazyPage(loadAccountPages, 'AccountInfoPage'),
};
const Account = {
  path: 'account',
  screen: lazyPage(() => import('./boarding/SpeechAccountPage.tsx'), 'SpeechAccountPage'),
};

const settings: Routes = {
  Settings: { path: '', screen: SettingsList },
  ChildProgressSettings: { path: '', screen: ChildProgress },
  SyllablesPageSettings: { path: '', screen: SyllablesPage },
  AboutUs: {
    path: '',
    screen: lazyPage(() => import('#settings/screens/AboutUsPage.tsx'), 'AboutUsPage'),
  },
  Notifications: {
    path: '',
    screen: lazyPage(
      () => import('#settings/screens/NotificationSettings.tsx'),
      'NotificationSettings',
    ),
  },
  ...(IS_IPAD
    ? { AccountIPad: { path: '', screen: stack({ Account }) } }
    : { AccountInfo, Account }),
};

function SettingsSplitView({ active, children }: LayoutProps) {
  const List = SettingsList as ComponentType<{ active?: string }>;
  return (
    <Panes active={active} list={<List active={active === 'AccountIPad' ? 'Account' : active} />}>
      <NavigationBackHiddenContext.Provider value={true}>
        {children}
      </NavigationBackHiddenContext.Provider>
    </Panes>
  );
}

const NewSettings = IS_IPAD_OS
  ? createSwitchNavigator(settings, {
      initialRouteName: 'ChildProgressSettings',
      layout: SettingsSplitView,
    })
  : stack(settings);

function MutedPage({ children }: { children: ReactNode }) {
  useEffect(() => {
    backgroundMusic.volumeDown();
    return backgroundMusic.volumeUp;
  }, []);
  return children;
}

const main = stack({
  SplashScreen: Splash,
  // The sign-in pages have no `path`, since no link may take a signed-in user to another sign-in.
  Boarding: {
    screen: lazyPage(() => import('./boarding/SpeechWelcomeScreen.tsx'), 'SpeechWelcomeScreen'),
    animation: 'none',
  },
  Register: {
    screen: lazyPage(loadSignInPages, 'SpeechRegisterScreen'),
    presentation: 'modal',
  },
  Login: {
    screen: lazyPage(loadSignInPages, 'LoginPage'),
    presentation: 'modal',
  },
  ShadowLogin: lazyPage(() => import('./boarding/ShadowLogin.tsx'), 'ShadowLogin'),
  ShadowRegister: lazyPage(
    () => import('./boarding/ShadowRegisterScreen.tsx'),
    'ShadowRegisterScreen',
  ),
  Preflight: {
    screen: lazyPage(() => import('./boarding/PreflightScreen.tsx'), 'PreflightScreen'),
  },
  DevelopmentalTest: {
    screen: lazyPage(() => import('./developmentalTest.ts'), 'DevelopmentalTestScreen'),
    animation: 'none',
  },
  Home: { path: 'home', screen: Home },
  CategoryPage: {
    path: 'category/:categoryId',
    screen: lazyPage(() => import('./pages/category/index.tsx'), 'SpeechCategoryScreen'),
  },
  ExercisePage: {
    path: 'exercise/:exerciseId',
    screen: lazyPage(() => import('./pages/exercise/index.tsx'), 'ExerciseScreen'),
  },
  CompletedExercisesPage: {
    path: 'completedExercises',
    screen: lazyPage(
      () => import('./pages/CompletedExercisesScreen.tsx'),
      'CompletedExercisesScreen',
    ),
  },
  Gallery: {
    path: 'gallery',
    screen: lazyPage(() => import('./pages/gallery/index.tsx'), 'GalleryScreen'),
  },
  DataCollectConsentPolicyModal: {
    path: 'privacy',
    screen: lazyPage(
      () => import('./dataCollection/DataCollectConsentPolicy.tsx'),
      'DataCollectConsentPolicy',
    ),
  },
  SinglePhoto: lazyPage(() => import('./pages/gallery/SinglePhotoScreen.tsx'), 'SinglePhotoScreen'),
  ChildProfile: {
    path: 'profile',
    screen: lazyPage(() => import('./pages/profile/index.tsx'), 'ChildProfile'),
  },
  ChildProgress: { path: 'profile/progress', screen: ChildProgress },
  SyllablesPage: { path: 'profile/syllables', screen: SyllablesPage },
  NewSettings: { path: 'settings', screen: NewSettings },
});

const SetGoal = lazyPage(
  () => import('./pages/profile/SpeechSetGoalPage.tsx'),
  'SpeechSetGoalPage',
);

const SwitchUserModal = stack({
  SwitchUserPage: lazyPage(() => import('./pages/profile/SwitchUserPage.tsx'), 'SwitchUserPage'),
  UpsertUser: lazyPage(() => import('./pages/profile/UpsertUserPage.tsx'), 'UpsertUserPage'),
  SetGoal,
});

/** The screens besides `Main` open as modals over it. */
export const speechRoutes = stack(
  {
    Main: { path: '', screen: main },
    FeedbackModal: {
      path: 'feedback',
      screen: lazyPage(() => import('#common/support/FeedbackPage.tsx'), 'FeedbackPage'),
    },
    ParentalGate: {
      screen: (props: ComponentProps<typeof ParentalGateScreen>) => (
        <MutedPage>
          <ParentalGateScreen {...props} />
        </MutedPage>
      ),
    },
    SwitchUser: { path: 'switch', screen: SwitchUserModal },
    // Opened by pages that a child can open, and returns to them. The `SetGoal` inside `SwitchUser` would
    // return to the list of children, which only a parent may see.
    SetGoal,
    Support: {
      path: '',
      screen: lazyPage(() => import('#common/support/SupportPage.tsx'), 'SupportPage'),
    },
    FAQ: { path: '', screen: lazyPage(loadWebsitePages, 'FaqPage') },
    OpenSource: {
      path: '',
      screen: lazyPage(loadWebsitePages, 'OpenSourcePage'),
    },
    Privacy: { path: '', screen: lazyPage(loadWebsitePages, 'PrivacyPage') },
    EmailLogin: {
      path: '',
      screen: lazyPage(loadAccountPages, 'EmailLoginPage'),
    },
    ChangePassword: {
      path: 'changePassword',
      screen: lazyPage(loadAccountPages, 'ChangePasswordPage'),
    },
    ...(IS_IPAD && { AccountInfo }),
  },
  { mode: 'modal' },
);
