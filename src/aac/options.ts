import {
  type AACUser,
  type AACUserOptions,
  BorderWidth,
  WordType,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { LanguageEngine } from './types.ts';

/**
 * Defaults of the options in the `other` map of `AACUserOptions`. New options belong there: a new field of
 * that message would be `false`, 0 or empty for all existing users, whatever its default.
 */
const otherDefaults = {
  displayType: 'ImageLabel',
  shortcutButton: 'keyboard',
  buttonSpacing: 'medium',
};
export type OtherOption = keyof typeof otherDefaults;

export const DefaultOptions: AACUserOptions = {
  // The default board of the language
  board: '',
  backgroundColor: 'rgba(242, 242, 242, 1.0)',
  // "fitz": a colour for each word type
  borderColor: 'fitz',
  cardColor: 'fitz',
  grammar: [
    WordType.VERB,
    WordType.NOUN,
    WordType.PRONOUN,
    WordType.PREPOSITION,
    WordType.ADJECTIVE,
    WordType.ADVERB,
    WordType.DEMONSTRATIVE_PRONOUN,
  ],
  content: [
    WordType.PEOPLE,
    WordType.ACTION,
    WordType.PLACE,
    WordType.SOCIAL,
    WordType.MISCELLANEOUS,
  ],
  popupsDisabled: false,
  borderWidth: BorderWidth.NORMAL,
  holdDuration: 300,
  locale: 'en-US',
  other: otherDefaults,
};

/** Values of a page link's `customAction`. */
export const NextActionName = 'next';
export const PrevActionName = 'back';

/** Replaces missing options, and a board or locale that the engine's language lacks, by the defaults. */
export function normalizeOptions(
  options: Partial<AACUserOptions>,
  engine: LanguageEngine | undefined,
): AACUserOptions {
  const { board = '', holdDuration = 0, locale } = options;
  // The locale may have been chosen while the boards were in another language
  const isOtherLanguage =
    locale && engine && !engine.ttsOptions.some(({ value }) => value === locale);
  return {
    ...DefaultOptions,
    ...options,
    locale:
      (isOtherLanguage ? undefined : locale) ??
      engine?.defaultOption.value ??
      DefaultOptions.locale,
    board: !engine || Object.hasOwn(engine.boards, board) ? board : engine.defaultBoard,
    cardColor: options.cardColor || DefaultOptions.cardColor,
    borderColor: options.borderColor || DefaultOptions.borderColor,
    backgroundColor: options.backgroundColor || DefaultOptions.backgroundColor,
    holdDuration: holdDuration < 1 ? DefaultOptions.holdDuration : holdDuration,
    other: { ...DefaultOptions.other, ...options.other },
  };
}

export const handleOptions = (user: AACUser, engine: LanguageEngine | undefined): AACUserOptions =>
  normalizeOptions(user.options ?? {}, engine);

/** React Native's default. */
const DEFAULT_LONG_PRESS_MS = 500;

/** For buttons other than cards: `holdDuration` if it is longer than the default, else `undefined`. */
export const longPressMs = ({ aac }: { aac: { options: AACUserOptions } }): number | undefined =>
  aac.options.holdDuration > DEFAULT_LONG_PRESS_MS ? aac.options.holdDuration : undefined;
