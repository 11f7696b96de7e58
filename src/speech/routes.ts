import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { upcoming } from '#common/upcoming.tsx';
import { DataCollectConsentPolicy } from './dataCollection/DataCollectConsentPolicy.tsx';
import { DevelopmentalTestScreen } from './developmentalTest.ts';

/** Pages of the speech app. */
const main = createStackNavigator({
  Home: { path: 'home', screen: upcoming(() => 'Kavuni Speech', 'speech') },
  DataCollectConsentPolicyModal: { path: 'privacy', screen: DataCollectConsentPolicy },
  DevelopmentalTest: { screen: DevelopmentalTestScreen, animation: 'none' },
});

/** Whatever stands beside `Main` rises over it. */
export const speechRoutes = createStackNavigator(
  { Main: { path: '', screen: main } },
  { mode: 'modal' },
);
