import type { GestureResponderEvent, NativeTouchEvent } from 'react-native';

/** For this long after new content is shown, a press may still be meant for the old content. */
const NOTICE_MS = 700;
/** After this time a transition is considered finished, since some never report their end. */
const MAX_TRANSITION_MS = 1000;
/** Maximum time between the taps of a series: users don't look at the screen in between. */
const REPEATED_TAP_MS = 350;
/** Longest expected delay of a touch event on a busy phone. */
const MAX_EVENT_DELAY_MS = 10_000;
/** Touches closer together than this, in points, were meant for the same button. */
export const SAME_SPOT_DISTANCE = 24;

type Press = Pick<GestureResponderEvent, 'nativeEvent'>;

/** Prefers `screenX` and `screenY`, as reported by iOS: `pageX` is relative to an open sheet. */
function positionOf({ nativeEvent }: Press) {
  const touch = nativeEvent.changedTouches[0] ?? nativeEvent;
  const { pageX, pageY, screenX: x = pageX, screenY: y = pageY } = touch as TouchOnScreen;
  return { x, y };
}
type TouchOnScreen = NativeTouchEvent & { screenX?: number; screenY?: number };

/**
 * Returns when a touch happened, which on a busy phone can be long before its event arrives. Touch
 * timestamps use the clock of `performance.now`; for one from another clock, returns `receivedAt`.
 */
export function touchTime(press: Press | undefined, receivedAt: number): number {
  const at = press?.nativeEvent.timestamp ?? receivedAt;
  return at < receivedAt && receivedAt - at < MAX_EVENT_DELAY_MS ? at : receivedAt;
}

/**
 * Reports when new content has appeared: at first the current time, then the time at which React
 * has finished rendering, which can take long on a slow phone.
 */
export function trackShownAt(
  setShownAt: (at: number) => void,
  now = () => performance.now(),
): void {
  setShownAt(now());
  queueMicrotask(() => setShownAt(now()));
}

interface Touch {
  x: number;
  y: number;
  /** When the finger touched the screen. */
  at: number;
  /** When the event of the touch's start arrived. */
  receivedAt: number;
  /** When `touchEnded` was called; until then, a time in the future. */
  endedAt: number;
  /** Time since the previous touch if that was at the same spot, otherwise infinite. */
  gap: number;
  /** Start of the series of taps that this touch belongs to. */
  firstAt: number;
  /** Time of the last touch before the series if that was at the same spot, otherwise `firstAt`. */
  lastSeenAt: number;
  isInTransition: boolean;
  /** Whether `acceptPress` has been called for this touch. */
  isHandled: boolean;
}

/**
 * Ignores presses that were meant for previous content. People, and children most of all, often
 * press twice, and the second press hits whatever the first one has opened at the same spot. Also
 * ignores presses that began before their button appeared, at any spot. Scrolling is never
 * prevented.
 */
export function createSecondPressGuard(now = () => performance.now()) {
  let touch: Touch | undefined;
  /** Points by which a dialog may have shifted `y` coordinates since the last touch. */
  let shift = 0;
  /** When the content last changed, and until when users may not have noticed that. */
  let change = { at: Number.NEGATIVE_INFINITY, until: Number.NEGATIVE_INFINITY };
  /** Whether the last press was ignored. */
  let wasIgnored = false;
  let transitionEndsAt = Number.NEGATIVE_INFINITY;
  /** Called when a press may hit other content than before. */
  function pageChanged(): void {
    const newChange = { at: now(), until: Number.POSITIVE_INFINITY };
    change = newChange;
    trackShownAt((at) => {
      newChange.until = at + NOTICE_MS;
    }, now);
  }
  const isNear = (touch: Touch, { x, y }: { x: number; y: number }, shift = 0) =>
    Math.hypot(x - touch.x, y - touch.y - shift) < SAME_SPOT_DISTANCE;
  return {
    /** Called for every touch on the screen, not only for those on buttons. */
    touchStarted(press: Press): void {
      const position = positionOf(press);
      const receivedAt = now();
      const at = touchTime(press, receivedAt);
      const previousTouch =
        touch && (isNear(touch, position) || isNear(touch, position, shift)) ? touch : undefined;
      const gap = previousTouch ? at - previousTouch.at : Number.POSITIVE_INFINITY;
      const isInTransition = at < transitionEndsAt;
      const isSameSeries = gap < REPEATED_TAP_MS || (isInTransition && wasIgnored);
      const firstAt = (isSameSeries ? previousTouch?.firstAt : undefined) ?? at;
      const lastSeenAt = (isSameSeries ? previousTouch?.lastSeenAt : previousTouch?.at) ?? at;
      // If the touched view unmounts before the touch ends, `touchEnded` is never called
      const endedAt = receivedAt + MAX_EVENT_DELAY_MS;
      touch = {
        ...position,
        at,
        receivedAt,
        endedAt,
        gap,
        firstAt,
        lastSeenAt,
        isInTransition,
        isHandled: false,
      };
      shift = 0;
    },
    /** Clears a touch that has moved, since it has scrolled: iOS doesn't cancel such touches. */
    touchEnded(press: Press): void {
      if (!touch || touch.isHandled) return;
      if (isNear(touch, positionOf(press))) touch.endedAt = now();
      else touch = undefined;
    },
    /**
     * Called when a touch is cancelled, as by scrolling on Android, and when a link opens the app.
     * The next touch then doesn't count as a second press.
     */
    clearTouch(): void {
      touch = undefined;
    },
    pageChanged,
    /** A dialog opened or closed. On Android, `y` may shift by `height`, that of the status bar. */
    dialogChanged(height: number): void {
      pageChanged();
      shift = height;
    },
    transitionStarted(): void {
      transitionEndsAt = now() + MAX_TRANSITION_MS;
    },
    transitionEnded(): void {
      transitionEndsAt = now();
      // After an accepted press, `change.at` stays the time when the page changed. With the end of
      // the transition instead, further presses of the same button would be ignored.
      const at = wasIgnored ? now() : change.at;
      change = { at, until: Math.max(change.until, now() + REPEATED_TAP_MS) };
    },
    /**
     * Returns whether a press was meant for its button. `shownAt`: when the button appeared;
     * `noticeMs`: how long users may take to notice that.
     */
    acceptPress(shownAt: number, noticeMs = NOTICE_MS): boolean {
      // Keyboards, switch devices and screen readers press without a touch
      if (!touch || touch.isHandled || touch.endedAt < Math.max(shownAt, now() - NOTICE_MS))
        return true;
      touch.isHandled = true;
      const { receivedAt, gap, firstAt, lastSeenAt, isInTransition } = touch;
      const noticedAt = isInTransition ? Number.POSITIVE_INFINITY : change.until;
      const isUnnoticed = (changedAt: number, until: number) =>
        lastSeenAt < changedAt && firstAt < until;
      // A press at another spot may be meant for something that has not changed, such as a tab.
      const isOnNewContent = gap < Number.POSITIVE_INFINITY && change.at <= receivedAt;
      wasIgnored =
        (isOnNewContent && isUnnoticed(change.at, noticedAt)) ||
        isUnnoticed(shownAt, shownAt + noticeMs);
      return !wasIgnored;
    },
  };
}

/** Shared by all screens, since a press on one can open another. */
export const secondPressGuard = createSecondPressGuard();
