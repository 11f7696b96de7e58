/** A second touch of the same card says its word once. */
const WORD_PAUSE = 1000;
/** What appears under a finger that still trembles was not meant. */
export const TURN_PAUSE = 350;

/** Of a clock that nobody sets: a board must not fall silent until the phone's own has caught up. */
export const pressTime = () => performance.now();

/** Decides which touches of the cards count. Links always do. */
export function createPressGuard(now = pressTime) {
  const words = new Map<string, number>();
  let turned = { place: -1, at: Number.NEGATIVE_INFINITY };
  /** Where a finger still lies that has opened a folder by staying there. */
  let heldPlace: number | undefined;
  return {
    /** A finger comes down. */
    touch(): void {
      heldPlace = undefined;
    },
    /** Something else lies under the finger at this place from now on; -1: anywhere. */
    turn(place: number, isHeld = false): void {
      turned = { place, at: now() };
      heldPlace = isHeld ? place : undefined;
    },
    accepts(page: string, place: number): boolean {
      const isLeaving = heldPlace === place;
      heldPlace = undefined;
      if (isLeaving) return false;
      const at = now();
      const isUnderFinger = turned.place === place || turned.place === -1;
      if (isUnderFinger && at - turned.at < TURN_PAUSE) return false;
      const key = `${page}/${place}`;
      if (at - (words.get(key) ?? Number.NEGATIVE_INFINITY) < WORD_PAUSE) return false;
      words.set(key, at);
      return true;
    },
  };
}
