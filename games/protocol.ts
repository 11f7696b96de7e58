/**
 * What a game and the runner around it say to each other, by `postMessage`.
 * A game lives in a fenced frame: it has its package's files and these messages, nothing else.
 */
export type ToGame =
  /** Once, after the game has said that it is ready. */
  | ({ type: 'start' } & GameStart)
  /** The runner's own layer lies over the game, or the app was left. */
  | { type: 'pause' }
  | { type: 'resume' }
  /** What the game asked to be spoken has been said, or could not be. */
  | { type: 'spoken'; id: number }
  /** What the camera sees, some ten times a second. Draw it, then `close()` it. */
  | { type: 'picture'; image: ImageBitmap };

export interface GameStart {
  /** The language of play: 'en', 'tr', 'fr', 'de' or 'es'. */
  language: string;
  /** Defaults of the manifest, the parent's settings and those of this launch, by option id. */
  settings: Record<string, unknown>;
  /** What the game saved for this child the last time; empty at first. */
  localState: string;
  child: { firstName: string; sound: boolean };
  /** On the learning path: the level that is played. */
  level?: number;
}

export type FromGame =
  | { type: 'ready' }
  | { type: 'speak'; id: number; text: string; language: string }
  /** Stars won just now. */
  | { type: 'stars'; stars: number }
  /** How the child did with one of the game's materials, or with a step without a name. */
  | { type: 'answer'; item?: string; isRight: boolean }
  /** The game's own state, for its next start. */
  | { type: 'save'; data: string }
  /** A drawing for the child's gallery: a PNG as data URL. */
  | { type: 'drawing'; image: string }
  /** Lets the child see itself; only the partner's camera game gets pictures. */
  | { type: 'camera' }
  /** Opens the communication boards. */
  | { type: 'boards' }
  /** The round is over: the runner goes on with the next game or level, or leads back. */
  | { type: 'end' };
