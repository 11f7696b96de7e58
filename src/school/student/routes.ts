import {
  createBottomTabNavigator,
  createStackNavigator,
} from '#app/navigation/navigators/index.ts';
import { SearchPage } from '#blog/screens/SearchPage.tsx';
import { GamePage } from '#games/catalog/screens/GamePage.tsx';
import { SceneCategory } from '#games/catalog/screens/SceneCategory.tsx';
import { GameMaterialsPage } from '#games/settings/GameMaterialsPage.tsx';
import { DetailedReportPage } from '#reports/screens/DetailedReportPage.tsx';
import { GameReportPage } from '#reports/screens/GameReportPage.tsx';
import { SchoolCatalog } from './SchoolCatalog.tsx';
import { StudentPage } from './StudentPage.tsx';
import { StudentReportPage } from './StudentReportPage.tsx';
import { TabBar } from './TabBar.tsx';

const whiteBackground = { defaults: { cardStyle: { backgroundColor: 'white' } } };

const StudentReportRoutes = createStackNavigator(
  {
    Analytics: { path: '', screen: StudentReportPage },
    DetailedReport: DetailedReportPage,
    GameReport: { path: 'gamereport', screen: GameReportPage },
  },
  whiteBackground,
);

const SchoolCatalogRoutes = createStackNavigator(
  {
    Catalog: { path: '', screen: SchoolCatalog },
    GameDetail: { path: 'game/:id', screen: GamePage },
    GameMaterials: { path: 'game/:id/materials', screen: GameMaterialsPage },
    SceneCategory: { path: 'game/:id/sceneCategory/:sid', screen: SceneCategory },
    Search: { path: 'search', screen: SearchPage, gestureEnabled: false },
  },
  whiteBackground,
);

export const StudentTabs = createBottomTabNavigator(
  {
    Analytics: { path: '', screen: StudentReportRoutes },
    Games: { path: '', screen: SchoolCatalogRoutes },
  },
  { layout: StudentPage, tabBar: TabBar },
);
