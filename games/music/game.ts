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
import { next } from '../engine/hints.ts';
import { type Region, shuffled, whole } from '../engine/layout.ts';
import { game, star } from '../engine/play.ts';
import { bar, noise, tone } from '../engine/sound.ts';
import { type Area, add, backdrop, type Place, Sprite } from '../engine/stage.ts';
import { onTouch } from '../engine/touch.ts';
import { help } from '../engine/words.ts';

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

/** Old tunes that belong to everybody, by the number of the bar. */
const tunes = shuffled([
  [0, 0, 4, 4, 5, 5, 4, 3, 3, 2, 2, 1, 1, 0],
  [0, 1, 2, 0, 0, 1, 2, 0, 2, 3, 4, 2, 3, 4],
  [2, 1, 0, 1, 2, 2, 2, 1, 1, 1, 2, 4, 4],
  [2, 2, 3, 4, 4, 3, 2, 1, 0, 0, 1, 2, 2, 1, 1],
]).slice(0, 3);
/** Who would rather play freely gets on, too. */
const FREE_NOTES = 40;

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

/** The bars take most of the page; drum and bell stand beside or below. */
const band = (area: Area): [Region, Region] => {
  const { x, y, width, height } = whole(area);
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

/** Upright, the bars lie under one another, so that each is as wide as a hand. */
const barPlace =
  (i: number): Place =>
  (area) => {
    const [{ x, y, width, height }] = band(area);
    const along = area.isWide ? width : height;
    const across = area.isWide ? height : width;
    const step = Math.min(along / scale.length, across / 2.6);
    const shift = (i - (scale.length - 1) / 2) * step;
    return {
      x: x + width / 2 + (area.isWide ? shift : 0),
      y: y + height / 2 + (area.isWide ? 0 : shift),
      size: Math.min(step * 3, across * 0.98),
      turn: area.isWide ? 0 : 90,
    };
  };
const sidePlace =
  (i: number): Place =>
  (area) => {
    const [, { x, y, width, height }] = band(area);
    const size = Math.min(200, area.isWide ? height / 2.1 : width / 2.2);
    return area.isWide
      ? { x: x + width / 2, y: y + height * (0.25 + i * 0.5), size }
      : { x: x + width * (0.27 + i * 0.46), y: y + height / 2, size };
  };

function floatNote({ x, y }: Sprite) {
  const rising = new Sprite(note(0, 0, 2, '#ffffff'), () => ({ x, y: y - 60, size: 70 }))
    .look('quiet')
    .raise();
  void rising
    .move(() => ({ x: x + Math.random() * 120 - 60, y: y - 260, size: 50, turn: 20 }), 1100)
    .then(() => rising.leave());
}

export default game(tunes.length, async () => {
  backdrop(glow('#ff9f8a'));
  new Sprite(
    line('M-160 -26L160 -14M-160 26L160 14', '#a9785a', 8, { transform: 'scale(0.86 1)' }),
    (area) => {
      const [{ x, y, width, height }] = band(area);
      return { ...barPlace(0)(area), x: x + width / 2, y: y + height / 2 };
    },
  ).look('quiet');
  const bars = scale.map((_, i) => add(barArt(i), barPlace(i)).look('exact'));
  const drummer = add(drum, sidePlace(0));
  const ringer = add(bell, sidePlace(1));

  let heard = (_i: number) => {};
  for (const [i, sprite] of bars.entries())
    onTouch(sprite, () => {
      bar(scale[i], 0.65);
      void sprite.play('squeeze', 260);
      floatNote(sprite);
      heard(i);
    });
  onTouch(drummer, () => {
    tone({ from: 130, to: 62, length: 0.34, loud: 0.9 });
    noise({ length: 0.07, loud: 0.08, pitch: 700 });
    void drummer.play('squeeze', 260);
    heard(-1);
  });
  onTouch(ringer, () => {
    for (const [i, ratio] of [1, 2.4, 3.9].entries())
      tone({ from: 880 * ratio, length: 1.3 - i * 0.35, loud: 0.28 / (i + 1) });
    void ringer.play('sway', 500);
    heard(-1);
  });

  void help(
    'Follow the lights!|Işıkları izle!|Suis les lumières !|Folge den Lichtern!|¡Sigue las luces!',
  );
  for (const tune of tunes) {
    let free = 0;
    for (const i of tune) {
      bars[i].look('glowing');
      next(bars[i]);
      await new Promise<void>((resolve) => {
        heard = (played) => {
          free++;
          if (played === i || free > FREE_NOTES) resolve();
        };
      });
      bars[i].look('glowing', false);
      if (free > FREE_NOTES) break;
      await wait(60);
    }
    heard = () => {};
    next();
    await wait(700);
    await star();
  }
});
