import { softenedWords } from './exceptions.ts';

/** The persons of every verb form, first to third singular, then plural. */
export const turkishPronouns = ['ben', 'sen', 'o', 'biz', 'siz', 'onlar'];

const VOWELS = new Set('aeıioöuü');
const HARD = new Set('fstkçşhp');

export const isVowel = (letter: string) => VOWELS.has(letter);
export const isHard = (letter: string) => HARD.has(letter);

export const lastLetter = (text: string) => text.at(-1) ?? '';

export function lastVowel(text: string): string {
  for (let i = text.length - 1; i >= 0; i--)
    if (isVowel(text[i] as string)) return text[i] as string;
  return 'a';
}

/** The last word: the one that is inflected. */
export const seperateVerb = (text: string) => text.slice(text.lastIndexOf(' ') + 1);

/** Of the last word. The dotted capital İ is no vowel here. */
export const countSyllables = (text: string) =>
  seperateVerb(text).match(/[aeıioöuüAEIOÖUÜ]/g)?.length ?? 1;

export type Harmony = 'e-type' | 'i-type';

const HARMONY: Record<Harmony, Map<string, string>> = {
  'e-type': new Map([...'aıoueiöü'].map((vowel, i) => [vowel, i < 4 ? 'a' : 'e'])),
  'i-type': new Map([...'aıoueiöü'].map((vowel, i) => [vowel, 'ııuuiiüü'[i] as string])),
};

/** The vowel of a suffix that follows `vowel`. */
export const vowelHarmony = (vowel: string, type: Harmony) => HARMONY[type]?.get(vowel) ?? 'a';

/** a or e, as the text's last vowel asks. */
export const twoWay = (text: string) => vowelHarmony(lastVowel(text), 'e-type');
/** ı, i, u or ü. */
export const fourWay = (text: string) => vowelHarmony(lastVowel(text), 'i-type');

export const removeMastar = (text: string) => text.replace(/m[ae]k$/, '');

/** gel: gelme; the ability form loses its bil: yapabil, yapama. */
export function convertVerbToNegative(stem: string): string {
  const base = stem.length > 3 && stem.endsWith('bil') ? stem.slice(0, -3) : stem;
  return `${base}m${twoWay(base)}`;
}

const HARDENED = new Map(Object.entries({ b: 'p', c: 'ç', d: 't', ğ: 'k' }));
const SOFTENED = new Map(Object.entries({ p: 'b', ç: 'c', k: 'ğ' }));
const NEVER_SOFT = new Set(['kapkek', 'lolipop', 'mor turp', 'kramp']);

const replaceLast = (text: string, letters: Map<string, string>) => {
  const letter = letters.get(lastLetter(text));
  return letter ? text.slice(0, -1) + letter : text;
};

export const hardenLastLetter = (text: string) => replaceLast(text, HARDENED);

/** As before a suffix that begins with a vowel: kitap, kitab. */
export function softenLastLetter(text: string): string {
  const known = softenedWords.get(text);
  if (known) return known;
  if (seperateVerb(text) === 'kağıt') return `${text.slice(0, -1)}d`;
  if (countSyllables(text) === 1 || NEVER_SOFT.has(text)) return text;
  return replaceLast(text, SOFTENED);
}

/**
 * I becomes ı, and İ becomes i. Not every phone's script engine knows the languages' own rules,
 * so toLocaleLowerCase('tr') would not do.
 */
export const turkishLowerCase = (text: string) =>
  text
    .replace(/İ|I\u0307/g, 'i')
    .replace(/I/g, 'ı')
    .toLowerCase();
