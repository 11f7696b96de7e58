import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { lazyPage } from '#common/lazyPage.tsx';

/** The family app has these routes too, but starts without the code of the boards. */
const loadPage = (name: keyof typeof import('./pages.ts')) =>
  lazyPage(() => import('./pages.ts'), name);

const AppearanceStack = createStackNavigator({
  AppearanceMain: loadPage('AppearanceMainPage'),
  Board: loadPage('GridSizePage'),
  Display: loadPage('DisplayTypePage'),
  BorderWidth: loadPage('BorderWidthPage'),
  CardColor: loadPage('CardColorPage'),
  BorderColor: loadPage('BorderColorPage'),
  BackgroundColor: loadPage('BackgroundColorPage'),
  ButtonSpacing: loadPage('ButtonSpacingPage'),
});

/** Opened from the boards, and from the family and school pages. */
export const SettingsStack = createStackNavigator({
  Settings: loadPage('BoardSettingsPage'),
  Voice: loadPage('VoiceSettingsPage'),
  Grammar: loadPage('GrammarSettingsPage'),
  AccessMethod: loadPage('AccessMethodPage'),
  Appearance: AppearanceStack,
  Feedback: { path: 'feedback', screen: loadPage('FeedbackPage') },
  OpenSource: { path: 'OpenSource', screen: loadPage('BoardOpenSourcePage') },
  Privacy: { path: 'Privacy', screen: loadPage('BoardPrivacyPage') },
  ShortcutButton: { path: 'shortcut-button', screen: loadPage('ShortcutButtonPage') },
});
