import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { Dashboard, PhrasesLink } from './screens/Dashboard.tsx';
import { SettingsStack } from './settings/index.tsx';

const main = createStackNavigator({
  Dashboard: { path: 'Dashboard', screen: Dashboard },
  RecentPhrases: { path: 'RecentPhrases', screen: PhrasesLink, gestureEnabled: false },
});

/** Routes beside `Main` open as modals over it. */
export const boardRoutes = createStackNavigator(
  { Main: { path: '', screen: main }, Settings: { path: 'Settings', screen: SettingsStack } },
  { mode: 'modal' },
);
