import { createStackNavigator } from '#app/navigation/navigators/index.ts';
import { lazyPage } from '#common/lazyPage.tsx';

/** Loads the code of the boards when a page first opens. The family app has these routes too. */
const lazySettingsPage = (name: keyof typeof import('./pages.ts')) =>
  lazyPage(() => import('./pages.ts'), name);

const AppearanceStack = createStackNavigator({
  AppearanceMain: lazySettingsPage('AppearanceMainPage'),
  Board: lazySettingsPage('GridSizePage'),
  Display: lazySettingsPage('DisplayTypePage'),
  BorderWidth: lazySettingsPage('BorderWidthPage'),
  CardColor: lazySettingsPage('CardColorPage'),
  BorderColor: lazySettingsPage('BorderColorPage'),
  BackgroundColor: lazySettingsPage('BackgroundColorPage'),
  ButtonSpacing: lazySettingsPage('ButtonSpacingPage'),
});

/** Opened from the boards, and from the family and school pages. */
export const SettingsStack = createStackNavigator({
  Settings: lazySettingsPage('BoardSettingsPage'),
  Voice: lazySettingsPage('VoiceSettingsPage'),
  Grammar: lazySettingsPage('GrammarSettingsPage'),
  AccessMethod: lazySettingsPage('AccessMethodPage'),
  Appearance: AppearanceStack,
  Feedback: { path: 'feedback', screen: lazySettingsPage('FeedbackPage') },
  OpenSource: { path: 'OpenSource', screen: lazySettingsPage('BoardOpenSourcePage') },
  Privacy: { path: 'Privacy', screen: lazySettingsPage('BoardPrivacyPage') },
  ShortcutButton: { path: 'shortcut-button', screen: lazySettingsPage('ShortcutButtonPage') },
});
