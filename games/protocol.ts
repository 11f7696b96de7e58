/**
 * Messages between a game and the runner that shows it, sent by `postMessage`. A game runs in a
 * sandboxed frame, so it can only use these messages and the files of its package.
 */
export type ToGame =
  /** Sent once, in response to `ready`. */
  | ({ type: 'start' } & GameStart)
  /** The runner shows an overlay on the game, or the app is in the background. */
  | { type: 'pause' }
  | { type: 'resume' }
  /** The text of the `speak` message with this id has ended, was interrupted or can't be spoken. */
  | { type: 'spoken'; id: number }
  /** A camera image, about ten times a second. Call `close()` on it after drawing it. */
  | { type: 'picture'; image: ImageBitmap };

export interface GameStart {
  /** 'en', 'tr', 'fr', 'de' or 'es'. */
  language: string;
  /** Values by setting id: the manifest's defaults, the parent's settings and those of this launch. */
  settings: Record<string, unknown>;
  /** Data of the game's last `save` message for this child; empty if there was none. */
  localState: string;
  child: { firstName: string; sound: boolean };
  /** The level, if the game was started from the learning path. */
  level?: number;
}

export type FromGame =
  | { type: 'ready' }
  | { type: 'speak'; id: number; text: string; language: string }
  /** Number of stars that the child has won since the last such message. */
  | { type: 'stars'; stars: number }
  /**
   * Whether the child was right. `item` names what was practised; without it, reports ignore this.
   */
  | { type: 'answer'; item?: string; isRight: boolean }
  /** State that the game gets back as `localState` at its next start. */
  | { type: 'save'; data: string }
  /** A drawing for the child's gallery: a PNG as a data URL. */
  | { type: 'drawing'; image: string }
  /** Requests camera images. Only the camera game of the "corvanta" edition gets them. */
  | { type: 'camera' }
  /** Opens the communication boards. */
  | { type: 'boards' }
  /** The game is over. The runner shows the stars, and the next game if there is one. */
  | { type: 'end' };
