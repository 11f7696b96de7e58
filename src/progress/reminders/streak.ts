import { APP_NAME_I18N_KEY } from '#app/constants/layout.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { t } from '#i18n/lookup.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { timezone } from '#sdk/native/device.ts';
import { modules, type PendingNotification } from '#sdk/native/modules.ts';
import {
  FLOW_CHANNEL,
  isNotificationChannelEnabled,
  NOTIFICATION_CATEGORY_STREAK,
} from '#sdk/native/notifications.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { getItem, ReminderChannelKey, scanItems, setItem } from '#sdk/storage/index.ts';
import { DEFAULT_GOAL_SECONDS } from '../goalTiers.ts';
import { fillRandomVariant, type NotificationText, type Values, variantsOf } from './texts.ts';

const logger = createLogger('reminders.streak');

const GAME_DAY_KEY = 'game-day';
const PLAY_DURATION_KEY = 'game-play-duration';
/** Earlier versions stored one play time for all children on the device. */
export const oldPlayTimeKeys = [PLAY_DURATION_KEY, GAME_DAY_KEY] as const;
export const playTimeKeys = (childId: string) =>
  [`${PLAY_DURATION_KEY}:${childId}`, `${GAME_DAY_KEY}:${childId}`] as const;
const LANGUAGE_KEY = 'reminder-language';
/** iOS keeps only 64 scheduled notifications of an app and silently drops the others. */
const REMINDER_DAYS = IS_IOS ? 60 : 91;
const REMINDER_HOUR = 18;
const SYNC_DELAY_MS = 5000;
const DATE_FORMAT = 'YYYYMMDD';
const ID_PREFIX = 'streak';

/**
 * The stage of the daily goal and the streak, which decides what a reminder says:
 * - N1: an invitation to play
 * - N2: the minutes left to reach today's goal; N5: the same with a streak to keep
 * - N3: today's goal is reached; N6: the same with a streak of several days
 * - N4: the goal was reached yesterday, and the streak can go on today
 * - N7: the streak is lost
 */
type Stage = 'N1' | 'N2' | 'N3' | 'N4' | 'N5' | 'N6' | 'N7';

type Day = dayjs.Dayjs;

interface Reminder {
  id: string;
  format: string;
  dateRaw?: string;
  date?: Day;
  stage?: Stage;
}

const dayOf = (date: Day | string): Day => (typeof date === 'string' ? dayjs(date) : date);

/** Returns the seconds played today that are stored under these keys. */
export function playedToday([duration, day]: readonly [string, string]): number {
  if (getItem(day) !== dayjs().format(DATE_FORMAT)) return 0;
  return Number.parseInt(getItem(duration) ?? '', 10) || 0;
}

/** Whether the reminder of this day may already have been shown. */
const isDue = (date: Day): boolean => !dayjs().isBefore(date.startOf('day').hour(REMINDER_HOUR));

const toMinutes = (seconds: number) => seconds / 60;

function getMessage(stage: Stage, values: Values = {}): NotificationText {
  const variants = variantsOf('kavuni.streakNotifications', stage);
  return fillRandomVariant(variants, t(APP_NAME_I18N_KEY), values) as NotificationText;
}

/**
 * Returns the notification channel of the reminders, on iOS their category. On Android, invitations to
 * return to the app use the same channel, so that one switch controls both. `chooseChannel` makes an
 * exception for parents who had disabled only the reminders.
 */
export const reminderChannel = (): string =>
  IS_IOS ? NOTIFICATION_CATEGORY_STREAK : getItem(ReminderChannelKey) || FLOW_CHANNEL;

/** Schedules one reminder of the daily goal for each of the coming days. */
class StreakNotifications {
  readonly IDPrefix = ID_PREFIX;
  /** Stages of today and the next two days that have not been sent to the server yet. */
  private scheduled: { day0?: Stage; day1?: Stage; day2?: Stage } = {};
  private scheduledProfileID = '';
  private syncTimer: ReturnType<typeof setTimeout> | undefined;
  private lastTask: Promise<unknown> = Promise.resolve();
  private signOutCount = 0;

  /** Runs changes one after another: in parallel, two could each schedule a reminder for the same day. */
  private enqueue<T>(task: () => Promise<T>): Promise<T> {
    const result = this.lastTask.then(task);
    this.lastTask = result.catch(() => {});
    return result;
  }

  createID = (date: Day, stage: Stage): string =>
    `${ID_PREFIX}-${date.format(DATE_FORMAT)}-${stage}`;

  parseID(id: string): Reminder {
    const [format = '', dateRaw = '', stage, ...extraParts] = id.split('-');
    if (format !== ID_PREFIX || !stage || extraParts.length) return { id, format };
    return { id, format, dateRaw, date: dayOf(dateRaw), stage: stage as Stage };
  }

  /** Returns today and the following days as keys. All values are false: no reminder yet. */
  next90Days(): Map<string, boolean> {
    const today = dayjs();
    return new Map(
      Array.from({ length: REMINDER_DAYS }, (_, days) => [
        today.add(days, 'day').format(DATE_FORMAT),
        false,
      ]),
    );
  }

  createDateTrigger(date: Day): string {
    // A reminder that is replaced during its hour must not be set to a past minute.
    const firstMinute = isDue(date) ? Math.min(dayjs().minute() + 1, 59) : 0;
    const minute = firstMinute + Math.floor(Math.random() * (60 - firstMinute));
    return `calendar|month=${date.month() + 1},day=${date.date()},hour=${REMINDER_HOUR},minute=${minute}`;
  }

  /**
   * After a short delay, sends the stage to the service if the reminder is for today or the next two days.
   */
  scheduleSync(date: Day, stage: Stage): void {
    const days = date.startOf('day').diff(dayjs().startOf('day'), 'day', true);
    const day = Math.round(days);
    // Don't send stages of a family that has signed out to the next one's profile.
    const { profileID } = store.getState().common;
    if (profileID !== this.scheduledProfileID) this.scheduled = {};
    this.scheduledProfileID = profileID;
    if (day === 0 || day === 1 || day === 2) this.scheduled[`day${day}`] = stage;
    clearTimeout(this.syncTimer);
    this.syncTimer = setTimeout(() => this.sync(), SYNC_DELAY_MS);
  }

  private async sync(): Promise<void> {
    const { profile } = store.getState().common;
    if (!profile || profile.id !== this.scheduledProfileID) return;
    const labels: Record<string, string> = {};
    for (const day of [0, 1, 2] as const) {
      const stage = this.scheduled[`day${day}`];
      if (stage) labels[`kavuni_streak_${day}`] = stage;
    }
    this.scheduled = {};
    const zone = timezone();
    if (profile.labels.timezone !== String(zone)) labels.timezone = String(zone);
    const paths = Object.keys(labels).map((label) => `labels.${label}`);
    const update: Partial<Profile> = { id: profile.id, labels };
    if (profile.timezone !== zone) {
      update.timezone = zone;
      paths.push('timezone');
    }
    if (!paths.length) return;
    try {
      await newAccountsApi().updateProfile(update, paths);
    } catch (error) {
      logger.warn('unable to save streak to server', error);
    }
  }

  scheduleMessage(
    when: Day | string,
    stage: Stage,
    language: string,
    values: Values = {
      target: toMinutes(store.getState().common.activeGoal || DEFAULT_GOAL_SECONDS),
    },
  ): Promise<unknown> {
    const date = dayOf(when);
    const { title, body } = getMessage(stage, values);
    this.scheduleSync(date, stage);
    return modules.LocalNotifications.schedule({
      content: {
        title,
        body,
        sound: 'streak.mp3',
        category: reminderChannel(),
        userInfo: { stage, language },
      },
      identifier: this.createID(date, stage),
      trigger: this.createDateTrigger(date),
    });
  }

  /**
   * Called at sign-out. Cancels all scheduled notifications and clears play time and unsent stages, so that
   * the next family gets none of them.
   */
  cleanStreakNotifications(): Promise<void> {
    for (const { key } of scanItems(`${GAME_DAY_KEY}:`, `${GAME_DAY_KEY};`)) setItem(key, '0');
    this.signOutCount++;
    return this.enqueue(async () => {
      clearTimeout(this.syncTimer);
      this.scheduled = {};
      const identifiers = await modules.LocalNotifications.list();
      if (identifiers.length) await modules.LocalNotifications.cancel(identifiers);
    });
  }

  /** Seconds played today. */
  getGamePlayDuration(childId: string): number {
    return playedToday(playTimeKeys(childId));
  }

  setGamePlayDuration(childId: string, seconds: number): void {
    const [duration, day] = playTimeKeys(childId);
    setItem(duration, String(seconds));
    setItem(day, dayjs().format(DATE_FORMAT));
  }

  async hasReminders(): Promise<boolean> {
    const scheduledIds = await modules.LocalNotifications.list();
    return scheduledIds.some((id) => this.parseID(id).format === ID_PREFIX);
  }

  /**
   * Chooses the notification channel of the reminders on Android, once. Earlier versions had a separate
   * channel for them. If the parent has disabled only that channel, it stays in use, so that reminders stay
   * off. Otherwise reminders move to the shared channel.
   */
  private async chooseChannel(scheduledIds: readonly string[]): Promise<void> {
    if (IS_IOS || getItem(ReminderChannelKey)) return;
    // An N1 reminder that exists now was scheduled by an earlier version. Without one the old channel may not
    // exist, and Android may report a missing channel as disabled.
    const isUpdate = scheduledIds.some((id) => this.parseID(id).stage === 'N1');
    const isChannelOn = (channel: string) =>
      isNotificationChannelEnabled(channel).catch(() => true);
    const keepsOldChannel =
      isUpdate &&
      !(await isChannelOn(NOTIFICATION_CATEGORY_STREAK)) &&
      (await isChannelOn(FLOW_CHANNEL));
    // Makes `setup` schedule existing reminders again, in the chosen channel.
    setItem(LANGUAGE_KEY, '');
    setItem(ReminderChannelKey, keepsOldChannel ? NOTIFICATION_CATEGORY_STREAK : FLOW_CHANNEL);
  }

  /**
   * Schedules an invitation to play (stage N1) for each coming day that has no reminder. After a change of
   * language, also replaces the existing reminders by translated ones. Reminders of the stages N2 and N5
   * stay as they are: their texts contain the minutes left, which only `userProgress` calculates.
   */
  setup(language: string): Promise<void> {
    const { signOutCount } = this;
    return this.enqueue(async () => {
      const scheduledIds = await modules.LocalNotifications.list();
      await this.chooseChannel(scheduledIds);
      const isNewLanguage = getItem(LANGUAGE_KEY) !== language;
      const stagesToSchedule = new Map<string, Stage>(
        [...this.next90Days().keys()].map((date) => [date, 'N1']),
      );
      if (isDue(dayjs())) stagesToSchedule.delete(dayjs().format(DATE_FORMAT));
      for (const id of scheduledIds) {
        const { dateRaw = '', stage = 'N1' } = this.parseID(id);
        if (!stagesToSchedule.has(dateRaw)) continue;
        if (isNewLanguage && stage !== 'N2' && stage !== 'N5') stagesToSchedule.set(dateRaw, stage);
        else stagesToSchedule.delete(dateRaw);
      }
      // If the app is killed before all reminders are translated, the next call must start again.
      if (isNewLanguage) setItem(LANGUAGE_KEY, '');
      let isComplete = true;
      // One at a time: scheduling three months at once would block scrolling and taps.
      for (const [date, stage] of stagesToSchedule) {
        if (signOutCount !== this.signOutCount) return;
        await this.scheduleMessage(date, stage, language).catch((error) => {
          isComplete = false;
          logger.info('a reminder was not scheduled', error);
        });
      }
      if (isComplete) setItem(LANGUAGE_KEY, language);
    });
  }

  /** Throws if the day has no reminder. If it has several, cancels all but the last. */
  async findNotificationOfDate(date: Day): Promise<PendingNotification> {
    const foundReminders = await modules.LocalNotifications.scan(
      `${ID_PREFIX}-${date.format(DATE_FORMAT)}`,
      `${ID_PREFIX}-${date.add(1, 'day').format(DATE_FORMAT)}`,
    );
    const reminder = foundReminders.at(-1);
    if (!reminder) throw new Error('not found');
    if (foundReminders.length > 1) {
      const ids = foundReminders.map(({ identifier }) => identifier);
      logger.warn(`there are more than 1 notification: ${ids.join(',')}`);
      await modules.LocalNotifications.cancel(ids.slice(0, -1));
    }
    return reminder;
  }

  private async reminderOf(date: Day): Promise<Reminder | undefined> {
    try {
      return this.parseID((await this.findNotificationOfDate(date)).identifier);
    } catch {
      return undefined;
    }
  }

  private async replace(
    reminder: Reminder | undefined,
    date: Day,
    stage: Stage,
    language: string,
    values: Values,
  ): Promise<unknown> {
    if (reminder) await modules.LocalNotifications.cancel([reminder.id]);
    // Today's reminder has already been shown, and a tap on it may have opened the app. Don't schedule
    // another.
    else if (isDue(date)) return this.scheduleSync(date, stage);
    return this.scheduleMessage(date, stage, language, values);
  }

  /** Called when the goal is met. Schedules reminders about the streak for the next two days. */
  async scheduleTomorrowCompleted(date: Day, language: string): Promise<void> {
    const upcoming = [
      { day: date.add(1, 'day'), stage: 'N4' as const },
      { day: date.add(2, 'day'), stage: 'N7' as const },
    ];
    const reminders = await Promise.all(upcoming.map(({ day }) => this.reminderOf(day)));
    const needsChange = upcoming.map(({ stage }, i) => reminders[i]?.stage !== stage);
    const outdatedIds = reminders.flatMap((reminder, i) =>
      reminder && needsChange[i] ? reminder.id : [],
    );
    if (outdatedIds.length) await modules.LocalNotifications.cancel(outdatedIds);
    const [, secondResult] = await Promise.allSettled(
      upcoming.map(({ day, stage }, i) =>
        needsChange[i] ? this.scheduleMessage(day, stage, language) : undefined,
      ),
    );
    if (secondResult.status === 'rejected') throw secondResult.reason;
  }

  async targetCompleted(streak: number, language: string, date: Day): Promise<unknown> {
    const reminder = await this.reminderOf(date);
    const stage = streak > 1 ? 'N6' : 'N3';
    await this.scheduleTomorrowCompleted(date, language).catch((error) => logger.error(error));
    if (reminder?.stage === stage) return undefined;
    return this.replace(reminder, date, stage, language, { streak });
  }

  async targetInProgress(
    playedSeconds: number,
    goal: number,
    streak: number,
    language: string,
    date: Day,
  ): Promise<unknown> {
    const reminder = await this.reminderOf(date);
    return this.replace(reminder, date, streak > 0 ? 'N5' : 'N2', language, {
      streak,
      target: toMinutes(goal),
      progress: toMinutes(playedSeconds),
      remain: Math.ceil(toMinutes(goal - playedSeconds)),
    });
  }

  /** Updates the reminders after play. `goal` is in seconds. */
  userProgress(
    playedSeconds: number,
    goal: number,
    streak: number,
    language: string,
    date: Day = dayjs(),
  ): Promise<unknown> {
    return this.enqueue(() =>
      playedSeconds >= goal
        ? this.targetCompleted(streak, language, date)
        : this.targetInProgress(playedSeconds, goal, streak, language, date),
    );
  }

  /** Called when the goal was loaded or changed. `todaySeconds` includes play on other devices. */
  reinitNotifications(
    childId: string,
    language: string,
    goal: number,
    streak: number,
    todaySeconds = 0,
  ): void {
    const storedSeconds = this.getGamePlayDuration(childId);
    const playedSeconds = Math.max(storedSeconds, todaySeconds);
    // With a goal of 0, any play would count as reaching it.
    if (playedSeconds && goal)
      this.userProgress(playedSeconds, goal, streak, language).catch((error) =>
        logger.info("today's reminder was not renewed", error),
      );
    if (todaySeconds > storedSeconds) this.setGamePlayDuration(childId, todaySeconds);
    modules.DontGoNotification.updateGameTime(storedSeconds, goal);
    this.setup(language).catch((error) => logError('mychild.setgoal', error));
  }
}

export const KavuniStreakNotifications = new StreakNotifications();
