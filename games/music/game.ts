import {
  box,
  circle,
  darker,
  gradient,
  line,
  oval,
  path,
  soft,
} from '../../assets-src/pictures/draw.mjs';
import { face, note } from '../../assets-src/pictures/things.mjs';
import { glow } from '../engine/art.ts';
import { wait } from '../engine/clock.ts';
import { setHint } from '../engine/hints.ts';
import { mainRegion, type Region, shuffled } from '../engine/layout.ts';
import { defineGame, winStar } from '../engine/play.ts';
import { playBar, playNoise, playTone } from '../engine/sound.ts';
import { type Area, addSprite, type Place, Sprite, setBackdrop } from '../engine/stage.ts';
import { onTouch } from '../engine/touch.ts';
import { sayHelp } from '../engine/words.ts';

/** Semitones above middle C, from the long bar to the short one. */
const scale = [0, 2, 4, 5, 7, 9, 11, 12];
const colors = [
  '#ff6f7d',
  '#ff9f45',
  '#ffd34d',
  '#86dfa5',
  '#4fc3d9',
  '#5c9dfa',
  '#9b83f5',
  '#ff9cc1',
];

/** Old tunes in the public domain. The numbers are indexes of the xylophone's bars. */
const tunes = shuffled([
  [0, 0, 4, 4, 5, 5, 4, 3, 3, 2, 2, 1, 1, 0],
  [0, 1, 2, 0, 0, 1, 2, 0, 2, 3, 4, 2, 3, 4],
  [2, 1, 0, 1, 2, 2, 2, 1, 1, 1, 2, 4, 4],
  [2, 2, 3, 4, 4, 3, 2, 1, 0, 0, 1, 2, 2, 1, 1],
]).slice(0, 3);
/**
 * After more notes than this, the tune ends early, so that children who ignore the lights win the
 * star too.
 */
const MAX_NOTES = 40;

const barArt = (i: number) => {
  const half = 56 - i * 3.6;
  return (
    box(-17, -half + 5, 34, half * 2, 13, '#2b2350', { opacity: 0.14 }) +
    box(-17, -half, 34, half * 2, 13, soft(colors[i], 0.2)) +
    box(-11, -half + 14, 6, half * 1.1, 3, '#ffffff', { opacity: 0.35 }) +
    circle(0, -half + 9, 3.4, '#ffffff') +
    circle(0, half - 9, 3.4, '#ffffff')
  );
};

const drum =
  path('M-52 -18H52V26C52 50 -52 50 -52 26Z', soft('#ff7d8f')) +
  line('M-50 -6L-30 34L-10 2L10 38L30 2L50 30', '#ffe3a0', 5) +
  oval(0, -18, 55, 19, '#ffe3a0') +
  oval(0, -20, 48, 14, gradient('#ffffff', '#fff3df')) +
  face(0, 14, 0.9, { mouth: 'open' });

const bell =
  circle(0, 40, 11, darker('#ffc53a', 0.2)) +
  path(
    'M0 -50C30 -50 32 -20 34 8C36 22 48 26 50 36H-50C-48 26 -36 22 -34 8C-32 -20 -30 -50 0 -50Z',
    soft('#ffcf4d'),
  ) +
  line('M-16 -28C-20 -16 -21 -6 -22 6', '#ffffff', 6, { opacity: 0.5 }) +
  circle(0, -52, 8, darker('#ffc53a', 0.1)) +
  face(0, 4, 0.9);

/** The second region is for the drum and the bell. */
const splitBand = (area: Area): [Region, Region] => {
  const { x, y, width, height } = mainRegion(area);
  return area.isWide
    ? [
        { x, y, width: width - 230, height },
        { x: x + width - 220, y, width: 220, height },
      ]
    : [
        { x, y, width, height: height - 260 },
        { x, y: y + height - 250, width, height: 250 },
      ];
};

/**
 * In portrait, the bars are turned and lie one below the other, so that each is large enough for a
 * child's hand.
 */
const barPlace =
  (i: number): Place =>
  (area) => {
    const [{ x, y, width, height }] = splitBand(area);
    const lineLength = area.isWide ? width : height;
    const lineDepth = area.isWide ? height : width;
    const step = Math.min(lineLength / scale.length, lineDepth / 2.6);
    const offset = (i - (scale.length - 1) / 2) * step;
    return {
      x: x + width / 2 + (area.isWide ? offset : 0),
      y: y + height / 2 + (area.isWide ? 0 : offset),
      size: Math.min(step * 3, lineDepth * 0.98),
      rotation: area.isWide ? 0 : 90,
    };
  };
const sidePlace =
  (i: number): Place =>
  (area) => {
    const [, { x, y, width, height }] = splitBand(area);
    const size = Math.min(200, area.isWide ? height / 2.1 : width / 2.2);
    return area.isWide
      ? { x: x + width / 2, y: y + height * (0.25 + i * 0.5), size }
      : { x: x + width * (0.27 + i * 0.46), y: y + height / 2, size };
  };

function floatNote({ x, y }: Sprite) {
  const noteSprite = new Sprite(note(0, 0, 2, '#ffffff'), () => ({ x, y: y - 60, size: 70 }))
    .setClass('quiet')
    .bringToFront();
  void noteSprite
    .move(() => ({ x: x + Math.random() * 120 - 60, y: y - 260, size: 50, rotation: 20 }), 1100)
    .then(() => noteSprite.remove());
}

export default defineGame(tunes.length, async () => {
  setBackdrop(glow('#ff9f8a'));
  new Sprite(
    line('M-160 -26L160 -14M-160 26L160 14', '#a9785a', 8, { transform: 'scale(0.86 1)' }),
    (area) => {
      const [{ x, y, width, height }] = splitBand(area);
      return { ...barPlace(0)(area), x: x + width / 2, y: y + height / 2 };
    },
  ).setClass('quiet');
  // The squares of the sprites overlap, so only the drawn parts of an "exact" sprite can be
  // touched.
  const bars = scale.map((_, i) => addSprite(barArt(i), barPlace(i)).setClass('exact'));
  const drumSprite = addSprite(drum, sidePlace(0));
  const bellSprite = addSprite(bell, sidePlace(1));

  let onNote = (_i: number) => {};
  for (const [i, sprite] of bars.entries())
    onTouch(sprite, () => {
      playBar(scale[i], 0.65);
      void sprite.animate('squeeze', 260);
      floatNote(sprite);
      onNote(i);
    });
  onTouch(drumSprite, () => {
    playTone({ startHz: 130, endHz: 62, seconds: 0.34, volume: 0.9 });
    playNoise({ seconds: 0.07, volume: 0.08, pitchHz: 700 });
    void drumSprite.animate('squeeze', 260);
    onNote(-1);
  });
  onTouch(bellSprite, () => {
    for (const [i, ratio] of [1, 2.4, 3.9].entries())
      playTone({ startHz: 880 * ratio, seconds: 1.3 - i * 0.35, volume: 0.28 / (i + 1) });
    void bellSprite.animate('sway', 500);
    onNote(-1);
  });

  void sayHelp(
    'Follow the lights!|Işıkları izle!|Suis les lumières !|Folge den Lichtern!|¡Sigue las luces!',
  );
  for (const tune of tunes) {
    let noteCount = 0;
    for (const i of tune) {
      bars[i].setClass('glowing');
      setHint(bars[i]);
      await new Promise<void>((resolve) => {
        onNote = (playedIndex) => {
          noteCount++;
          if (playedIndex === i || noteCount > MAX_NOTES) resolve();
        };
      });
      bars[i].setClass('glowing', false);
      if (noteCount > MAX_NOTES) break;
      await wait(60);
    }
    onNote = () => {};
    setHint();
    await wait(700);
    await winStar();
  }
});
