/** A second touch of the same card says its word once. */
const WORD_PAUSE = 1000;
/** What appears under a finger that still trembles was not meant. */
export const TURN_PAUSE = 350;

/** Of a clock that nobody sets: a board must not fall silent until the phone's own has caught up. */
export const pressTime = () => performance.now();

/** Decides which touches of the cards count. */
export function createPressGuard(now = pressTime) {
  const words = new Map<string, number>();
  let turned = { place: -1, at: Number.NEGATIVE_INFINITY };
  let touchedAt = Number.NEGATIVE_INFINITY;
  /** Where a finger still lies that has opened a folder by staying there. */
  let heldPlace: number | undefined;

  /** A finger goes up. Only then can it tremble on what it has opened. */
  function leave(): void {
    if (heldPlace !== undefined) turned = { place: heldPlace, at: now() };
    heldPlace = undefined;
  }
  /** Whether the finger meant what lies at this place now. */
  function isMeant(place: number): boolean {
    const isLeaving = heldPlace === place;
    leave();
    if (isLeaving) return false;
    // What it saw when it came down, however long it then rests there
    const at = touchedAt > turned.at ? touchedAt : now();
    // A switch presses without a touch: the next press may be its own
    touchedAt = Number.NEGATIVE_INFINITY;
    const isUnderFinger = turned.place === place || turned.place === -1;
    return !isUnderFinger || at - turned.at >= TURN_PAUSE;
  }
  return {
    leave,
    isMeant,
    /** A finger comes down. */
    touch(): void {
      heldPlace = undefined;
      touchedAt = now();
    },
    /** Something else lies under the finger at this place from now on; -1: anywhere. */
    turn(place: number, isHeld = false): void {
      turned = { place, at: now() };
      heldPlace = isHeld ? place : undefined;
    },
    /** Says a word once, however often it is touched. */
    accepts(page: string, place: number): boolean {
      if (!isMeant(place)) return false;
      const at = now();
      const key = `${page}/${place}`;
      if (at - (words.get(key) ?? Number.NEGATIVE_INFINITY) < WORD_PAUSE) return false;
      words.set(key, at);
      return true;
    },
  };
}
