const RealDate = Date;
let ahead = 0;

class MovedDate extends RealDate {
  constructor(...parts: unknown[]) {
    // A date without parts is the present; all others are as they say.
    super(...((parts.length ? parts : [RealDate.now() + ahead]) as []));
  }
  static override now() {
    return RealDate.now() + ahead;
  }
}

/** How far the pretend world's clock is ahead of the real one, in ms. */
export const clockAhead = (): number => ahead;

/** Moves the clock of this process or page; the services and the app must both be moved. */
export function moveClock(ms: number): void {
  ahead = ms;
  globalThis.Date = ms ? (MovedDate as DateConstructor) : RealDate;
}
