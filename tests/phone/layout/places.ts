import { type Frame, isModal, type Point, type View } from '../view.ts';

export interface PlacedView {
  view: View;
  box: Frame;
  /** Scale of the view's children: its own times that of its ancestors, or 1 with `ignoresScale`. */
  scaleX: number;
  scaleY: number;
  /** From the root to the parent. */
  ancestors: PlacedView[];
}

const toPoints = (value: unknown, whole: number) =>
  typeof value === 'string' ? (Number.parseFloat(value) / 100) * whole : Number(value);

/** Returns how far a transform moves the middle of a view, and its scale. Ignores rotations. */
function readTransform({ transform, transformOrigin }: View['props'], { width, height }: Frame) {
  const result = { x: 0, y: 0, scaleX: 1, scaleY: 1 };
  for (const step of (transform ?? []) as Record<string, number>[]) {
    const { translateX = 0, translateY = 0, scale = 1, scaleX = scale, scaleY = scale } = step;
    result.x += toPoints(translateX, width) * result.scaleX;
    result.y += toPoints(translateY, height) * result.scaleY;
    result.scaleX *= scaleX;
    result.scaleY *= scaleY;
  }
  const [x, y] = (transformOrigin ?? ['50%', '50%']) as unknown[];
  result.x += (toPoints(x, width) - width / 2) * (1 - result.scaleX);
  result.y += (toPoints(y, height) - height / 2) * (1 - result.scaleY);
  return result;
}

/**
 * Returns the positions of all views in the window by their tags, after transforms and scrolling.
 * `ignoresScale`: whether to ignore the scale of ancestors.
 */
export function placeViews(
  rootViews: View[],
  frames: Map<number, Frame>,
  offsets: Map<number, Point>,
  ignoresScale = false,
): Map<number, PlacedView> {
  const places = new Map<number, PlacedView>();
  function visit(
    view: View,
    ancestors: PlacedView[],
    origin: Point,
    scaleX: number,
    scaleY: number,
  ): void {
    const frame = frames.get(view.tag);
    if (!frame) return;
    const transform = readTransform(view.props, frame);
    const width = frame.width * transform.scaleX * scaleX;
    const height = frame.height * transform.scaleY * scaleY;
    const middle = {
      x: origin.x + (frame.x + frame.width / 2 + transform.x) * scaleX,
      y: origin.y + (frame.y + frame.height / 2 + transform.y) * scaleY,
    };
    const box = { x: middle.x - width / 2, y: middle.y - height / 2, width, height };
    // A Modal has its own window
    if (isModal(view)) Object.assign(box, { x: 0, y: 0 });
    const [innerX, innerY] = ignoresScale
      ? [1, 1]
      : [transform.scaleX * scaleX, transform.scaleY * scaleY];
    const placedView = { view, box, scaleX: innerX, scaleY: innerY, ancestors };
    places.set(view.tag, placedView);
    const { x, y } = offsets.get(view.tag) ?? { x: 0, y: 0 };
    const inner = { x: box.x - x * innerX, y: box.y - y * innerY };
    for (const child of view.children)
      visit(child, [...ancestors, placedView], inner, innerX, innerY);
  }
  for (const view of rootViews) visit(view, [], { x: 0, y: 0 }, 1, 1);
  return places;
}
