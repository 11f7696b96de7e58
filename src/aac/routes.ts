import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { upcoming } from '#shared/upcoming.tsx';

/** Pages of the communication boards. */
const main = createStackNavigator({
  Dashboard: { path: 'Dashboard', screen: upcoming(() => 'Kavuni AAC', 'aac') },
});

/** Whatever stands beside `Main` rises over it. */
export const boardRoutes = createStackNavigator(
  { Main: { path: '', screen: main } },
  { mode: 'modal' },
);
