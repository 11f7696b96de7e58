import type { PathEvent } from '#sdk/native/host.ts';

/** What the view of the learning path has told since the script asked last. */
const told: PathEvent[] = [];

/** The child has picked a level. */
export const tellLevelPicked = (level: number, gameId: string): void => {
  told.push([1, level, gameId]);
};

export const pathEvents = {
  pull_lp_events: () => told.splice(0),
  // The view here is drawn from the script's own state, which tells it of every change.
  push_lp_event() {},
};
