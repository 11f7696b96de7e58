import { AppState } from 'react-native';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { getGoalStatus } from '#progress/goalStatus.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { goalAndStreakOf } from '#progress/streak.ts';
import { logError } from '#sdk/analytics/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';

const logger = createLogger('bootstrap.reminders');

const todayKey = (childId: string) => `${childId} ${dayjs().format('YYYY-MM-DD')}`;
/** Child and day of the last request for the goal: one request a day is enough. */
let lastRequestKey = '';
const LANGUAGE_DELAY_MS = 10_000;

/**
 * Requests the child's goal, streak and play time, which may have changed on another device, and
 * updates the reminders. `AnalyticsPage` does the same, but a parent may never open it.
 */
async function refreshGoal(childId: string): Promise<void> {
  const key = todayKey(childId);
  if (lastRequestKey === key && goalAndStreakOf(childId).goal) return;
  lastRequestKey = key;
  try {
    const { data } = await getGoalStatus(childId);
    const { child, language } = store.getState().common;
    if (child?.id !== childId || key !== todayKey(childId)) return;
    const { goal, streak } = goalAndStreakOf(childId);
    const playedSeconds = data.at(-1)?.value;
    KavuniStreakNotifications.reinitNotifications(childId, language, goal, streak, playedSeconds);
  } catch (error) {
    lastRequestKey = '';
    logger.info('failed to load the goal for the reminders:', error);
  }
}

async function updateReminders(): Promise<void> {
  const { child, children, language } = store.getState().common;
  if (!child) return;
  const isOnlyChild = children?.filter(({ active }) => active).length === 1;
  const hasLeftAccount = watchAccount();
  try {
    // With several children, only update existing reminders. The first ones are scheduled
    // elsewhere, for example when a parent opens `AnalyticsPage`.
    if (!isOnlyChild && !(await KavuniStreakNotifications.hasReminders())) return;
    if (hasLeftAccount()) return;
    await KavuniStreakNotifications.setup(language);
  } catch (error) {
    logError('bootstrap.account.streak.notifications', error);
  }
  // Scheduling the reminders takes a while. If the parent has signed out meanwhile, don't request
  // the goal: it would be stored on the device after the sign-out.
  if (!hasLeftAccount()) await refreshGoal(child.id);
}

let hasListeners = false;

/**
 * Updates the reminders now, after a change of language, and whenever the app returns to the
 * foreground: it may stay open for weeks.
 */
export function keepRemindersUpdated(): void {
  if (deviceinfo.edition === 'school') return;
  updateReminders();
  if (hasListeners) return;
  hasListeners = true;
  AppState.addEventListener('change', (state) => {
    if (state === 'active') updateReminders();
  });
  // The update above is too early for a language chosen on another device: the app loads it only
  // after returning to the foreground.
  let { language } = store.getState().common;
  let updateTimer: ReturnType<typeof setTimeout> | undefined;
  store.subscribe(() => {
    if (store.getState().common.language === language) return;
    language = store.getState().common.language;
    lastRequestKey = '';
    clearTimeout(updateTimer);
    // A sign-in may also change the language, and its first page has priority.
    updateTimer = setTimeout(updateReminders, LANGUAGE_DELAY_MS);
  });
}
