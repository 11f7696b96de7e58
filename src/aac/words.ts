import type { Language } from '#i18n/languages.ts';
import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';

const INFLECTED: ReadonlySet<WordType> = new Set([
  WordType.VERB,
  WordType.NOUN,
  WordType.PEOPLE,
  WordType.ADJECTIVE,
  WordType.PRONOUN,
]);

/** Their forms would be no words. */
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

/** Whether a long press offers the word's forms. */
export const hasForms = ({ text, wordType }: Card, language: Language): boolean =>
  INFLECTED.has(wordType) && !popupExcludedWords[language]?.has(text);
