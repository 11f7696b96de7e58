/*
 * Spelling rules for English inflection. They don't know which syllable is stressed, so words such
 * as "visiting" are in `verbTable.ts`.
 */

export const isVovel = (letter?: string): boolean => !!letter && 'aeiou'.includes(letter);

/**
 * Whether the word ends in a consonant, a single vowel and a consonant (CVC), as "stop" and "big"
 * do. Such words usually double the last letter before an ending: "stopping", "bigger".
 */
export const endsInCvc = (word: string): boolean =>
  !isVovel(word.at(-1)) && isVovel(word.at(-2)) && !isVovel(word.at(-3));

/** Returns the regular -s form of a verb or the regular plural of a noun. */
export function addS(text: string): string {
  if (/([sxz]|ch|sh)$/.test(text)) return `${text}es`;
  if (/fe?$/.test(text)) return text.replace(/fe?$/, 'ves');
  if (/y$/.test(text) && !isVovel(text.at(-2))) return `${text.slice(0, -1)}ies`;
  return `${text}s`;
}

/**
 * Estimates the number of syllables by counting groups of vowels, after removing endings such as
 * "ed". Returns `undefined` if no vowel is left, as in "red".
 */
export function countSyllables(text: string): number | undefined {
  const stem = text
    .toLowerCase()
    .replace(/(ed|[^laeiouy]e|[^laeiouy])$/su, '')
    .replace(/^y/, '');
  return stem.match(/[aeiouy]{1,2}/g)?.length;
}
