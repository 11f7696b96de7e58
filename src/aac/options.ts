import {
  type AACUser,
  type AACUserOptions,
  BorderWidth,
  WordType,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { LanguageEngine } from './engines/types.ts';

/**
 * Whoever has not set one of these has its default. A field of the message can't tell: it reads as
 * off, 0 or empty for everybody who was there before it.
 */
const other = { displayType: 'ImageLabel', shortcutButton: 'keyboard', buttonSpacing: 'medium' };
export type OtherOption = keyof typeof other;

/** Of a user who has set none. */
export const DefaultOptions: AACUserOptions = {
  // The language's own board.
  board: '',
  backgroundColor: 'rgba(242, 242, 242, 1.0)',
  // By the kind of word.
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
  other,
};

/** What a page link does instead of opening its page. */
export const NextActionName = 'next';
export const PrevActionName = 'back';

/** What a user has not set, or has set to something that this device lacks, becomes the default. */
export function normalizeOptions(
  options: Partial<AACUserOptions>,
  engine: LanguageEngine | undefined,
): AACUserOptions {
  const { board = '', holdDuration = 0, locale } = options;
  // Another language's boards may have been used before
  const isForeign = locale && engine && !engine.ttsOptions.some(({ value }) => value === locale);
  return {
    ...DefaultOptions,
    ...options,
    locale:
      (isForeign ? undefined : locale) ?? engine?.defaultOption.value ?? DefaultOptions.locale,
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

/** In milliseconds. */
const USUAL_HOLD = 500;

/** How long anything but a card is held to mean more than a touch, if longer than on any phone. */
export const longerHold = ({ aac }: { aac: { options: AACUserOptions } }): number | undefined =>
  aac.options.holdDuration > USUAL_HOLD ? aac.options.holdDuration : undefined;
