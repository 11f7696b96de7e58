import { type ComponentType, lazy, Suspense } from 'react';
import { createStackNavigator, type ScreenProps } from '#app/navigation/navigators/index.ts';

type Pages = typeof import('./pages.ts');

/** Loaded when it is first opened: the family app starts without the boards. */
function page(name: keyof Pages) {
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
  AppearanceMain: page('AppearanceMainPage'),
  Board: page('GridSizePage'),
  Display: page('DisplayTypePage'),
  BorderWidth: page('BorderWidthPage'),
  CardColor: page('CardColorPage'),
  BorderColor: page('BorderColorPage'),
  BackgroundColor: page('BackgroundColorPage'),
  ButtonSpacing: page('ButtonSpacingPage'),
});

/** The boards' settings, from the boards and from the family's game settings. */
export const SettingsStack = createStackNavigator({
  Settings: page('BoardSettingsPage'),
  Voice: page('VoiceSettingsPage'),
  Grammar: page('GrammarSettingsPage'),
  AccessMethod: page('AccessMethodPage'),
  Appearance: AppearanceStack,
  Feedback: { path: 'feedback', screen: page('FeedbackPage') },
  OpenSource: { path: 'OpenSource', screen: page('BoardOpenSourcePage') },
  Privacy: { path: 'Privacy', screen: page('BoardPrivacyPage') },
  ShortcutButton: { path: 'shortcut-button', screen: page('ShortcutButtonPage') },
});
