import { compoundNounStems } from './compounds.ts';
import { turkishExceptions } from './exceptions.ts';
import {
  fourWay,
  isHard,
  isVowel,
  lastLetter,
  seperateVerb,
  softenLastLetter,
  twoWay,
  vowelHarmony,
} from './sounds.ts';

/** A compound noun ends in a possessive suffix already, which its plural and new owner replace. */
const baseOf = (noun: string) => compoundNounStems.get(noun) ?? noun;

export function plural(noun: string): string {
  const known = turkishExceptions.plural.get(noun);
  if (known) return known;
  if (/(lar|ları|ler|leri)$/.test(noun)) return noun;
  const vowel = twoWay(noun);
  const possessive = compoundNounStems.has(noun) ? vowelHarmony(vowel, 'i-type') : '';
  return `${baseOf(noun)}l${vowel}r${possessive}`;
}

/** My or your: the noun with its owner's suffix. */
export function ownership(noun: string, owner: string): string {
  const letter = owner === 'ben' ? 'm' : 'n';
  const known = turkishExceptions.ownership.get(noun);
  if (known) return known + letter;
  let base = baseOf(noun);
  const word = seperateVerb(base);
  if (base.endsWith('su')) base += 'y';
  if (isVowel(lastLetter(base)) && word !== 'milkshake' && base !== 'iphone') return base + letter;

  base = softenLastLetter(base);
  if (word === 'milkshake') return `${base.slice(0, -1)}i${letter}`;
  if (word === 'tv' || noun === 'kol saati') return `${base}i${letter}`;
  if (base === 'iphone') return `${base}u${letter}`;
  return base + fourWay(base) + letter;
}

const withVowel = (noun: string, vowel: string) =>
  isVowel(lastLetter(noun))
    ? noun + (compoundNounStems.has(noun) ? 'n' : 'y') + vowel
    : softenLastLetter(noun) + vowel;

export const definiteAccusative = (noun: string) =>
  turkishExceptions.definiteAccusative.get(noun) ?? withVowel(noun, fourWay(noun));

export const dative = (noun: string) =>
  turkishExceptions.dative.get(noun) ?? withVowel(noun, twoWay(noun));

export function locative(noun: string): string {
  const known = turkishExceptions.locative.get(noun);
  if (known) return known;
  const buffer = compoundNounStems.has(noun) ? 'n' : '';
  return noun + buffer + (isHard(lastLetter(noun)) ? 't' : 'd') + twoWay(noun);
}

export const ablative = (noun: string) => `${locative(noun)}n`;
