import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { adjectiveForms } from './adjectives.ts';
import { addS, countSyllables } from './letters.ts';
import { nounEngine } from './nouns.ts';
import { verbForm } from './verbs.ts';

/** From the inflected forms of the cards to their ids, so that a typed word finds its card. */
export function englishInflectionIndex(cards: Record<string, Card>): Map<string, string> {
  const index = new Map<string, string>();
  const addNew = (form: string, id: string) => {
    if (form && !index.has(form)) index.set(form, id);
  };
  for (const [id, { text, wordType }] of Object.entries(cards)) {
    if (wordType === WordType.VERB) {
      for (const form of ['v2', 'v3', 'v4', 'v5'] as const) addNew(verbForm(text, form), id);
    } else if (wordType === WordType.NOUN) {
      const { plural } = nounEngine(text);
      // Typed "shoes" is the card itself.
      if (plural !== text) addNew(plural, id);
      addNew(addS(text), id);
    } else if (wordType === WordType.ADJECTIVE && (countSyllables(text) ?? 5) < 2) {
      // Of two adjectives with the same form the later one has it.
      const { comparative, superlative } = adjectiveForms(text);
      if (comparative) index.set(comparative, id);
      if (superlative) index.set(superlative, id);
    }
  }
  return index;
}
