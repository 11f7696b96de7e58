import {
  EMPTY_FRAME,
  type Frame,
  isScroller,
  middleOf,
  type Point,
  type Size,
  type View,
} from '../view.ts';
import { type PlacedView, placeViews } from './places.ts';
import { type Insets, layOut, type Window } from './yoga.ts';

/** The insets include the notch. */
export function barsOf({ width, height }: Size, isIOS: boolean): Insets {
  if (!isIOS) return { top: 24, right: 0, bottom: 24, left: 0 };
  const shortSide = Math.min(width, height);
  if (shortSide > 600) return { top: 24, right: 0, bottom: 20, left: 0 };
  if (shortSide < 350) return { top: width > height ? 0 : 20, right: 0, bottom: 0, left: 0 };
  if (width > height) return { top: 0, right: 47, bottom: 21, left: 47 };
  return { top: 47, right: 0, bottom: 34, left: 0 };
}

const clamp = (limit: number, value: number) => Math.max(0, Math.min(limit, value));

/** The content is the last child: a refresh control may come before it. */
const contentOf = (list: View) => list.children.at(-1) ?? list;

export type Layout = ReturnType<typeof createLayout>;

export function createLayout(size: Size, isIOS: boolean) {
  let rootViews: View[] = [];
  let frames = new Map<number, Frame>();
  let places: Map<number, PlacedView> | undefined;
  const offsets = new Map<number, Point>();
  /** The insets within each SafeAreaProvider, by its tag. New ones require another layout. */
  const insets = new Map<number, Insets>();

  function updateInsets(
    placedViews: Map<number, PlacedView>,
    { width, height, insets: bars }: Window,
  ) {
    let isNew = false;
    for (const { view, box } of placedViews.values()) {
      if (view.name !== 'RNCSafeAreaProvider') continue;
      const viewInsets = {
        top: Math.max(0, bars.top - box.y),
        left: Math.max(0, bars.left - box.x),
        right: Math.max(0, bars.right - (width - box.x - box.width)),
        bottom: Math.max(0, bars.bottom - (height - box.y - box.height)),
      };
      isNew ||= JSON.stringify(viewInsets) !== JSON.stringify(insets.get(view.tag));
      insets.set(view.tag, viewInsets);
    }
    return isNew;
  }

  function getPlaces(): Map<number, PlacedView> {
    if (places) return places;
    const window = { ...size, isIOS, insets: barsOf(size, isIOS) };
    do {
      frames = layOut(rootViews, window, insets);
      places = placeViews(rootViews, frames, offsets);
    } while (updateInsets(places, window));
    return places;
  }

  function limitOffset(list: View, x: number, y: number): Point {
    const { width, height } = frames.get(list.tag) ?? EMPTY_FRAME;
    const content = frames.get(contentOf(list).tag) ?? EMPTY_FRAME;
    return { x: clamp(content.width - width, x), y: clamp(content.height - height, y) };
  }

  return {
    setViews(views: View[]): void {
      rootViews = views;
      places = undefined;
    },
    places: getPlaces,
    /** The positions that React Native's `findNodeAtPoint` uses: it ignores the scale of ancestors. */
    placesForHitTest(): Map<number, PlacedView> {
      getPlaces();
      return placeViews(rootViews, frames, offsets, true);
    },
    /** The frame is relative to the view's parent. */
    frameOf({ tag }: View): Frame | undefined {
      getPlaces();
      return frames.get(tag);
    },
    offsetOf: ({ tag }: View): Point => offsets.get(tag) ?? { x: 0, y: 0 },
    insetsOf: ({ tag }: View) => insets.get(tag),
    /** Returns the positions of all views after scrolling to this one. */
    placesScrolledTo({ tag }: View): Map<number, PlacedView> {
      let currentPlaces = getPlaces();
      const scrolledOffsets = new Map(offsets);
      const middle = (wantedTag: number) =>
        middleOf(currentPlaces.get(wantedTag)?.box ?? EMPTY_FRAME);
      for (const { view: list, scaleX, scaleY } of currentPlaces.get(tag)?.ancestors ?? []) {
        if (!isScroller(list)) continue;
        const [viewMiddle, listMiddle] = [middle(tag), middle(list.tag)];
        const { x, y } = scrolledOffsets.get(list.tag) ?? { x: 0, y: 0 };
        const deltaX = (viewMiddle.x - listMiddle.x) / scaleX;
        const deltaY = (viewMiddle.y - listMiddle.y) / scaleY;
        scrolledOffsets.set(list.tag, limitOffset(list, x + deltaX, y + deltaY));
        currentPlaces = placeViews(rootViews, frames, scrolledOffsets);
      }
      return currentPlaces;
    },
    /** Returns the payload of the scroll event. */
    scroll(view: View, x: number, y: number) {
      const { width, height } = this.frameOf(view) ?? EMPTY_FRAME;
      const content = this.frameOf(contentOf(view)) ?? EMPTY_FRAME;
      const contentOffset = limitOffset(view, x, y);
      offsets.set(view.tag, contentOffset);
      places = undefined;
      return {
        contentOffset,
        contentSize: { width: content.width, height: content.height },
        layoutMeasurement: { width, height },
        contentInset: { top: 0, left: 0, bottom: 0, right: 0 },
        zoomScale: 1,
      };
    },
  };
}
