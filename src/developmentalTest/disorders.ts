import { Edition } from '#app/constants/identity.ts';
import { t } from '#i18n/lookup.ts';

/** Those that the parent can choose from, with the member that holds their text. */
const TEXTS = {
  adhd: 'aDHD',
  aphasia: 'aphasia',
  apraxia: 'apraxia',
  autismSpectrumDisorder: 'autismSpectrumDisorder',
  cerebralPalsy: 'cerebralPalsy',
  developmentalDelay: 'developmentalDelay',
  downSyndrome: 'downSyndrome',
  epilepsy: 'epilepsy',
  prematureBirth: 'prematureBirth',
  rettSyndrome: 'rettSyndrome',
  selectiveMutism: 'selectiveMutism',
  speechDelay: 'speechDelay',
} as const;

type Disorder = keyof typeof TEXTS;

const inSpeechEdition: Disorder[] = [
  'speechDelay',
  'autismSpectrumDisorder',
  'developmentalDelay',
  'adhd',
  'apraxia',
  'prematureBirth',
  'cerebralPalsy',
  'downSyndrome',
];

/** Labels by key, in the order in which they are offered. */
export type Labels = ReadonlyMap<string, string>;

export const builtInDisorders = (): Labels =>
  new Map(
    Edition.select({ speech: inSpeechEdition, default: Object.keys(TEXTS) as Disorder[] }).map(
      (key) => [key, t(`kavuni.speech.pages.developmentalTest.index_tsx.${TEXTS[key]}`)],
    ),
  );

/** Letters that no accent can be taken off of. */
const PLAIN: Readonly<Record<string, string>> = {
  ß: 'ss',
  æ: 'ae',
  Æ: 'Ae',
  œ: 'oe',
  Œ: 'Oe',
  ø: 'o',
  Ø: 'O',
  ı: 'i',
  ł: 'l',
  Ł: 'L',
  đ: 'd',
  Đ: 'D',
};

const WORD = /\p{Lu}?[\p{Ll}\p{M}]+|\p{Lu}+(?!\p{Ll})|\p{N}+|[\p{Lo}\p{Lm}\p{M}]+/gu;

/** "Sensory processing" becomes "sensoryProcessing"; a text without letters or digits nothing. */
export function keyOf(text: string): string {
  const plain = text
    .replace(/['’]/g, '')
    .replace(/[ßæÆœŒøØıłŁđĐ]/g, (letter) => PLAIN[letter] ?? letter)
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .normalize('NFC');
  return (plain.match(WORD) ?? [])
    .map((word) => word.toLowerCase())
    .map((word, place) => (place ? word.charAt(0).toUpperCase() + word.slice(1) : word))
    .join('');
}
