import { compoundNounStems } from './compounds.ts';
import { turkishExceptions } from './exceptions.ts';
import {
  fourWayVowel,
  isHard,
  isVowel,
  lastLetter,
  seperateVerb,
  softenLastLetter,
  twoWayVowel,
  vowelHarmony,
} from './sounds.ts';

/**
 * Removes the possessive suffix of compound nouns, since the plural, "my" and "your" add another.
 */
const baseOf = (noun: string) => compoundNounStems.get(noun) ?? noun;

export function plural(noun: string): string {
  const exception = turkishExceptions.plural.get(noun);
  if (exception) return exception;
  if (/(lar|ları|ler|leri)$/.test(noun)) return noun;
  const vowel = twoWayVowel(noun);
  const possessive = compoundNounStems.has(noun) ? vowelHarmony(vowel, 'i-type') : '';
  return `${baseOf(noun)}l${vowel}r${possessive}`;
}

/** Returns the noun with the suffix for "my" if the owner is "ben", else for "your": "kitabım". */
export function ownership(noun: string, owner: string): string {
  const ending = owner === 'ben' ? 'm' : 'n';
  const exception = turkishExceptions.ownership.get(noun);
  if (exception) return exception + ending;
  let base = baseOf(noun);
  const word = seperateVerb(base);
  if (base.endsWith('su')) base += 'y';
  if (isVowel(lastLetter(base)) && word !== 'milkshake' && base !== 'iphone') return base + ending;

  base = softenLastLetter(base);
  if (word === 'milkshake') return `${base.slice(0, -1)}i${ending}`;
  if (word === 'tv' || noun === 'kol saati') return `${base}i${ending}`;
  if (base === 'iphone') return `${base}u${ending}`;
  return base + fourWayVowel(base) + ending;
}

const addVowelSuffix = (noun: string, vowel: string) =>
  isVowel(lastLetter(noun))
    ? noun + (compoundNounStems.has(noun) ? 'n' : 'y') + vowel
    : softenLastLetter(noun) + vowel;

export const definiteAccusative = (noun: string) =>
  turkishExceptions.definiteAccusative.get(noun) ?? addVowelSuffix(noun, fourWayVowel(noun));

export const dative = (noun: string) =>
  turkishExceptions.dative.get(noun) ?? addVowelSuffix(noun, twoWayVowel(noun));

export function locative(noun: string): string {
  const exception = turkishExceptions.locative.get(noun);
  if (exception) return exception;
  const buffer = compoundNounStems.has(noun) ? 'n' : '';
  return noun + buffer + (isHard(lastLetter(noun)) ? 't' : 'd') + twoWayVowel(noun);
}

export const ablative = (noun: string) => `${locative(noun)}n`;
