import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { adjectiveForms } from './adjectives.ts';
import { addS, countSyllables } from './letters.ts';
import { nounEngine } from './nouns.ts';
import { verbForm } from './verbs.ts';

/** Maps inflected words to the ids of their cards, to find the card of a typed word. */
export function englishInflectionIndex(cards: Record<string, Card>): Map<string, string> {
  const index = new Map<string, string>();
  const addIfNew = (form: string, id: string) => {
    if (form && !index.has(form)) index.set(form, id);
  };
  for (const [id, { text, wordType }] of Object.entries(cards)) {
    if (wordType === WordType.VERB) {
      for (const form of ['v2', 'v3', 'v4', 'v5'] as const) addIfNew(verbForm(text, form), id);
    } else if (wordType === WordType.NOUN) {
      const { plural } = nounEngine(text);
      // "shoes" is its own plural. `textToCard` finds such words by the card's text.
      if (plural !== text) addIfNew(plural, id);
      addIfNew(addS(text), id);
    } else if (wordType === WordType.ADJECTIVE && (countSyllables(text) ?? 5) < 2) {
      // If two adjectives share a form, the later one replaces the first
      const { comparative, superlative } = adjectiveForms(text);
      if (comparative) index.set(comparative, id);
      if (superlative) index.set(superlative, id);
    }
  }
  return index;
}
