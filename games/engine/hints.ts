import { path } from '../../assets-src/pictures/draw.mjs';
import { everyFrame, wait } from './clock.ts';
import { start } from './runner.ts';
import { add, type Place, type Sprite } from './stage.ts';

const SECONDS_TO_HINT = 7;
const FEWEST_SECONDS = 2;

const hand = path(
  'M-8 -34C-8 -46 8 -46 8 -34V-6L30 0C38 2 42 8 40 16L34 40C32 48 28 52 20 52H0C-8 52 -12 50 -16 44L-34 18C-40 8 -28 0 -20 8L-8 18Z',
  '#ffffff',
  { stroke: '#5b4b7a', 'stroke-width': 5, 'stroke-linejoin': 'round' },
);

let pointer: Sprite | undefined;
let idle = 0;
let from: Sprite | undefined;
let to: Sprite | undefined;

/**
 * What would go on: something to touch, and where to drag it. After a while without a touch
 * a hand shows it.
 */
export function next(touch?: Sprite, target?: Sprite) {
  delete from?.element.dataset.hint;
  delete to?.element.dataset.hint;
  [from, to] = [touch, target];
  if (from) from.element.dataset.hint = 'touch';
  if (to) to.element.dataset.hint = 'target';
  idle = 0;
}

async function showHand() {
  if (!from) return;
  const at =
    (sprite: Sprite): Place =>
    () => ({ x: sprite.x + 24, y: sprite.y + 44, size: 110 });
  const shown = add(hand, at(from)).look('quiet').raise();
  pointer = shown;
  await wait(500);
  if (to) await shown.move(at(to), 1300);
  else await shown.play('squeeze', 700);
  await wait(500);
  await shown.leave();
  if (pointer === shown) pointer = undefined;
}

export function watchForHints() {
  const { hintAfter = SECONDS_TO_HINT } = start.settings;
  const secondsToHint = Math.max(Number(hintAfter) || SECONDS_TO_HINT, FEWEST_SECONDS);
  const touched = () => {
    idle = 0;
    void pointer?.leave();
    pointer = undefined;
  };
  window.addEventListener('pointerdown', touched, true);
  everyFrame((seconds) => {
    idle += seconds;
    if (idle < secondsToHint || pointer) return;
    idle = 0;
    void showHand();
  });
}
