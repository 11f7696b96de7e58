import { AppState } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { getGoalStatus } from '#progress/goalStatus.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { goalOf } from '#progress/streak.ts';
import { logError } from '#sdk/analytics/index.ts';
import { watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('bootstrap.reminders');

const today = (childId: string) => `${childId} ${dayjs().format('YYYY-MM-DD')}`;
/** For whom and when they were last asked for: once a day is enough. */
let learnt = '';
const LANGUAGE_DELAY = 10_000;

/**
 * The reminders go by the child's goal, which may have been chosen elsewhere, by the streak until
 * yesterday and by today's play. The summary asks for them too, but a parent may never open it.
 */
async function learnGoal(childId: string): Promise<void> {
  const day = today(childId);
  if (learnt === day && goalOf(childId).goal) return;
  learnt = day;
  try {
    const { data } = await getGoalStatus(childId);
    const { child, language } = store.getState().common;
    if (child?.id !== childId || day !== today(childId)) return;
    const { goal, streak } = goalOf(childId);
    const played = data.at(-1)?.value;
    KavuniStreakNotifications.reinitNotifications(childId, language, goal, streak, played);
  } catch (error) {
    learnt = '';
    logger.info('the goal is not known yet', error);
  }
}

async function renew(): Promise<void> {
  const { child, children, language } = store.getState().common;
  if (!child) return;
  const isOnly = children?.filter(({ active }) => active).length === 1;
  const hasLeft = watchAccount();
  try {
    // A family with several children has some once a parent has looked at the summary.
    if (!isOnly && !(await KavuniStreakNotifications.hasReminders())) return;
    if (hasLeft()) return;
    await KavuniStreakNotifications.setup(language);
  } catch (error) {
    logError('bootstrap.account.streak.notifications', error);
  }
  // Three months take a while to plan: after a sign-out the answer would stay on the device.
  if (!hasLeft()) await learnGoal(child.id);
}

let isKept = false;

/** Brings the reminders up to date, now and whenever the app comes to the front: it may stay open for weeks. */
export function keepReminders(): void {
  if (Edition.select({ school: true })) return;
  renew();
  if (isKept) return;
  isKept = true;
  AppState.addEventListener('change', (state) => {
    if (state === 'active') renew();
  });
  // Also another device's change, which becomes known only after the app has come to the front.
  let { language } = store.getState().common;
  let renewal: ReturnType<typeof setTimeout> | undefined;
  store.subscribe(() => {
    if (store.getState().common.language === language) return;
    language = store.getState().common.language;
    learnt = '';
    clearTimeout(renewal);
    // A sign-in may bring another language too, and its first page comes first.
    renewal = setTimeout(renew, LANGUAGE_DELAY);
  });
}
