import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { GameMaterialsPage } from '../settings/GameMaterialsPage.tsx';
import { LoadingWrapper } from './screens/CatalogPage.tsx';
import { GamePage } from './screens/GamePage.tsx';
import { SceneCategory } from './screens/SceneCategory.tsx';

/** The games tab. */
export const CatalogRoot = createStackNavigator(
  {
    CatalogRoot: { path: '', screen: LoadingWrapper },
    Game: { path: 'game/:id', screen: GamePage },
    GameMaterials: { path: 'game/:id/materials', screen: GameMaterialsPage },
    SceneCategory: { path: 'game/:id/sceneCategory/:sid', screen: SceneCategory },
  },
  { defaults: { cardStyle: { backgroundColor: 'white' } } },
);
