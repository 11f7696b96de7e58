import { turkishExceptions } from './exceptions.ts';
import {
  convertVerbToNegative,
  countSyllables,
  fourWay,
  isHard,
  isVowel,
  lastLetter,
  removeMastar,
  seperateVerb,
  turkishPronouns,
  twoWay,
  vowelHarmony,
} from './sounds.ts';

/** The verb's text with its last word in the form of the pronoun's person. */
export type Tense = (text: string, pronoun: string, negative?: boolean) => string;

/** For ben, sen, o, biz, siz and onlar. */
type Endings = [string, string, string, string, string, string];

/** Endings that follow a word's last vowel: `i` is its four-way harmony, `a` its two-way one. */
function endings(build: (i: string, a: string) => Endings) {
  const byVowel = new Map([...'ıiuü'].map((i) => [i, build(i, vowelHarmony(i, 'e-type'))]));
  // Somebody outside the six persons gets no ending.
  return (word: string, pronoun: string) =>
    byVowel.get(fourWay(word))?.[turkishPronouns.indexOf(pronoun)] ?? '';
}

const ofPast = endings((i, a) => ['m', 'n', '', 'k', `n${i}z`, `l${a}r`]);
const ofPresent = endings((i, a) => [`${i}m`, `s${i}n`, '', `${i}z`, `s${i}n${i}z`, `l${a}r`]);
const ofNecessity = endings((i, a) => [`y${i}m`, `s${i}n`, '', `y${i}z`, `s${i}n${i}z`, `l${a}r`]);
const ofDenial = endings((i, a) => ['m', `zs${i}n`, 'z', `y${i}z`, `zs${i}n${i}z`, `zl${a}r`]);
// The k of -cek is soft before a vowel.
const ofFuture = endings((i, a) => [`ğ${i}m`, `ks${i}n`, 'k', `ğ${i}z`, `ks${i}n${i}z`, `kl${a}r`]);

/** Only the last word changes: diş fırçalamak, diş fırçalıyorum. */
function inflect(text: string, negative: boolean, form: (stem: string) => string): string {
  const verb = seperateVerb(text);
  const stem = removeMastar(verb);
  const before = text.slice(0, text.length - verb.length);
  return before + form(negative ? convertVerbToNegative(stem) : stem);
}

const tense =
  (form: (stem: string, pronoun: string, negative: boolean) => string): Tense =>
  (text, pronoun, negative = false) =>
    inflect(text, negative, (stem) => form(stem, pronoun, negative));

const endsInVowel = (text: string) => isVowel(lastLetter(text));

/** et, git and tat soften before a vowel. */
const soften = (stem: string) =>
  stem === 'et' || stem === 'git' || stem === 'tat' ? `${stem.slice(0, -1)}d` : stem;

/** To somebody: gel, gelme. */
export const command = (text: string, negative = false) => inflect(text, negative, (stem) => stem);

export const simplePast = tense((stem, pronoun) => {
  const word = stem + (isHard(lastLetter(stem)) ? 't' : 'd') + fourWay(stem);
  return word + ofPast(word, pronoun);
});

export const indefinitivePast = tense((stem, pronoun) => {
  const word = `${stem}m${fourWay(stem)}ş`;
  return word + ofPresent(word, pronoun);
});

export const presentContinuous = tense((stem, pronoun) => {
  const short = soften(endsInVowel(stem) && countSyllables(stem) > 1 ? stem.slice(0, -1) : stem);
  // What still ends in a vowel has no other: ye, de.
  const base = endsInVowel(short) ? short.slice(0, -1) : short;
  const word = `${base}${fourWay(short)}yor`;
  return word + ofPresent(word, pronoun);
});

export const futureTense = tense((stem, pronoun) => {
  const soft = stem === 'de' || stem === 'ye' ? `${stem.slice(0, -1)}i` : soften(stem);
  const a = twoWay(soft);
  const word = `${soft}${endsInVowel(soft) ? 'y' : ''}${a}c${a}`;
  return word + (ofFuture(word, pronoun) || 'k');
});

function aorist(stem: string): string {
  const known = turkishExceptions.presentSimple.get(stem);
  if (known) return known;
  if (endsInVowel(stem)) return `${stem}r`;
  return `${stem}${countSyllables(stem) === 1 ? twoWay(stem) : fourWay(stem)}r`;
}

export const presentSimple = tense((stem, pronoun, negative) => {
  if (negative) return stem + ofDenial(stem, pronoun);
  const word = aorist(stem);
  return word + ofPresent(word, pronoun);
});

export const neccessitative = tense((stem, pronoun) => {
  const a = twoWay(stem);
  const word = `${stem}m${a}l${vowelHarmony(a, 'i-type')}`;
  return word + ofNecessity(word, pronoun);
});

export const desiderative = tense((stem, pronoun) => {
  const word = `${stem}s${twoWay(stem)}`;
  return word + ofPast(word, pronoun);
});

export const subjunctive = tense((stem, pronoun) => {
  const i = fourWay(stem);
  const a = twoWay(stem);
  // What follows for ben, biz and siz begins with a vowel, before which some stems change.
  const soft = turkishExceptions.subjunctive.get(stem) ?? stem;
  const open = soft + (endsInVowel(soft) ? 'y' : '');
  switch (pronoun) {
    case 'ben':
      return `${open}${a}y${vowelHarmony(a, 'i-type')}m`;
    case 'biz':
      return `${open}${a}l${vowelHarmony(a, 'i-type')}m`;
    case 'siz':
      return `${open}${i}n`;
    case 'o':
      return `${stem}s${i}n`;
    case 'onlar':
      return `${stem}s${i}nl${a}r`;
    default:
      return stem;
  }
});
