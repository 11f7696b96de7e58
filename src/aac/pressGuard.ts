/** A second touch of the same card says its word once. */
const WORD_PAUSE = 1000;
/** What appears under a finger that still trembles was not meant. */
export const TURN_PAUSE = 350;

/** Decides which touches of the cards count. Links always do. */
export function createPressGuard(now: () => number = Date.now) {
  const words = new Map<string, number>();
  let turned = { place: -1, at: 0 };
  return {
    /** Something else lies under the finger at this place from now on; -1: anywhere. */
    turn(place: number): void {
      turned = { place, at: now() };
    },
    accepts(page: string, place: number): boolean {
      const at = now();
      const isUnderFinger = turned.place === place || turned.place === -1;
      if (isUnderFinger && at - turned.at < TURN_PAUSE) return false;
      const key = `${page}/${place}`;
      if (at - (words.get(key) ?? 0) < WORD_PAUSE) return false;
      words.set(key, at);
      return true;
    },
  };
}
