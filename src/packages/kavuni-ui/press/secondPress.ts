import type { GestureResponderEvent, NativeTouchEvent } from 'react-native';

/** For this long after new content is shown, a press may still be meant for the old content. */
const NOTICE_MS = 700;
/** Transitions are considered finished after this time, since some never report their end. */
const MAX_TRANSITION_MS = 1000;
/** Taps that follow each other faster than this form a series: users don't look again in between. */
const REPEATED_TAP_MS = 350;
/** A busy phone delivers touch events late, but never later than this. */
const MAX_EVENT_DELAY_MS = 10_000;
/** Touches closer together than this, in points, were meant for the same button. */
export const FINGERTIP = 24;

type Press = Pick<GestureResponderEvent, 'nativeEvent'>;

/** Prefers screen coordinates, which iOS reports: `pageX` and `pageY` are relative to an open sheet. */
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
 * Reports since when new content can be seen: calls back now, and again when the current rendering has
 * finished, which takes long on a slow phone.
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
  /** When the event of its end arrived; until then, the latest possible time. */
  endedAt: number;
  /** Time since the previous touch if that was at the same spot, otherwise infinite. */
  gap: number;
  /** Start of the series of taps that this touch belongs to. */
  firstAt: number;
  /** Time of the touch before the series if that was at this spot, otherwise `firstAt`. */
  lastSeenAt: number;
  /** Whether a transition was running. */
  isInTransition: boolean;
  /** Whether `acceptPress` has been called for this touch. */
  isHandled: boolean;
}

/**
 * Ignores presses that were meant for previous content. People, and children most of all, often press
 * twice, and the second press hits whatever the first one has opened at the same spot. Also ignores
 * presses that began before their button appeared, at any spot. Scrolling is never prevented.
 */
export function createSecondPressGuard(now = () => performance.now()) {
  let touch: Touch | undefined;
  /** Points by which a dialog may have shifted `y` coordinates since the last touch. */
  let shift = 0;
  /** When the content last changed, and until when users may not have noticed. */
  let change = { at: Number.NEGATIVE_INFINITY, until: Number.NEGATIVE_INFINITY };
  /** Whether the last press was ignored. */
  let isIgnored = false;
  let transitionEndsAt = Number.NEGATIVE_INFINITY;
  /** Called when a press may hit other content than before. */
  function pageChanged(): void {
    const own = { at: now(), until: Number.POSITIVE_INFINITY };
    change = own;
    trackShownAt((at) => {
      own.until = at + NOTICE_MS;
    }, now);
  }
  const isNear = (touch: Touch, { x, y }: { x: number; y: number }, shift = 0) =>
    Math.hypot(x - touch.x, y - touch.y - shift) < FINGERTIP;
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
      const isSameSeries = gap < REPEATED_TAP_MS || (isInTransition && isIgnored);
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
    /** Notes the end of a touch, or clears one that has moved: on iOS, nothing else reports scrolling. */
    touchEnded(press: Press): void {
      if (!touch || touch.isHandled) return;
      if (isNear(touch, positionOf(press))) touch.endedAt = now();
      else touch = undefined;
    },
    /**
     * Called when a touch is cancelled, as by scrolling on Android, or a link is opened: the next touch is
     * no second press.
     */
    clearTouch(): void {
      touch = undefined;
    },
    pageChanged,
    /** A dialog opened or closed. On Android this can shift `y` coordinates by `height`, the status bar. */
    dialogChanged(height: number): void {
      pageChanged();
      shift = height;
    },
    transitionStarted(): void {
      transitionEndsAt = now() + MAX_TRANSITION_MS;
    },
    transitionEnded(): void {
      transitionEndsAt = now();
      // After an accepted press on the new screen, keep the time of the change: the user has seen it
      const at = isIgnored ? now() : change.at;
      change = { at, until: Math.max(change.until, now() + REPEATED_TAP_MS) };
    },
    /**
     * Returns whether a press was meant for its button. `shownAt`: when the button appeared; `noticeMs`:
     * how long users may take to notice that.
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
      isIgnored =
        (isOnNewContent && isUnnoticed(change.at, noticedAt)) ||
        isUnnoticed(shownAt, shownAt + noticeMs);
      return !isIgnored;
    },
  };
}

/** Shared by all screens, since a press on one can open another. */
export const secondPressGuard = createSecondPressGuard();
