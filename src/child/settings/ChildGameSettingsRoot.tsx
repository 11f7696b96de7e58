import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { t } from '#i18n/lookup.ts';
import { upcoming } from '#shared/upcoming.tsx';

export const ChildGameSettingsRoot = createStackNavigator({
  GameSettings: { screen: upcoming(() => t('games.settings'), 'gear') },
});
