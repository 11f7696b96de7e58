/*
 * Shows a child beside a speech bubble of four pictures and hands over to the communication boards
 * when the bubble is touched. The bubble is one sprite: its outline and tiles are joined into a
 * single drawing, so a touch anywhere on it counts the same. The steps run in order: the question
 * is spoken without waiting for it to end, then the touch, the sound and the hop are finished
 * before the runner gets the `boards` message.
 */
import { at, box, path, soft } from '../../assets-src/pictures/draw.mjs';
import { glow, picture } from '../engine/art.ts';
import { bust, children } from '../engine/feelings.ts';
import { setHint } from '../engine/hints.ts';
import { defineGame } from '../engine/play.ts';
import { sendToRunner } from '../engine/runner.ts';
import { sounds } from '../engine/sound.ts';
import { addSprite, setBackdrop } from '../engine/stage.ts';
import { waitForTouch } from '../engine/touch.ts';
import { sayHelp, type Thing } from '../engine/words.ts';

const tiles: [Thing, string][] = [
  ['apple', '#ffe1e6'],
  ['cup', '#dff3ff'],
  ['ball', '#fff1c9'],
  ['house', '#e2f7e4'],
];
const boardArt =
  path(
    'M-58 -12C-58 -46 -34 -58 0 -58S58 -46 58 -10S34 44 0 44C-8 44 -16 43 -24 41L-52 56L-44 28C-53 18 -58 4 -58 -12Z',
    '#ffffff',
  ) +
  tiles
    .map(([thing, color], i) => {
      // Fills two columns row by row: tile 0 is centred at (-20, -26) and tile 3 at (20, 12).
      const [x, y] = [(i % 2) * 40 - 20, Math.floor(i / 2) * 38 - 26];
      return box(x - 18, y - 17, 36, 34, 8, soft(color, 0.2)) + at(x, y, 0.25, picture(thing));
    })
    .join('');

/** Touching the picture opens the communication boards. There are no stars to win. */
export default defineGame(0, async () => {
  setBackdrop(glow('#5fd0c5'));
  addSprite(
    bust(children[2], 'happy'),
    ({ width, height, isWide }) => ({
      x: width * (isWide ? 0.26 : 0.36),
      y: height * (isWide ? 0.68 : 0.76),
      size: Math.min(width, height) * 0.62,
    }),
    84,
  )
    .setClass('breathing')
    .setClass('quiet');
  const boardSprite = addSprite(boardArt, ({ width, height, isWide }) => ({
    x: width * (isWide ? 0.6 : 0.54),
    y: height * (isWide ? 0.46 : 0.36),
    size: Math.min(width, height) * 0.8,
  })).setClass('floating');
  void sayHelp(
    'What would you like to say?|Ne söylemek istersin?|Que veux-tu dire ?|Was möchtest du sagen?|¿Qué quieres decir?',
  );
  setHint(boardSprite);
  await waitForTouch(boardSprite);
  sounds.right();
  await boardSprite.animate('hop');
  sendToRunner({ type: 'boards' });
});
