import type { Language } from '#i18n/languages.ts';
import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';

const INFLECTED_TYPES: ReadonlySet<WordType> = new Set([
  WordType.VERB,
  WordType.NOUN,
  WordType.PEOPLE,
  WordType.ADJECTIVE,
  WordType.PRONOUN,
]);

/** The forms generated for these words would make no sense. */
const popupExcludedWords: Partial<Record<Language, ReadonlySet<string>>> = {
  en: new Set([
    'all',
    'everyone',
    'someone',
    'closed',
    'laughing',
    'middle',
    'open 2',
    'same',
    'some',
    'highest',
    'terracotta',
    'delicious drink',
    'delicious food',
    'lost',
    'retired',
    'lowest',
  ]),
};

export const hasForms = ({ text, wordType }: Card, language: Language): boolean =>
  INFLECTED_TYPES.has(wordType) && !popupExcludedWords[language]?.has(text);
