import { type Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { ablative, dative, definiteAccusative, locative, ownership, plural } from './nouns.ts';
import { turkishPronouns } from './sounds.ts';
import {
  desiderative,
  futureTense,
  indefinitivePast,
  neccessitative,
  presentContinuous,
  presentSimple,
  simplePast,
  subjunctive,
} from './verbs.ts';

const TENSES = [
  desiderative,
  futureTense,
  indefinitivePast,
  neccessitative,
  presentContinuous,
  presentSimple,
  simplePast,
  subjunctive,
];

const NOUN_FORMS = [
  ablative,
  dative,
  definiteAccusative,
  locative,
  (noun: string) => ownership(noun, 'ben'),
  (noun: string) => ownership(noun, 'sen'),
  plural,
];

function inflectionsOf({ text, wordType }: Card): string[] {
  if (wordType === WordType.VERB)
    return turkishPronouns.flatMap((person) => TENSES.map((tense) => tense(text, person)));
  if (wordType === WordType.NOUN) return NOUN_FORMS.map((inflect) => inflect(text));
  return [];
}

/** Maps inflected words to the ids of their cards. */
export function turkishInflectionIndex(cards: Record<string, Card>): Map<string, string> {
  const index = new Map<string, string>();
  for (const card of Object.values(cards))
    for (const text of inflectionsOf(card)) if (!index.has(text)) index.set(text, card.id);
  return index;
}
