export { FeedbackPage } from '#common/support/FeedbackPage.tsx';
export { AccessMethodPage } from './AccessMethodPage.tsx';
export { AppearanceMainPage } from './appearance/AppearanceMainPage.tsx';
export * from './appearance/optionPages.tsx';
export { BoardSettingsPage } from './BoardSettingsPage.tsx';
export { GrammarSettingsPage } from './GrammarSettingsPage.tsx';
export { ShortcutButtonPage } from './ShortcutButtonPage.tsx';
export { VoiceSettingsPage } from './VoiceSettingsPage.tsx';
export * from './webPages.tsx';
