import { circle, darker, line, path } from '../../assets-src/pictures/draw.mjs';
import { hairs, head, person, skins } from '../../assets-src/pictures/people.mjs';
import type { Text } from './words.ts';

export type Feeling = 'happy' | 'sad' | 'angry' | 'surprised' | 'scared' | 'tired';

export const feelingNames: Record<Feeling, Text> = {
  happy: 'happy|mutlu|content|froh|contento',
  sad: 'sad|üzgün|triste|traurig|triste',
  angry: 'angry|kızgın|en colère|wütend|enfadado',
  surprised: 'surprised|şaşkın|surpris|überrascht|sorprendido',
  scared: 'scared|korkmuş|effrayé|ängstlich|asustado',
  tired: 'tired|yorgun|fatigué|müde|cansado',
};

/** Sentences in which a child says how it feels. */
export const feelingSentences: Record<Feeling, Text> = {
  happy: 'I am happy.|Mutluyum.|Je suis content.|Ich bin froh.|Estoy contento.',
  sad: 'I am sad.|Üzgünüm.|Je suis triste.|Ich bin traurig.|Estoy triste.',
  angry: 'I am angry.|Kızgınım.|Je suis en colère.|Ich bin wütend.|Estoy enfadado.',
  surprised: 'I am surprised.|Şaşırdım.|Je suis surpris.|Ich bin überrascht.|Estoy sorprendido.',
  scared: 'I am scared.|Korkuyorum.|J’ai peur.|Ich habe Angst.|Tengo miedo.',
  tired: 'I am tired.|Yorgunum.|Je suis fatigué.|Ich bin müde.|Estoy cansado.',
};

const INK = '#37304a';
const tear = (x: number) =>
  path(`M${x} 14C${x - 8} 26 ${x - 6} 33 ${x} 33S${x + 8} 26 ${x} 14Z`, '#7cc8ff');
const brows = (inner: number, outer: number) =>
  [-1, 1].map((side) => line(`M${9 * side} ${inner}L${28 * side} ${outer}`, INK, 4.5)).join('');

const faceOptions: Record<Feeling, Record<string, unknown>> = {
  happy: { eyes: 'happy', mouth: 'open' },
  sad: { mouth: 'sad', extra: brows(-14, -7) + tear(-28) },
  angry: { mouth: 'sad', extra: brows(-5, -16) },
  surprised: { mouth: 'oh', eyeSize: 1.3, extra: brows(-17, -19) },
  scared: {
    mouth: 'none',
    eyeSize: 0.9,
    extra: brows(-19, -10) + line('M-14 25L-7 20L0 25L7 20L14 25', '#a8485a', 4),
  },
  tired: {
    eyes: 'closed',
    mouth: 'none',
    extra: path(
      'M0 16C9 16 11 22 11 27C11 34 6 37 0 37S-11 34 -11 27C-11 22 -9 16 0 16Z',
      '#a8485a',
    ),
  },
};

export const children = [
  { skin: skins.peach, hair: hairs.brown, style: 'short', top: '#5cc6fa' },
  { skin: skins.brown, hair: hairs.black, style: 'curly', top: '#ffd34d' },
  { skin: skins.honey, hair: hairs.black, style: 'tuft', top: '#86dfa5' },
  { skin: skins.light, hair: hairs.ginger, style: 'parted', top: '#ff9cc1' },
];
export type Child = (typeof children)[number];

/** Returns SVG with coordinates from -60 to 60. */
export const faceOf = (child: Child, feeling: Feeling) =>
  `<g transform="translate(0 6)">${head({ ...child, ...faceOptions[feeling] })}</g>`;

/** Draws a child down to the waist. Without a feeling, a question mark stands in for its face. */
export const bust = (child: Child, feeling?: Feeling) =>
  person({
    ...child,
    ...(feeling
      ? faceOptions[feeling]
      : {
          eyes: 'none',
          mouth: 'none',
          extra:
            circle(0, 8, 26, '#ffffff', { opacity: 0.55 }) +
            line('M-9 0C-9 -14 12 -12 9 1C7 8 0 8 0 15', darker(child.skin, 0.5), 6) +
            circle(0, 25, 4, darker(child.skin, 0.5)),
        }),
    legs: 'none',
  });
