/** The letter rules that all English inflection shares. They know spelling, not stress. */

export const isVovel = (letter?: string): boolean => !!letter && 'aeiou'.includes(letter);

/** Stop, run, big: a single vowel between consonants doubles the last letter. */
export const endsShort = (word: string): boolean =>
  !isVovel(word.at(-1)) && isVovel(word.at(-2)) && !isVovel(word.at(-3));

/** The -s form of a verb, or a noun's plural. */
export function addS(text: string): string {
  if (/([sxz]|ch|sh)$/.test(text)) return `${text}es`;
  if (/fe?$/.test(text)) return text.replace(/fe?$/, 'ves');
  if (/y$/.test(text) && !isVovel(text.at(-2))) return `${text.slice(0, -1)}ies`;
  return `${text}s`;
}

/** Of what is left without its ending; undefined when that holds no vowel. */
export function countSyllables(text: string): number | undefined {
  const stem = text
    .toLowerCase()
    .replace(/(ed|[^laeiouy]e|[^laeiouy])$/su, '')
    .replace(/^y/, '');
  return stem.match(/[aeiouy]{1,2}/g)?.length;
}
