import { turkishExceptions } from './exceptions.ts';
import {
  convertVerbToNegative,
  countSyllables,
  fourWayVowel,
  isHard,
  isVowel,
  lastLetter,
  removeMastar,
  seperateVerb,
  turkishPronouns,
  twoWayVowel,
  vowelHarmony,
} from './sounds.ts';

/** Returns the verb's text with the last word inflected for the pronoun. */
export type Tense = (text: string, pronoun: string, negative?: boolean) => string;

/** For ben, sen, o, biz, siz and onlar. */
type Endings = [string, string, string, string, string, string];

/**
 * Returns a function that finds the personal ending of a verb form. `build` gets the vowels that
 * fit the form's last vowel: `i` stands for ı, i, u or ü, and `a` for a or e.
 */
function endings(build: (i: string, a: string) => Endings) {
  const byVowel = new Map([...'ıiuü'].map((i) => [i, build(i, vowelHarmony(i, 'e-type'))]));
  // Subjects other than the six pronouns get no ending
  return (word: string, pronoun: string) =>
    byVowel.get(fourWayVowel(word))?.[turkishPronouns.indexOf(pronoun)] ?? '';
}

const pastEnding = endings((i, a) => ['m', 'n', '', 'k', `n${i}z`, `l${a}r`]);
const presentEnding = endings((i, a) => [`${i}m`, `s${i}n`, '', `${i}z`, `s${i}n${i}z`, `l${a}r`]);
const mustEnding = endings((i, a) => [`y${i}m`, `s${i}n`, '', `y${i}z`, `s${i}n${i}z`, `l${a}r`]);
// For the negative of `presentSimple`: "gelmem", "gelmezsin"
const negatedEnding = endings((i, a) => ['m', `zs${i}n`, 'z', `y${i}z`, `zs${i}n${i}z`, `zl${a}r`]);
// The k of "-cek" becomes ğ before a vowel
const futureEnding = endings((i, a) => [
  `ğ${i}m`,
  `ks${i}n`,
  'k',
  `ğ${i}z`,
  `ks${i}n${i}z`,
  `kl${a}r`,
]);

/** Inflects only the last word: "diş fırçalamak" becomes "diş fırçalıyorum". */
function inflect(text: string, negative: boolean, inflectStem: (stem: string) => string): string {
  const verb = seperateVerb(text);
  const stem = removeMastar(verb);
  const firstWords = text.slice(0, text.length - verb.length);
  return firstWords + inflectStem(negative ? convertVerbToNegative(stem) : stem);
}

const createTense =
  (inflectStem: (stem: string, pronoun: string, negative: boolean) => string): Tense =>
  (text, pronoun, negative = false) =>
    inflect(text, negative, (stem) => inflectStem(stem, pronoun, negative));

const endsInVowel = (text: string) => isVowel(lastLetter(text));

/** The t of "et", "git" and "tat" becomes d before a vowel. */
const softenStem = (stem: string) =>
  stem === 'et' || stem === 'git' || stem === 'tat' ? `${stem.slice(0, -1)}d` : stem;

/** Returns the imperative: "gel" or "gelme". */
export const command = (text: string, negative = false) => inflect(text, negative, (stem) => stem);

export const simplePast = createTense((stem, pronoun) => {
  const word = stem + (isHard(lastLetter(stem)) ? 't' : 'd') + fourWayVowel(stem);
  return word + pastEnding(word, pronoun);
});

export const indefinitivePast = createTense((stem, pronoun) => {
  const word = `${stem}m${fourWayVowel(stem)}ş`;
  return word + presentEnding(word, pronoun);
});

export const presentContinuous = createTense((stem, pronoun) => {
  const harmonyStem = softenStem(
    endsInVowel(stem) && countSyllables(stem) > 1 ? stem.slice(0, -1) : stem,
  );
  // "ye" and "de" lose their only vowel, but it still determines the vowel before "yor"
  const base = endsInVowel(harmonyStem) ? harmonyStem.slice(0, -1) : harmonyStem;
  const word = `${base}${fourWayVowel(harmonyStem)}yor`;
  return word + presentEnding(word, pronoun);
});

export const futureTense = createTense((stem, pronoun) => {
  const softStem = stem === 'de' || stem === 'ye' ? `${stem.slice(0, -1)}i` : softenStem(stem);
  const a = twoWayVowel(softStem);
  const word = `${softStem}${endsInVowel(softStem) ? 'y' : ''}${a}c${a}`;
  return word + (futureEnding(word, pronoun) || 'k');
});

function aorist(stem: string): string {
  const exception = turkishExceptions.presentSimple.get(stem);
  if (exception) return exception;
  if (endsInVowel(stem)) return `${stem}r`;
  return `${stem}${countSyllables(stem) === 1 ? twoWayVowel(stem) : fourWayVowel(stem)}r`;
}

export const presentSimple = createTense((stem, pronoun, negative) => {
  if (negative) return stem + negatedEnding(stem, pronoun);
  const word = aorist(stem);
  return word + presentEnding(word, pronoun);
});

export const neccessitative = createTense((stem, pronoun) => {
  const a = twoWayVowel(stem);
  const word = `${stem}m${a}l${vowelHarmony(a, 'i-type')}`;
  return word + mustEnding(word, pronoun);
});

export const desiderative = createTense((stem, pronoun) => {
  const word = `${stem}s${twoWayVowel(stem)}`;
  return word + pastEnding(word, pronoun);
});

export const subjunctive = createTense((stem, pronoun) => {
  const i = fourWayVowel(stem);
  const a = twoWayVowel(stem);
  // The endings for "ben", "biz" and "siz" begin with a vowel, before which some stems change
  const softStem = turkishExceptions.subjunctive.get(stem) ?? stem;
  const stemBeforeVowel = softStem + (endsInVowel(softStem) ? 'y' : '');
  switch (pronoun) {
    case 'ben':
      return `${stemBeforeVowel}${a}y${vowelHarmony(a, 'i-type')}m`;
    case 'biz':
      return `${stemBeforeVowel}${a}l${vowelHarmony(a, 'i-type')}m`;
    case 'siz':
      return `${stemBeforeVowel}${i}n`;
    case 'o':
      return `${stem}s${i}n`;
    case 'onlar':
      return `${stem}s${i}nl${a}r`;
    default:
      return stem;
  }
});
