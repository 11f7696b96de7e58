import { turkishExceptions } from './exceptions.ts';
import {
  convertVerbToNegative,
  countSyllables,
  fourWay,
  isHard,
  isVowel,
  lastLetter,
  lastVowel,
  removeMastar,
  seperateVerb,
  turkishPronouns,
  twoWay,
  vowelHarmony,
} from './sounds.ts';

/** The verb's text with its last word in the form of the pronoun's person. */
export type Tense = (text: string, pronoun: string, negative?: boolean) => string;

/** What a tense appends for ben, sen, o, biz, siz and onlar; somebody else gets nothing. */
type Endings = [string, string, string, string, string, string];

const endingOf = (pronoun: string, endings: Endings) =>
  endings[turkishPronouns.indexOf(pronoun)] ?? '';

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

const i = (vowel: string) => vowelHarmony(vowel, 'i-type');
const a = (vowel: string) => vowelHarmony(vowel, 'e-type');

const endsInVowel = (text: string) => isVowel(lastLetter(text));

/** et, git and tat soften before a vowel. */
const soften = (stem: string) =>
  stem === 'et' || stem === 'git' || stem === 'tat' ? `${stem.slice(0, -1)}d` : stem;

export const negativeOfVerb = (text: string) => inflect(text, true, (stem) => stem);

export const simplePast = tense((stem, pronoun) => {
  const v = fourWay(stem);
  const word = stem + (isHard(lastLetter(stem)) ? 't' : 'd') + v;
  return word + endingOf(pronoun, ['m', 'n', '', 'k', `n${v}z`, `l${a(v)}r`]);
});

export const indefinitivePast = tense((stem, pronoun) => {
  const v = fourWay(stem);
  const endings: Endings = [`${v}m`, `s${v}n`, '', `${v}z`, `s${v}n${v}z`, `l${a(v)}r`];
  return `${stem}m${v}ş${endingOf(pronoun, endings)}`;
});

export const presentContinuous = tense((stem, pronoun) => {
  const short = soften(endsInVowel(stem) && countSyllables(stem) > 1 ? stem.slice(0, -1) : stem);
  // What still ends in a vowel has no other: ye, de.
  const base = endsInVowel(short) ? short.slice(0, -1) : short;
  const word = `${base}${fourWay(short)}yor`;
  return word + endingOf(pronoun, ['um', 'sun', '', 'uz', 'sunuz', 'lar']);
});

export const futureTense = tense((stem, pronoun) => {
  const soft = stem === 'de' || stem === 'ye' ? `${stem.slice(0, -1)}i` : soften(stem);
  const v = twoWay(soft);
  const word = `${soft}${endsInVowel(soft) ? 'y' : ''}${v}c${v}`;
  const w = i(v);
  // The k of -cek is soft before a vowel.
  const endings: Endings = [`ğ${w}m`, `ks${w}n`, 'k', `ğ${w}z`, `ks${w}n${w}z`, `kl${a(w)}r`];
  return word + (endingOf(pronoun, endings) || 'k');
});

function aorist(stem: string): string {
  const known = turkishExceptions.presentSimple.get(stem);
  if (known) return known;
  if (endsInVowel(stem)) return `${stem}r`;
  return `${stem}${countSyllables(stem) === 1 ? twoWay(stem) : fourWay(stem)}r`;
}

export const presentSimple = tense((stem, pronoun, negative) => {
  const word = negative ? stem : aorist(stem);
  const v = fourWay(word);
  const endings: Endings = negative
    ? ['m', `zs${v}n`, 'z', `y${v}z`, `zs${v}n${v}z`, `zl${lastVowel(stem)}r`]
    : [`${v}m`, `s${v}n`, '', `${v}z`, `s${v}n${v}z`, `l${twoWay(word)}r`];
  return word + endingOf(pronoun, endings);
});

export const neccessitative = tense((stem, pronoun) => {
  const word = `${stem}m${twoWay(stem)}l${i(twoWay(stem))}`;
  const v = fourWay(word);
  const endings: Endings = [`y${v}m`, `s${v}n`, '', `y${v}z`, `s${v}n${v}z`, `l${twoWay(word)}r`];
  return word + endingOf(pronoun, endings);
});

export const desiderative = tense((stem, pronoun) => {
  const word = `${stem}s${twoWay(stem)}`;
  return word + endingOf(pronoun, ['m', 'n', '', 'k', `n${fourWay(word)}z`, `l${twoWay(word)}r`]);
});

export const subjunctive = tense((stem, pronoun) => {
  const v = fourWay(stem);
  const w = twoWay(stem);
  // What follows for ben, biz and siz begins with a vowel, before which some stems change.
  const soft = turkishExceptions.subjunctive.get(stem) ?? stem;
  const open = soft + (endsInVowel(soft) ? 'y' : '');
  switch (pronoun) {
    case 'ben':
      return `${open}${w}y${i(w)}m`;
    case 'biz':
      return `${open}${w}l${i(w)}m`;
    case 'siz':
      return `${open}${v}n`;
    case 'o':
      return `${stem}s${v}n`;
    case 'onlar':
      return `${stem}s${v}nl${a(v)}r`;
    default:
      return stem;
  }
});
