import { shuffle } from '#common/shuffle.ts';
import { dayjs } from '#i18n/dates.ts';
import { type LocalNotification, modules } from '#sdk/native/modules.ts';
import { PRACTICE_CHANNEL } from '#sdk/native/notifications.ts';
import { linkTo } from './links.ts';
import { messages, type ReminderMessage } from './reminderMessages.ts';

type Day = dayjs.Dayjs;

const ID_PREFIX = 'reminder';
const DATE_FORMAT = 'YYYYMMDD';
const REMINDER_HOUR = 18;
const SCHEDULED_WEEKS = 12;
/** Wednesday and Friday, as days after Monday. */
const PRACTICE_DAYS = [2, 4];

export const createID = (date: Day): string => `${ID_PREFIX}-${date.format(DATE_FORMAT)}`;

export function parseID(id: string): { id: string; format: string; dateRaw?: string; date?: Day } {
  const [format = '', dateRaw, ...otherParts] = id.split('-');
  if (format !== ID_PREFIX || dateRaw === undefined || otherParts.length) return { id, format };
  return { id, format, dateRaw, date: dayjs(dateRaw) };
}

export function createDateTrigger(date: Day): string {
  const minute = Math.floor(Math.random() * 60);
  return `calendar|month=${date.month() + 1},day=${date.date()},hour=${REMINDER_HOUR},minute=${minute}`;
}

export function wantedReminderDates(): Day[] {
  const today = dayjs().startOf('day');
  const monday = today.subtract((today.day() + 6) % 7, 'day');
  return Array.from({ length: SCHEDULED_WEEKS }, (_, week) =>
    PRACTICE_DAYS.map((day) => monday.add(week * 7 + day, 'day')),
  )
    .flat()
    .filter((date) => !date.isBefore(today));
}

let unusedMessages = [...messages];

export function getMessage(): ReminderMessage {
  if (!unusedMessages.length) unusedMessages = shuffle(messages);
  return unusedMessages.pop() as ReminderMessage;
}

function launchUrlOf({ exerciseID, categoryID }: ReminderMessage): string | undefined {
  const path = exerciseID
    ? `exercise/${exerciseID}`
    : categoryID
      ? `category/${categoryID}`
      : undefined;
  return path && linkTo(path);
}

function reminderFor(date: Day, language: string): LocalNotification {
  const message = getMessage();
  const launchUrl = launchUrlOf(message);
  return {
    identifier: createID(date),
    trigger: createDateTrigger(date),
    content: {
      title: message.title,
      body: message.body,
      sound: 'others.mp3',
      category: PRACTICE_CHANNEL,
      userInfo: { language, ...(launchUrl && { launchUrl }) },
    },
  };
}

/** Schedules a reminder for each practice day of the coming weeks that has none yet. */
export async function setup(language: string): Promise<void> {
  const pendingIds = await modules.LocalNotifications.list();
  const daysWithReminder = new Set(pendingIds.map((id) => parseID(id).dateRaw));
  // Today's reminder may have been shown already: the app may even have been opened with it.
  if (dayjs().hour() >= REMINDER_HOUR) daysWithReminder.add(dayjs().format(DATE_FORMAT));
  for (const date of wantedReminderDates())
    if (!daysWithReminder.has(date.format(DATE_FORMAT)))
      modules.LocalNotifications.schedule(reminderFor(date, language)).catch(() => {});
}

/** Cancels all pending notifications, not only the reminders. */
export async function cleanAllReminders(): Promise<void> {
  const pendingIds = await modules.LocalNotifications.list();
  await modules.LocalNotifications.cancel(pendingIds);
}
