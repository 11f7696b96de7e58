import { App } from '#app/constants/identity.ts';
import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { upcoming, upcomingPage } from '#common/upcoming.tsx';

const dashboard = App.select({
  aac: upcoming(() => 'Kavuni AAC', 'aac'),
  // Whom a game's card has led here is a child
  default: upcomingPage('Kavuni AAC', 'aac', 'child'),
});

/** Pages of the communication boards. */
const main = createStackNavigator({
  Dashboard: { path: 'Dashboard', screen: dashboard },
});

/** Whatever stands beside `Main` rises over it. */
export const boardRoutes = createStackNavigator(
  { Main: { path: '', screen: main } },
  { mode: 'modal' },
);
