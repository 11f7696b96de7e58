import { openGameSettings } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { noteEndOfPlay } from '#progress/byName.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { goalOf } from '#progress/streak.ts';
import { event, logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { type GameEndReport, onRunnerEvent } from '#sdk/native/events.ts';
import { host } from '#sdk/native/host.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { setIsInGame } from './actions.ts';
import { earnStars } from './outbox.ts';
import { learningPathData } from './path/learningPathData.ts';

const logger = createLogger('games.events');

/** What a game takes at most to cover the app. */
const COVERING = 15_000;
/** The runner still writes the level when it tells the end. */
const PATH_DELAY = 500;
const PATH_CHANGED = 2;

let openedAt = 0;
let wasEndMissed = false;

export function enterGame(): void {
  openedAt = Date.now();
  wasEndMissed = false;
  store.dispatch(setIsInGame(true));
}

/**
 * Nobody reaches the app below a game: whoever touches it has left, whatever the runner has told. Gives
 * whether nothing else has told the end of the last game.
 */
export function noteTouch(): boolean {
  const isCovered = Math.abs(Date.now() - openedAt) < COVERING;
  if (store.getState().games.isInGame && !isCovered) {
    wasEndMissed = true;
    store.dispatch(setIsInGame(false));
  }
  return wasEndMissed;
}

function refreshPath(): void {
  // Nobody can choose another child while a game is open.
  const { child } = store.getState().common;
  if (!child) return;
  learningPathData(child.id)
    .refresh(true)
    .catch((error) => logger.warn('the learning path was not refreshed', error));
  if (IS_ANDROID) host().push_lp_event(PATH_CHANGED, false);
}

/** Adds to the child's day, and lets the reminders know how far it has come. */
async function countPlay({ id }: Child, duration: number, language: string): Promise<void> {
  const played = KavuniStreakNotifications.getGamePlayDuration(id) + duration;
  KavuniStreakNotifications.setGamePlayDuration(id, played);
  try {
    const { goal, streak } = goalOf(id);
    if (goal > 0) await KavuniStreakNotifications.userProgress(played, goal, streak, language);
  } catch (error) {
    logError('gameend-event', error);
  }
}

export function onGameEnd({ updated, isQuit, duration }: GameEndReport): void {
  noteEndOfPlay();
  for (const part of updated ?? []) {
    if (part === 'learning_path') setTimeout(refreshPath, PATH_DELAY);
    if (part === 'scene_logo') store.dispatch({ type: 'ConfigSceneImagesRefresh' });
  }
  if (isQuit === true) store.dispatch(setIsInGame(false));
  // Nobody can choose another child while a game is open.
  const { child, language } = store.getState().common;
  if (child) countPlay(child, duration ?? 0, language);
}

/** Listens for earned stars and for games that ask for their settings. Call it once. */
export function registerStarEvents(): void {
  onRunnerEvent('StarsEarned', ({ stars }) => {
    logger.log('starsEarned', { stars });
    earnStars(stars);
  });
  onRunnerEvent('OpenGameSettings', ({ game }) => {
    event('child:game:settings:open', { ref: 'pause-screen' });
    store.dispatch(openGameSettings(game));
  });
}
