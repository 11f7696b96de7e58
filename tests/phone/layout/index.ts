import {
  type Frame,
  isScroller,
  middleOf,
  NOWHERE,
  type Place,
  type Size,
  type View,
} from '../view.ts';
import { type Placed, place } from './places.ts';
import { type Insets, layOut, type Window } from './yoga.ts';

/** The bars of a phone, and a notch that turns with it. */
export function barsOf({ width, height }: Size, isIOS: boolean): Insets {
  if (!isIOS) return { top: 24, right: 0, bottom: 24, left: 0 };
  const breadth = Math.min(width, height);
  if (breadth > 600) return { top: 24, right: 0, bottom: 20, left: 0 };
  if (breadth < 350) return { top: width > height ? 0 : 20, right: 0, bottom: 0, left: 0 };
  if (width > height) return { top: 0, right: 47, bottom: 21, left: 47 };
  return { top: 47, right: 0, bottom: 34, left: 0 };
}

const within = (limit: number, value: number) => Math.max(0, Math.min(limit, value));

/** Before it there may be what a finger pulls down to load the page anew. */
const contentOf = (list: View) => list.children.at(-1) ?? list;

export type Layout = ReturnType<typeof createLayout>;

/** Where everything lies that React Native has drawn. */
export function createLayout(size: Size, isIOS: boolean) {
  let drawn: View[] = [];
  let frames = new Map<number, Frame>();
  let places: Map<number, Placed> | undefined;
  const offsets = new Map<number, Place>();
  /** What the bars take from each SafeAreaProvider, which its pages learn only then. */
  const insets = new Map<number, Insets>();

  function findInsets(found: Map<number, Placed>, { width, height, insets: bars }: Window) {
    let isNew = false;
    for (const { view, box } of found.values()) {
      if (view.name !== 'RNCSafeAreaProvider') continue;
      const own = {
        top: Math.max(0, bars.top - box.y),
        left: Math.max(0, bars.left - box.x),
        right: Math.max(0, bars.right - (width - box.x - box.width)),
        bottom: Math.max(0, bars.bottom - (height - box.y - box.height)),
      };
      isNew ||= JSON.stringify(own) !== JSON.stringify(insets.get(view.tag));
      insets.set(view.tag, own);
    }
    return isNew;
  }

  function find(): Map<number, Placed> {
    if (places) return places;
    const window = { ...size, isIOS, insets: barsOf(size, isIOS) };
    do {
      frames = layOut(drawn, window, insets);
      places = place(drawn, frames, offsets);
    } while (findInsets(places, window));
    return places;
  }

  /** How far a list really goes. */
  function reachOf(list: View, x: number, y: number): Place {
    const { width, height } = frames.get(list.tag) ?? NOWHERE;
    const content = frames.get(contentOf(list).tag) ?? NOWHERE;
    return { x: within(content.width - width, x), y: within(content.height - height, y) };
  }

  return {
    draw(views: View[]): void {
      drawn = views;
      places = undefined;
    },
    places: find,
    /** Where React Native's own renderer looks for a view: unlike the phone, it forgets smaller ones around. */
    placesToFind(): Map<number, Placed> {
      find();
      return place(drawn, frames, offsets, true);
    },
    /** In the view around it. */
    frameOf({ tag }: View): Frame | undefined {
      find();
      return frames.get(tag);
    },
    /** How far a list has moved. */
    offsetOf: ({ tag }: View): Place => offsets.get(tag) ?? { x: 0, y: 0 },
    insetsOf: ({ tag }: View) => insets.get(tag),
    /** Where all lies once a person has scrolled to a view. */
    placesAt({ tag }: View): Map<number, Placed> {
      let found = find();
      const moved = new Map(offsets);
      const middle = (wanted: number) => middleOf(found.get(wanted)?.box ?? NOWHERE);
      for (const { view: list, scaleX, scaleY } of found.get(tag)?.around ?? []) {
        if (!isScroller(list)) continue;
        const [there, here] = [middle(tag), middle(list.tag)];
        const { x, y } = moved.get(list.tag) ?? { x: 0, y: 0 };
        const wayX = (there.x - here.x) / scaleX;
        const wayY = (there.y - here.y) / scaleY;
        moved.set(list.tag, reachOf(list, x + wayX, y + wayY));
        found = place(drawn, frames, moved);
      }
      return found;
    },
    /** Moves a list as far as it goes, and tells what a phone then says of it. */
    scroll(view: View, x: number, y: number) {
      const { width, height } = this.frameOf(view) ?? NOWHERE;
      const content = this.frameOf(contentOf(view)) ?? NOWHERE;
      const contentOffset = reachOf(view, x, y);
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
