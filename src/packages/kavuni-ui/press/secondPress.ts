import type { GestureResponderEvent, NativeTouchEvent } from 'react-native';

/** So long after a page has changed a press may still mean what was there before. */
const PAUSE = 700;
/** So long a page may slide in. Not each one tells when it lies still. */
const LONGEST_MOVE = 1000;
/** Touches that follow each other faster than this are one and the same wish. */
const HAMMERING = 350;
/** A phone that is busy tells late of a finger, but never so late. */
const LATEST = 10_000;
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

/**
 * When a finger touched the screen: a busy phone tells late of it. React Native counts touches as it
 * does `performance.now`, since the phone's start; one that counts from elsewhere is taken as it comes.
 */
export function fingerTime(press: Press | undefined, toldAt: number): number {
  const at = press?.nativeEvent.timestamp ?? toldAt;
  return at < toldAt && toldAt - at < LATEST ? at : toldAt;
}

/**
 * Tells since when what is drawn just now may be seen: not before all of the page is ready, which
 * takes a slow phone long.
 */
export function tellReady(tell: (at: number) => void, now = () => performance.now()): void {
  tell(now());
  queueMicrotask(() => tell(now()));
}

interface Touch {
  x: number;
  y: number;
  /** When the finger came down. */
  at: number;
  /** When the phone told of that, and of its leaving. */
  toldAt: number;
  leftAt: number;
  /** Since the touch before at this place. */
  gap: number;
  /** When the first one came of those that are one and the same wish. */
  firstAt: number;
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
    const own = { at: now(), until: Number.POSITIVE_INFINITY };
    change = own;
    tellReady((at) => {
      own.until = at + PAUSE;
    }, now);
  }
  const isNear = (touch: Touch, { x, y }: { x: number; y: number }, shift = 0) =>
    Math.hypot(x - touch.x, y - touch.y - shift) < FINGERTIP;
  return {
    /** A finger comes down, wherever that is. */
    touched(press: Press): void {
      const spot = spotOf(press);
      const toldAt = now();
      const at = fingerTime(press, toldAt);
      const before =
        touch && (isNear(touch, spot) || isNear(touch, spot, shift)) ? touch : undefined;
      const gap = before ? at - before.at : Number.POSITIVE_INFINITY;
      const isMoving = at < movesUntil;
      const isSameWish = gap < HAMMERING || (isMoving && isIgnored);
      const firstAt = (isSameWish ? before?.firstAt : undefined) ?? at;
      const since = (isSameWish ? before?.since : before?.at) ?? at;
      // Of a finger on what goes meanwhile, nobody tells that it leaves
      const leftAt = toldAt + LATEST;
      touch = { ...spot, at, toldAt, leftAt, gap, firstAt, since, isMoving, isOver: false };
      shift = 0;
    },
    /** A finger leaves. On an iPhone nothing else tells of one that has scrolled. */
    left(press: Press): void {
      if (!touch || touch.isOver) return;
      if (isNear(touch, spotOf(press))) touch.leftAt = now();
      else touch = undefined;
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
      if (!touch || touch.isOver || touch.leftAt < Math.max(shownAt, now() - PAUSE)) return true;
      touch.isOver = true;
      const { toldAt, gap, firstAt, since, isMoving } = touch;
      const seenFrom = isMoving ? Number.POSITIVE_INFINITY : change.until;
      const isUnseen = (time: number, until: number) => since < time && firstAt < until;
      // A finger beside the last one may still mean what the page had before, such as its tabs
      const isOnNew = gap < Number.POSITIVE_INFINITY && change.at <= toldAt;
      isIgnored = (isOnNew && isUnseen(change.at, seenFrom)) || isUnseen(shownAt, shownAt + pause);
      return !isIgnored;
    },
  };
}

/** One for all pages, since each uncovers others. */
export const secondPress = createSecondPress();
