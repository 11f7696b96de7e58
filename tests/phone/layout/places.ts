import { type Frame, isModal, type Place, type View } from '../view.ts';

/** A view in the window, with those around it from the outermost on. */
export interface Placed {
  view: View;
  box: Frame;
  /** Of its inside. */
  scaleX: number;
  scaleY: number;
  around: Placed[];
}

const partOf = (value: unknown, whole: number) =>
  typeof value === 'string' ? (Number.parseFloat(value) / 100) * whole : Number(value);

/** What a transform does to a view, and to its middle. A turn leaves it where it is. */
function moveOf({ transform, transformOrigin }: View['props'], { width, height }: Frame) {
  const move = { x: 0, y: 0, scaleX: 1, scaleY: 1 };
  for (const step of (transform ?? []) as Record<string, number>[]) {
    const { translateX = 0, translateY = 0, scale = 1, scaleX = scale, scaleY = scale } = step;
    move.x += partOf(translateX, width) * move.scaleX;
    move.y += partOf(translateY, height) * move.scaleY;
    move.scaleX *= scaleX;
    move.scaleY *= scaleY;
  }
  const [x, y] = (transformOrigin ?? ['50%', '50%']) as unknown[];
  move.x += (partOf(x, width) - width / 2) * (1 - move.scaleX);
  move.y += (partOf(y, height) - height / 2) * (1 - move.scaleY);
  return move;
}

/**
 * Where all views lie in the window, with what moves and scrolls them, by their tags. `inFullSize`: as
 * if nothing were smaller for standing in a view that is drawn smaller.
 */
export function place(
  drawn: View[],
  frames: Map<number, Frame>,
  offsets: Map<number, Place>,
  inFullSize = false,
): Map<number, Placed> {
  const places = new Map<number, Placed>();
  function go(view: View, around: Placed[], origin: Place, scaleX: number, scaleY: number): void {
    const frame = frames.get(view.tag);
    if (!frame) return;
    const move = moveOf(view.props, frame);
    const width = frame.width * move.scaleX * scaleX;
    const height = frame.height * move.scaleY * scaleY;
    const middle = {
      x: origin.x + (frame.x + frame.width / 2 + move.x) * scaleX,
      y: origin.y + (frame.y + frame.height / 2 + move.y) * scaleY,
    };
    const box = { x: middle.x - width / 2, y: middle.y - height / 2, width, height };
    // A dialog has a window of its own.
    if (isModal(view)) Object.assign(box, { x: 0, y: 0 });
    const [innerX, innerY] = inFullSize ? [1, 1] : [move.scaleX * scaleX, move.scaleY * scaleY];
    const placed = { view, box, scaleX: innerX, scaleY: innerY, around };
    places.set(view.tag, placed);
    const { x, y } = offsets.get(view.tag) ?? { x: 0, y: 0 };
    const inner = { x: box.x - x * innerX, y: box.y - y * innerY };
    for (const child of view.children) go(child, [...around, placed], inner, innerX, innerY);
  }
  for (const view of drawn) go(view, [], { x: 0, y: 0 }, 1, 1);
  return places;
}
