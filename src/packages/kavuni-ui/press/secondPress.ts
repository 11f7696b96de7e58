import type { GestureResponderEvent, NativeTouchEvent } from 'react-native';

/** So long after a page has changed a press may still mean what was there before. */
const PAUSE = 700;
/** So long a page may slide in. Not each one tells when it lies still. */
const LONGEST_MOVE = 1000;
/** Touches that follow each other faster than this are one and the same wish. */
const HAMMERING = 350;
/** In points. Touches that lie closer together were meant for one button. */
export const FINGERTIP = 24;

type Press = Pick<GestureResponderEvent, 'nativeEvent'>;

/** A sheet counts its own places from its own corner; an iPhone also tells where on the screen it was. */
function spotOf({ nativeEvent }: Press) {
  const finger = nativeEvent.changedTouches[0] ?? nativeEvent;
  const { pageX, pageY, screenX: x = pageX, screenY: y = pageY } = finger as OnScreen;
  return { x, y };
}
type OnScreen = NativeTouchEvent & { screenX?: number; screenY?: number };

interface Touch {
  x: number;
  y: number;
  at: number;
  /** By the phone's clock: a slow phone tells of it late. */
  cameAt: number;
  /** Since the touch before at this place. */
  gap: number;
  /** Since when something else may lie there without the finger knowing. */
  since: number;
  /** Whether the page still slid. */
  isMoving: boolean;
  isOver: boolean;
}

/**
 * People press twice, children most of all. The second press lands on whatever the first one has
 * brought up in its place, and was not meant for it. A press beside it always counts, and so does
 * one on what was there before; nothing keeps a finger from scrolling.
 */
export function createSecondPress(now = () => performance.now()) {
  let touch: Touch | undefined;
  /** How much further down the page may count the place of the last touch now. */
  let shift = 0;
  /** The last change of the page, and how long it may be unseen. */
  let change = { at: Number.NEGATIVE_INFINITY, until: Number.NEGATIVE_INFINITY };
  /** Whether the last press did nothing. */
  let isIgnored = false;
  /** Until then a page slides. */
  let movesUntil = Number.NEGATIVE_INFINITY;
  /** Something else lies under the finger now. */
  function pageChanged(): void {
    change = { at: now(), until: now() + PAUSE };
  }
  const isNear = (touch: Touch, { x, y }: { x: number; y: number }, shift = 0) =>
    Math.hypot(x - touch.x, y - touch.y - shift) < FINGERTIP;
  return {
    now,
    /** A finger comes down, wherever that is. */
    touched(press: Press): void {
      const spot = spotOf(press);
      const at = now();
      const cameAt = press.nativeEvent.timestamp ?? at;
      const before =
        touch && (isNear(touch, spot) || isNear(touch, spot, shift)) ? touch : undefined;
      const gap = before ? cameAt - before.cameAt : Number.POSITIVE_INFINITY;
      const isMoving = at < movesUntil;
      const isSameWish = gap < HAMMERING || (isMoving && isIgnored);
      const since = (isSameWish ? before?.since : before?.at) ?? at;
      touch = { ...spot, at, cameAt, gap, since, isMoving, isOver: false };
      shift = 0;
    },
    /** A finger leaves. On an iPhone nothing else tells of one that has scrolled. */
    left(press: Press): void {
      if (touch && !touch.isOver && !isNear(touch, spotOf(press))) touch = undefined;
    },
    /** The next one has seen what is there: this one scrolls, or a link has opened a page. */
    forget(): void {
      touch = undefined;
    },
    pageChanged,
    /** A dialog has come, which may begin so much higher than the page, or gone again. */
    dialogChanged(height: number): void {
      pageChanged();
      shift = height;
    },
    /** A page begins to slide in or out. */
    pageMoves(): void {
      movesUntil = now() + LONGEST_MOVE;
    },
    /** It lies still only now. */
    pageStopped(): void {
      movesUntil = now();
      // Whoever has pressed something on it has seen it.
      const at = isIgnored ? now() : change.at;
      change = { at, until: Math.max(change.until, now() + HAMMERING) };
    },
    /**
     * Whether a press does anything. `shownAt`: when its button came up; `pause`: how long a finger
     * may take to see that.
     */
    counts(shownAt: number, pause = PAUSE): boolean {
      // A switch, a screen reader and a key press without a finger
      if (!touch || touch.isOver) return true;
      touch.isOver = true;
      const { at, gap, since, isMoving } = touch;
      const seenFrom = isMoving ? Number.POSITIVE_INFINITY : change.until;
      const isUnseen = (time: number, until: number) =>
        since < time && time <= at && (at < until || gap < until - time);
      isIgnored = isUnseen(change.at, seenFrom) || isUnseen(shownAt, shownAt + pause);
      return !isIgnored;
    },
  };
}

/** One for all pages, since each uncovers others. */
export const secondPress = createSecondPress();
