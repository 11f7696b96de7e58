export interface GameEndEvent {
  /** "learning_path" and "scene_logo" when the game changed them. */
  updated?: string[];
  isQuit?: boolean;
  /** Seconds. */
  duration?: number;
}

export function onGameEnd(_event: GameEndEvent): void {}

/** Listens for earned stars and for games that ask for their settings. Call it once. */
export function registerStarEvents(): void {}
