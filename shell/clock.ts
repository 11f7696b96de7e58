const RealDate = Date;
let aheadMs = 0;

class ShiftedDate extends RealDate {
  constructor(...parts: unknown[]) {
    super(...((parts.length ? parts : [RealDate.now() + aheadMs]) as []));
  }
  static override now() {
    return RealDate.now() + aheadMs;
  }
}

/** How far the clock is ahead of the real one, in ms. */
export const clockAhead = (): number => aheadMs;

/**
 * Sets how far the clock is ahead of the real one, in ms. Affects only the current process or page: call it
 * in Node for the services, in the page for the app.
 */
export function moveClock(ms: number): void {
  aheadMs = ms;
  globalThis.Date = ms ? (ShiftedDate as DateConstructor) : RealDate;
}
