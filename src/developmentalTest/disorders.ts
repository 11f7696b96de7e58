import { Edition } from '#app/constants/identity.ts';
import { t } from '#i18n/lookup.ts';

/** Translation keys of the diagnoses that parents can choose. */
const TEXT_KEYS = {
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

type Disorder = keyof typeof TEXT_KEYS;

/** In display order. The other editions offer all diagnoses. */
const SPEECH_EDITION_DISORDERS: Disorder[] = [
  'speechDelay',
  'autismSpectrumDisorder',
  'developmentalDelay',
  'adhd',
  'apraxia',
  'prematureBirth',
  'cerebralPalsy',
  'downSyndrome',
];

/** Labels by key, in display order. */
export type DisorderLabels = ReadonlyMap<string, string>;

export const builtInDisorders = (): DisorderLabels =>
  new Map(
    Edition.select({
      speech: SPEECH_EDITION_DISORDERS,
      default: Object.keys(TEXT_KEYS) as Disorder[],
    }).map((key) => [key, t(`kavuni.speech.pages.developmentalTest.index_tsx.${TEXT_KEYS[key]}`)]),
  );

/** Letters that `normalize('NFD')` does not split into a plain letter and an accent. */
const BASE_LETTERS: Readonly<Record<string, string>> = {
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

const WORD_PATTERN = /\p{Lu}?[\p{Ll}\p{M}]+|\p{Lu}+(?!\p{Ll})|\p{N}+|[\p{Lo}\p{Lm}\p{M}]+/gu;

/**
 * Returns the key of a diagnosis that a parent has typed: "sensoryProcessing" for "Sensory processing".
 * The key is empty if the text has no letters or digits.
 */
export function disorderKeyOf(text: string): string {
  const unaccented = text
    .replace(/['’]/g, '')
    .replace(/[ßæÆœŒøØıłŁđĐ]/g, (letter) => BASE_LETTERS[letter] ?? letter)
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .normalize('NFC');
  return (unaccented.match(WORD_PATTERN) ?? [])
    .map((word) => word.toLowerCase())
    .map((word, index) => (index ? word.charAt(0).toUpperCase() + word.slice(1) : word))
    .join('');
}
