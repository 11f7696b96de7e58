import { type ComponentType, lazy, Suspense } from 'react';
import { createStackNavigator, type ScreenProps } from '#app/navigation/navigators/index.ts';

type Pages = typeof import('./pages.ts');

/** Loads the page's code when it is first opened: the family app starts without the boards. */
function lazyPage(name: keyof Pages) {
  const Page = lazy<ComponentType<ScreenProps>>(async () => ({
    default: (await import('./pages.ts'))[name],
  }));
  return (props: ScreenProps) => (
    <Suspense fallback={null}>
      <Page {...props} />
    </Suspense>
  );
}

const AppearanceStack = createStackNavigator({
  AppearanceMain: lazyPage('AppearanceMainPage'),
  Board: lazyPage('GridSizePage'),
  Display: lazyPage('DisplayTypePage'),
  BorderWidth: lazyPage('BorderWidthPage'),
  CardColor: lazyPage('CardColorPage'),
  BorderColor: lazyPage('BorderColorPage'),
  BackgroundColor: lazyPage('BackgroundColorPage'),
  ButtonSpacing: lazyPage('ButtonSpacingPage'),
});

/** Opened from the boards, and from the family and school pages. */
export const SettingsStack = createStackNavigator({
  Settings: lazyPage('BoardSettingsPage'),
  Voice: lazyPage('VoiceSettingsPage'),
  Grammar: lazyPage('GrammarSettingsPage'),
  AccessMethod: lazyPage('AccessMethodPage'),
  Appearance: AppearanceStack,
  Feedback: { path: 'feedback', screen: lazyPage('FeedbackPage') },
  OpenSource: { path: 'OpenSource', screen: lazyPage('BoardOpenSourcePage') },
  Privacy: { path: 'Privacy', screen: lazyPage('BoardPrivacyPage') },
  ShortcutButton: { path: 'shortcut-button', screen: lazyPage('ShortcutButtonPage') },
});
