import { openGameSettings } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { event, logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { type GameEndReport, onRunnerEvent } from '#sdk/native/events.ts';
import { host } from '#sdk/native/host.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { cachedStreakData } from '#sdk/storage/index.ts';
import { setIsInGame } from './actions.ts';
import { learningPathData } from './path/learningPathData.ts';
import { earnStars } from './stars.ts';

const logger = createLogger('games.events');

/** The runner still writes the level when it tells the end. */
const PATH_DELAY = 500;
const PATH_CHANGED = 2;

function refreshPath(): void {
  // Nobody can choose another child while a game is open.
  const { child } = store.getState().common;
  if (!child) return;
  learningPathData(child.id)
    .refresh(true)
    .catch((error) => logger.warn('the learning path was not refreshed', error));
  if (IS_ANDROID) host().push_lp_event(PATH_CHANGED, false);
}

/** Adds to the day's total and gives it. */
function addPlayTime(duration: number): number {
  const total = KavuniStreakNotifications.getGamePlayDuration() + duration;
  KavuniStreakNotifications.setGamePlayDuration(total);
  return total;
}

function currentGoal(): { goal: number; streak: number } {
  const { activeGoal, currentStreak } = store.getState().common;
  if (activeGoal) return { goal: activeGoal, streak: currentStreak };
  const status = cachedStreakData();
  const goal = status?.activeTargets[0]?.goal;
  if (!goal) return { goal: 0, streak: currentStreak };
  const today = dayjs().format('YYYY-MM-DD');
  const day = status.history.find(({ date }) => date === today);
  return { goal, streak: day?.streak ?? currentStreak };
}

async function updateReminders(played: number): Promise<void> {
  try {
    const { goal, streak } = currentGoal();
    if (goal > 0)
      await KavuniStreakNotifications.userProgress(
        played,
        goal,
        streak,
        store.getState().common.language,
      );
  } catch (error) {
    logError('gameend-event', error);
  }
}

export function onGameEnd({ updated = [], isQuit, duration = 0 }: GameEndReport): void {
  for (const part of updated) {
    if (part === 'learning_path') setTimeout(refreshPath, PATH_DELAY);
    if (part === 'scene_logo') store.dispatch({ type: 'ConfigSceneImagesRefresh' });
  }
  if (isQuit === true) store.dispatch(setIsInGame(false));
  updateReminders(addPlayTime(duration));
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
