import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { colors } from '#packages/kavuni-ui/index.ts';
import { AllBadgesPage } from './screens/AllBadgesPage.tsx';
import { AnalyticsPage } from './screens/AnalyticsPage.tsx';
import { DetailedReportPage } from './screens/DetailedReportPage.tsx';
import { GameReportPage } from './screens/GameReportPage.tsx';

/** What a parent sees of the selected child's progress. */
export const MyChildRoot = createStackNavigator(
  {
    Page: { path: '', screen: AnalyticsPage },
    AllBadges: { path: 'badges', screen: AllBadgesPage },
    DetailedReports: { path: 'detailedreports', screen: DetailedReportPage },
    GameReport: { path: 'gamereport', screen: GameReportPage },
  },
  { defaults: { cardStyle: { backgroundColor: colors.mono.white } } },
);
