import { softenedWords } from './exceptions.ts';

/** First to third person singular, then plural. Verb endings are listed in the same order. */
export const turkishPronouns = ['ben', 'sen', 'o', 'biz', 'siz', 'onlar'];

const VOWELS = new Set('aeıioöuü');
/** Voiceless consonants. After them, a suffix begins with t instead of d: "kitapta", "arabada". */
const HARD = new Set('fstkçşhp');

export const isVowel = (letter: string) => VOWELS.has(letter);
export const isHard = (letter: string) => HARD.has(letter);

export const lastLetter = (text: string) => text.at(-1) ?? '';

export function lastVowel(text: string): string {
  for (let i = text.length - 1; i >= 0; i--) if (isVowel(text[i])) return text[i];
  return 'a';
}

/** Returns the last word, which is the inflected one. */
export const seperateVerb = (text: string) => text.slice(text.lastIndexOf(' ') + 1);

/** Counts the vowels of the last word, except a dotted capital İ. Returns at least 1. */
export const countSyllables = (text: string) =>
  seperateVerb(text).match(/[aeıioöuüAEIOÖUÜ]/g)?.length ?? 1;

export type Harmony = 'e-type' | 'i-type';

const HARMONY: Record<Harmony, Map<string, string>> = {
  'e-type': new Map([...'aıoueiöü'].map((vowel, i) => [vowel, i < 4 ? 'a' : 'e'])),
  'i-type': new Map([...'aıoueiöü'].map((vowel, i) => [vowel, 'ııuuiiüü'[i]])),
};

/** Returns the vowel of a suffix after a word whose last vowel is `vowel`. */
export const vowelHarmony = (vowel: string, type: Harmony) => HARMONY[type]?.get(vowel) ?? 'a';

/** Returns the suffix vowel a or e. */
export const twoWayVowel = (text: string) => vowelHarmony(lastVowel(text), 'e-type');
/** Returns the suffix vowel ı, i, u or ü. */
export const fourWayVowel = (text: string) => vowelHarmony(lastVowel(text), 'i-type');

export const removeMastar = (text: string) => text.replace(/m[ae]k$/, '');

/** "gel" becomes "gelme". The ability form loses its "bil": "yapabil" becomes "yapama". */
export function convertVerbToNegative(stem: string): string {
  const base = stem.length > 3 && stem.endsWith('bil') ? stem.slice(0, -3) : stem;
  return `${base}m${twoWayVowel(base)}`;
}

const HARDENED = new Map(Object.entries({ b: 'p', c: 'ç', d: 't', ğ: 'k' }));
const SOFTENED = new Map(Object.entries({ p: 'b', ç: 'c', k: 'ğ' }));
const NEVER_SOFT = new Set(['kapkek', 'lolipop', 'mor turp', 'kramp']);

const replaceLast = (text: string, replacements: Map<string, string>) => {
  const letter = replacements.get(lastLetter(text));
  return letter ? text.slice(0, -1) + letter : text;
};

export const hardenLastLetter = (text: string) => replaceLast(text, HARDENED);

/** Prepares the text for a suffix that begins with a vowel: "kitap" becomes "kitab". */
export function softenLastLetter(text: string): string {
  const exception = softenedWords.get(text);
  if (exception) return exception;
  if (seperateVerb(text) === 'kağıt') return `${text.slice(0, -1)}d`;
  if (countSyllables(text) === 1 || NEVER_SOFT.has(text)) return text;
  return replaceLast(text, SOFTENED);
}

/** I becomes ı, and İ becomes i. On some phones, `toLocaleLowerCase('tr')` doesn't do this. */
export const turkishLowerCase = (text: string) =>
  text
    .replace(/İ|I\u0307/g, 'i')
    .replace(/I/g, 'ı')
    .toLowerCase();
