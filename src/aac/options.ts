import {
  type AACUserOptions,
  BorderWidth,
  WordType,
} from '#messages/generated/kavuni/aac/v1/aac.ts';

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
  other: { displayType: 'ImageLabel', shortcutButton: 'keyboard', buttonSpacing: 'medium' },
};

/** What a page link does instead of opening its page. */
export const NextActionName = 'next';
export const PrevActionName = 'back';
