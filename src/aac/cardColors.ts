import { type AACUserOptions, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { getLuminance } from '#packages/kavuni-ui/colorMath.ts';
import type { GrammarItem, GrammarList } from './grammar/list.ts';

interface CardColors {
  border: string;
  inner: string;
}

const plain = { border: '#000000', inner: '#FFFFFF' };
const green = { border: '#18BD38', inner: '#D1F5D9' };
const orange = { border: '#FF9700', inner: '#FFE5BF' };
const yellow = { border: '#F5C600', inner: '#FFF7BF' };
const blue = { border: '#00ADFE', inner: '#BFEAFF' };

/** Colours by word type, known to therapists as the Fitzgerald key. */
export const fitzColors: Record<WordType, CardColors> = {
  [WordType.NONE]: plain,
  [WordType.VERB]: green,
  [WordType.NOUN]: orange,
  [WordType.PRONOUN]: yellow,
  [WordType.PREPOSITION]: plain,
  [WordType.ADJECTIVE]: blue,
  [WordType.PEOPLE]: yellow,
  [WordType.ACTION]: green,
  [WordType.PLACE]: { border: '#A550F0', inner: '#E8D3FB' },
  [WordType.ADVERB]: blue,
  [WordType.SOCIAL]: { border: '#FF638E', inner: '#FFD8E3' },
  [WordType.MISCELLANEOUS]: plain,
  [WordType.DEMONSTRATIVE_PRONOUN]: yellow,
};

export const popUpColors: Record<GrammarList['wordType'], CardColors> = {
  verb: green,
  pronoun: yellow,
  adjective: blue,
  noun: orange,
};

const buttonBorders: Partial<Record<GrammarItem['type'], string>> = {
  closeButton: '#FF6691',
  negativeButton: '#000000',
  folder: '#000000',
};

export const popUpBorder = ({ type }: GrammarItem, wordType: GrammarList['wordType']): string =>
  buttonBorders[type] ?? popUpColors[wordType].border;

/** Links have no word type. */
export function colorsOf(
  { cardColor, borderColor }: Pick<AACUserOptions, 'cardColor' | 'borderColor'>,
  wordType: WordType = WordType.NONE,
): CardColors & { text: string } {
  const typeColors = fitzColors[wordType] ?? plain;
  const inner = cardColor === 'fitz' ? typeColors.inner : cardColor || 'white';
  return {
    inner,
    border: borderColor === 'fitz' ? typeColors.border : borderColor || 'black',
    text: getLuminance(inner) > 0.5 ? 'black' : 'white',
  };
}
