import { path } from '../../assets-src/pictures/draw.mjs';
import { everyFrame, wait } from './clock.ts';
import { gameStart } from './runner.ts';
import { addSprite, area, type Place, type Sprite } from './stage.ts';

const SECONDS_TO_HINT = 7;
const MIN_SECONDS_TO_HINT = 2;

const hand = path(
  'M-8 -34C-8 -46 8 -46 8 -34V-6L30 0C38 2 42 8 40 16L34 40C32 48 28 52 20 52H0C-8 52 -12 50 -16 44L-34 18C-40 8 -28 0 -20 8L-8 18Z',
  '#ffffff',
  { stroke: '#5b4b7a', 'stroke-width': 5, 'stroke-linejoin': 'round' },
);

let shownHand: Sprite | undefined;
let idleSeconds = 0;
let spriteToTouch: Sprite | undefined;
let dragTarget: Sprite | undefined;

/**
 * Sets which sprite the child should touch, or drag to a target. After some seconds without a touch
 * or another call, a hand shows it. Tests find the sprites by `data-hint`. Without arguments, there
 * is no hint.
 */
export function setHint(sprite?: Sprite, target?: Sprite) {
  moveHint(sprite, target);
  idleSeconds = 0;
}

/** Like `setHint`, but doesn't delay the hand. For sprites that move by themselves. */
export function moveHint(sprite?: Sprite, target?: Sprite) {
  delete spriteToTouch?.element.dataset.hint;
  delete dragTarget?.element.dataset.hint;
  [spriteToTouch, dragTarget] = [sprite, target];
  if (spriteToTouch) spriteToTouch.element.dataset.hint = 'touch';
  if (dragTarget) dragTarget.element.dataset.hint = 'target';
}

async function showHand() {
  if (!spriteToTouch) return;
  const handPlace =
    (sprite: Sprite): Place =>
    () => ({ x: sprite.x + 24, y: sprite.y + 44, size: 110 });
  const handSprite = addSprite(hand, handPlace(spriteToTouch)).setClass('quiet').bringToFront();
  shownHand = handSprite;
  // The sprite may be moving.
  const stopFollowing = everyFrame(() => handSprite.setSpot(handSprite.place(area)));
  await wait(500);
  if (dragTarget) await handSprite.move(handPlace(dragTarget), 1300);
  else await handSprite.animate('squeeze', 700);
  await wait(500);
  await handSprite.remove();
  stopFollowing();
  if (shownHand === handSprite) shownHand = undefined;
}

export function startHints() {
  const { hintAfter = SECONDS_TO_HINT } = gameStart.settings;
  const secondsToHint = Math.max(Number(hintAfter) || SECONDS_TO_HINT, MIN_SECONDS_TO_HINT);
  const hideHand = () => {
    idleSeconds = 0;
    void shownHand?.remove();
    shownHand = undefined;
  };
  window.addEventListener('pointerdown', hideHand, true);
  everyFrame((seconds) => {
    idleSeconds += seconds;
    if (idleSeconds < secondsToHint || shownHand) return;
    idleSeconds = 0;
    void showHand();
  });
}
