import { openGameSettings } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { expireCachedReports } from '#progress/byName.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { goalAndStreakOf } from '#progress/streak.ts';
import { event, logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { type GameEndReport, onRunnerEvent } from '#sdk/native/events.ts';
import { host } from '#sdk/native/host.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { setIsInGame } from './actions.ts';
import { earnStars } from './outbox.ts';
import { learningPathData } from './path/learningPathData.ts';

const logger = createLogger('games.events');

/** A game may take this long to cover the app. Until then, the app can still be touched. */
const MAX_OPENING_MS = 15_000;
/** The game runner may still be writing the level's result when it reports the end of a game. */
const PATH_REFRESH_DELAY_MS = 500;
const PATH_CHANGED_EVENT = 2;

let gameOpenedAt = 0;
let wasEndMissed = false;

export function enterGame(): void {
  gameOpenedAt = Date.now();
  wasEndMissed = false;
  store.dispatch(setIsInGame(true));
}

/**
 * Called when the app is touched. An open game covers the app, so a touch means that the game has closed,
 * even if the game runner has not reported it. Returns whether the last game's end was noticed this way.
 */
export function detectMissedGameEnd(): boolean {
  const isOpening = Math.abs(Date.now() - gameOpenedAt) < MAX_OPENING_MS;
  if (store.getState().games.isInGame && !isOpening) {
    wasEndMissed = true;
    store.dispatch(setIsInGame(false));
  }
  return wasEndMissed;
}

function refreshPath(): void {
  // Usually the child who played. If that child was removed during the game, another one is selected by now.
  const { child } = store.getState().common;
  if (!child) return;
  learningPathData(child.id)
    .refresh(true)
    .catch((error) => logger.warn('failed to refresh the learning path:', error));
  if (IS_ANDROID) host().push_lp_event(PATH_CHANGED_EVENT, false);
}

/** Adds `duration` seconds to today's play time. Updates the reminders if there is a daily goal. */
async function addPlayTime({ id }: Child, duration: number, language: string): Promise<void> {
  const playedSeconds = KavuniStreakNotifications.getGamePlayDuration(id) + duration;
  KavuniStreakNotifications.setGamePlayDuration(id, playedSeconds);
  try {
    const { goal, streak } = goalAndStreakOf(id);
    if (goal > 0)
      await KavuniStreakNotifications.userProgress(playedSeconds, goal, streak, language);
  } catch (error) {
    logError('gameend-event', error);
  }
}

export function onGameEnd({ updated, isQuit, duration }: GameEndReport): void {
  expireCachedReports();
  for (const part of updated ?? []) {
    if (part === 'learning_path') setTimeout(refreshPath, PATH_REFRESH_DELAY_MS);
    if (part === 'scene_logo') store.dispatch({ type: 'ConfigSceneImagesRefresh' });
  }
  if (isQuit === true) store.dispatch(setIsInGame(false));
  // This is the child who played: no other can be selected while a game is open.
  const { child, language } = store.getState().common;
  if (child) addPlayTime(child, duration ?? 0, language);
}

/** Call this once, or stars count twice. */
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
