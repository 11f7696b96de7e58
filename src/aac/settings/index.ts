import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { upcoming } from '#common/upcoming.tsx';
import { t } from '#i18n/lookup.ts';

/** The boards' settings, from the boards and from the family's game settings. */
export const SettingsStack = createStackNavigator({
  Settings: upcoming(() => t('kavuni.aac.components.morePopup_tsx.settings'), 'gear', true),
});
