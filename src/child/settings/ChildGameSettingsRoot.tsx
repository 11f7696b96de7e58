import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { GameMaterialsPage } from '#games/settings/GameMaterialsPage.tsx';
import { ChildGameSettingsScreen } from './ChildGameSettingsScreen.tsx';

export const ChildGameSettingsRoot = createStackNavigator({
  GameSettings: { screen: ChildGameSettingsScreen },
  GameMaterials: { screen: GameMaterialsPage },
});
