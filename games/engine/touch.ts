import { wait } from './clock.ts';
import { next } from './hints.ts';
import { send } from './runner.ts';
import { sounds } from './sound.ts';
import { type Sprite, toUnits } from './stage.ts';

export function onTouch(sprite: Sprite, touched: () => void) {
  const listen = (event: PointerEvent) => {
    event.preventDefault();
    touched();
  };
  sprite.element.addEventListener('pointerdown', listen);
  return () => sprite.element.removeEventListener('pointerdown', listen);
}

/** Resolves with the first of `sprites` that is touched. */
export const touched = (...sprites: Sprite[]) =>
  new Promise<Sprite>((resolve) => {
    const ends = sprites.map((sprite) =>
      onTouch(sprite, () => {
        for (const end of ends) end();
        resolve(sprite);
      }),
    );
  });

interface Choice {
  /** Name of what is practised, for the reports. */
  item?: string;
  /** Something else was touched. */
  onOther?: (sprite: Sprite) => void;
}

/** Waits for the right one. What is touched before only sways, and steps back. */
export async function choose(sprites: Sprite[], right: Sprite, { item, onOther }: Choice = {}) {
  let misses = 0;
  next(right);
  for (;;) {
    const picked = await touched(...sprites);
    if (picked === right) break;
    misses++;
    sounds.back();
    onOther?.(picked);
    void picked.play('sway', 600);
    picked.look('faded');
    if (misses === 2) right.look('glowing');
    next(right);
  }
  next();
  right.look('glowing', false);
  sounds.right();
  send({ type: 'answer', item, isRight: misses === 0 });
  await right.play('hop', 500);
  return misses;
}

interface Drag {
  grabbed?: () => void;
  moved?: (x: number, y: number) => void;
  dropped: () => void;
}

/** Follows one finger; others on the same picture are ignored. */
export function draggable(sprite: Sprite, { grabbed, moved, dropped }: Drag) {
  const { element } = sprite;
  let finger: number | undefined;
  let offset = { x: 0, y: 0 };
  const down = (event: PointerEvent) => {
    if (finger !== undefined) return;
    event.preventDefault();
    finger = event.pointerId;
    element.setPointerCapture(finger);
    const at = toUnits(event);
    offset = { x: sprite.x - at.x, y: sprite.y - at.y };
    sprite.raise().look('held');
    sounds.pick();
    grabbed?.();
  };
  const move = (event: PointerEvent) => {
    if (event.pointerId !== finger) return;
    const at = toUnits(event);
    sprite.drag(at.x + offset.x, at.y + offset.y);
    moved?.(sprite.x, sprite.y);
  };
  const up = (event: PointerEvent) => {
    if (event.pointerId !== finger) return;
    finger = undefined;
    sprite.look('held', false);
    dropped();
  };
  const listeners = { pointerdown: down, pointermove: move, pointerup: up, pointercancel: up };
  for (const [type, listener] of Object.entries(listeners))
    element.addEventListener(type, listener as EventListener);
  return () => {
    for (const [type, listener] of Object.entries(listeners))
      element.removeEventListener(type, listener as EventListener);
    sprite.look('held', false);
  };
}

const distance = (a: Sprite, b: Sprite) => Math.hypot(a.x - b.x, a.y - b.y);

interface Sorting {
  pieces: Sprite[];
  targets: Sprite[];
  fits: (piece: Sprite, target: Sprite) => boolean;
  item?: (piece: Sprite) => string | undefined;
  onHome?: (piece: Sprite, target: Sprite) => unknown;
  /** A target that takes several pieces. */
  isShared?: boolean;
  /** Pieces lie exactly on their targets. */
  settles?: boolean;
}

/** Every piece is brought to a target that fits; from anywhere else it slides back. */
export function bringHome({
  pieces,
  targets,
  fits,
  item,
  onHome,
  isShared = false,
  settles = true,
}: Sorting) {
  const left = new Set(pieces);
  const free = new Set(targets);
  const misses = new Map<Sprite, number>();
  const homeOf = (piece: Sprite) => [...free].find((target) => fits(piece, target));
  const showNext = () => {
    const [piece] = left;
    if (piece) next(piece, homeOf(piece));
    else next();
  };
  showNext();
  return new Promise<void>((resolve) => {
    for (const piece of pieces) {
      let start = { x: 0, y: 0 };
      const end = draggable(piece, {
        grabbed: () => {
          start = { x: piece.x, y: piece.y };
        },
        dropped: async () => {
          const near = [...free]
            .filter((target) => distance(piece, target) < (piece.size + target.size) * 0.42)
            .sort((a, b) => distance(piece, a) - distance(piece, b));
          const home = near.find((target) => fits(piece, target));
          if (!home) {
            const isTap = Math.hypot(piece.x - start.x, piece.y - start.y) < 20;
            const count = (misses.get(piece) ?? 0) + (near.length ? 1 : 0);
            misses.set(piece, count);
            if (isTap || count > 1) void homeOf(piece)?.play('hop');
            else sounds.back();
            void piece.move();
            showNext();
            return;
          }
          end();
          left.delete(piece);
          if (!isShared) free.delete(home);
          piece.look('quiet');
          showNext();
          sounds.right();
          send({ type: 'answer', item: item?.(piece), isRight: !misses.get(piece) });
          if (settles) await piece.move(home.place, 200);
          await onHome?.(piece, home);
          if (left.size) return;
          await wait(300);
          resolve();
        },
      });
    }
  });
}
