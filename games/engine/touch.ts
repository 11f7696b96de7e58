import { wait } from './clock.ts';
import { setHint } from './hints.ts';
import { sendToRunner } from './runner.ts';
import { sounds } from './sound.ts';
import { type Sprite, toUnits } from './stage.ts';

export function onTouch(sprite: Sprite, onTouched: () => void) {
  const listen = (event: PointerEvent) => {
    event.preventDefault();
    onTouched();
  };
  sprite.element.addEventListener('pointerdown', listen);
  return () => sprite.element.removeEventListener('pointerdown', listen);
}

/** Resolves with the first of `sprites` that is touched. */
export const waitForTouch = (...sprites: Sprite[]) =>
  new Promise<Sprite>((resolve) => {
    const unsubscribers = sprites.map((sprite) =>
      onTouch(sprite, () => {
        for (const unsubscribe of unsubscribers) unsubscribe();
        resolve(sprite);
      }),
    );
  });

interface ChoiceOptions {
  /** Name of what is practised, for the parents' reports. */
  item?: string;
  /** Called when the child touches another sprite than the right one. */
  onWrong?: (sprite: Sprite) => void;
}

/**
 * Waits until the child touches `rightSprite`. Wrong ones sway and fade when touched. After the
 * second wrong touch, the right one glows. Returns the number of wrong touches.
 */
export async function waitForChoice(
  sprites: Sprite[],
  rightSprite: Sprite,
  { item, onWrong }: ChoiceOptions = {},
) {
  let misses = 0;
  setHint(rightSprite);
  for (;;) {
    const touchedSprite = await waitForTouch(...sprites);
    if (touchedSprite === rightSprite) break;
    misses++;
    sounds.back();
    onWrong?.(touchedSprite);
    void touchedSprite.animate('sway', 600);
    touchedSprite.setClass('faded');
    if (misses === 2) rightSprite.setClass('glowing');
    setHint(rightSprite);
  }
  setHint();
  rightSprite.setClass('glowing', false);
  sounds.right();
  sendToRunner({ type: 'answer', item, isRight: misses === 0 });
  await rightSprite.animate('hop', 500);
  return misses;
}

interface DragListeners {
  onGrab?: () => void;
  onMove?: (x: number, y: number) => void;
  onDrop: () => void;
}

/**
 * Lets one finger at a time drag the sprite, and ignores other fingers on it. Returns a function
 * that makes the sprite immovable again.
 */
export function makeDraggable(sprite: Sprite, { onGrab, onMove, onDrop }: DragListeners) {
  const { element } = sprite;
  let pointerId: number | undefined;
  let offset = { x: 0, y: 0 };
  const down = (event: PointerEvent) => {
    if (pointerId !== undefined) return;
    event.preventDefault();
    pointerId = event.pointerId;
    element.setPointerCapture(pointerId);
    const position = toUnits(event);
    offset = { x: sprite.x - position.x, y: sprite.y - position.y };
    sprite.bringToFront().setClass('held');
    sounds.pick();
    onGrab?.();
  };
  const move = (event: PointerEvent) => {
    if (event.pointerId !== pointerId) return;
    const position = toUnits(event);
    sprite.dragTo(position.x + offset.x, position.y + offset.y);
    onMove?.(sprite.x, sprite.y);
  };
  const up = (event: PointerEvent) => {
    if (event.pointerId !== pointerId) return;
    pointerId = undefined;
    sprite.setClass('held', false);
    onDrop();
  };
  const listeners = { pointerdown: down, pointermove: move, pointerup: up, pointercancel: up };
  for (const [type, listener] of Object.entries(listeners))
    element.addEventListener(type, listener as EventListener);
  return () => {
    for (const [type, listener] of Object.entries(listeners))
      element.removeEventListener(type, listener as EventListener);
    sprite.setClass('held', false);
  };
}

const distance = (a: Sprite, b: Sprite) => Math.hypot(a.x - b.x, a.y - b.y);

interface DragTask {
  pieces: Sprite[];
  targets: Sprite[];
  fits: (piece: Sprite, target: Sprite) => boolean;
  item?: (piece: Sprite) => string | undefined;
  onPlaced?: (piece: Sprite, target: Sprite) => unknown;
  /** Whether several pieces can be dragged to the same target. */
  hasSharedTargets?: boolean;
  /** Whether a piece moves to the exact place of its target when it is dropped there. */
  snapsToTarget?: boolean;
}

/**
 * Waits until the child has dragged every piece to a target that fits. Pieces that are dropped
 * elsewhere slide back.
 */
export function dragToTargets({
  pieces,
  targets,
  fits,
  item,
  onPlaced,
  hasSharedTargets = false,
  snapsToTarget = true,
}: DragTask) {
  const remainingPieces = new Set(pieces);
  const freeTargets = new Set(targets);
  const misses = new Map<Sprite, number>();
  const findTarget = (piece: Sprite) => [...freeTargets].find((target) => fits(piece, target));
  const updateHint = () => {
    const [piece] = remainingPieces;
    if (piece) setHint(piece, findTarget(piece));
    else setHint();
  };
  updateHint();
  return new Promise<void>((resolve) => {
    for (const piece of pieces) {
      let grabbedAt = { x: 0, y: 0 };
      const stopDragging = makeDraggable(piece, {
        onGrab: () => {
          grabbedAt = { x: piece.x, y: piece.y };
        },
        onDrop: async () => {
          const nearTargets = [...freeTargets]
            .filter((target) => distance(piece, target) < (piece.size + target.size) * 0.42)
            .sort((a, b) => distance(piece, a) - distance(piece, b));
          const matchingTarget = nearTargets.find((target) => fits(piece, target));
          if (!matchingTarget) {
            const isTap = Math.hypot(piece.x - grabbedAt.x, piece.y - grabbedAt.y) < 20;
            const missCount = (misses.get(piece) ?? 0) + (nearTargets.length ? 1 : 0);
            misses.set(piece, missCount);
            if (isTap || missCount > 1) void findTarget(piece)?.animate('hop');
            else sounds.back();
            void piece.move();
            updateHint();
            return;
          }
          stopDragging();
          remainingPieces.delete(piece);
          if (!hasSharedTargets) freeTargets.delete(matchingTarget);
          piece.setClass('quiet');
          updateHint();
          sounds.right();
          sendToRunner({ type: 'answer', item: item?.(piece), isRight: !misses.get(piece) });
          if (snapsToTarget) await piece.move(matchingTarget.place, 200);
          await onPlaced?.(piece, matchingTarget);
          if (remainingPieces.size) return;
          await wait(300);
          resolve();
        },
      });
    }
  });
}
