import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { AppState } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { selectChild, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { onGameEnd } from '#games/gameEvents.ts';
import { dayjs } from '#i18n/dates.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import {
  type GetStatusRequest,
  UserTargetStatus,
} from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { KavuniStreakNotifications as reminders } from '#progress/reminders/streak.ts';
import { markAccountLeft } from '#sdk/app.ts';
import { calculateDays } from '../../../backend/services/goals.ts';
import { createNotifications } from '../../../shell/services/notifications.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { keepRemindersUpdated } from './reminders.ts';

const { status } = vi.hoisted(() => ({ status: vi.fn() }));
vi.mock('#sdk/rpc/clients.ts', async (original) => ({
  ...(await original<object>()),
  OverwatchService: class {
    status = status;
  },
}));

installTestHost();
const listeners = vi.spyOn(AppState, 'addEventListener');
let folder: string;
let notifications: ReturnType<typeof createNotifications>;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 9) });
  folder = mkdtempSync(join(tmpdir(), 'reminders-'));
  notifications = createNotifications(join(folder, 'pending.json'));
  mockDevice({
    services: (method, args) =>
      (
        notifications[method.split('.')[1] as keyof typeof notifications] as (
          ...all: unknown[]
        ) => unknown
      )(...args),
  });
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(folder, { recursive: true });
});

const waitForReminders = () => vi.advanceTimersByTimeAsync(10_000);

function returnToApp(): Promise<unknown> {
  for (const [, listener] of listeners.mock.calls) listener('active');
  return waitForReminders();
}

async function stageOfToday() {
  const { identifier } = await reminders.findNotificationOfDate(dayjs());
  return reminders.parseID(identifier).stage;
}

const GOAL = 960;

test.each([
  ['for an only child', 1, []],
  ['for a child whose only sibling was removed', 1, [Child.create({ id: 'removed' })]],
  ['for one of two children, after a parent has opened the summary', 2, []],
])(
  'updates the reminders after each play and change of language, %s',
  async (_, count, removed) => {
    const plays: { endedAt: number; seconds: number }[] = [];
    status.mockReset().mockImplementation(async ({ dateFrom, timezoneSeconds }: GetStatusRequest) =>
      UserTargetStatus.create({
        activeTargets: [{ goal: GOAL }],
        history: calculateDays(plays, [], timezoneSeconds, Date.now()).filter(
          ({ date }) => date >= dateFrom,
        ),
      }),
    );
    store.dispatch({ type: '__RESET__' });
    const children = Array.from({ length: count }, (_, i) =>
      Child.create({ id: `${count}-${i}`, active: true }),
    );
    store.dispatch(updateChildren(...children, ...removed));
    store.dispatch(selectChild(children[0]));
    if (count > 1) await reminders.setup('en');
    keepRemindersUpdated();
    await waitForReminders();

    const reminderStages: unknown[] = [];
    for (let day = 1; day <= 3; day++) {
      vi.setSystemTime(new Date(2026, 2, day, 10));
      await returnToApp();
      for (const duration of [GOAL / 2, GOAL / 2]) {
        plays.push({ endedAt: Date.now(), seconds: duration });
        onGameEnd({ duration });
        await returnToApp();
        reminderStages.push(await stageOfToday());
      }
    }
    // After half of the goal, N2 and N5 ask for more play. After all of it, N3 and N6 praise.
    expect(reminderStages).toEqual(['N2', 'N3', 'N5', 'N6', 'N5', 'N6']);
    expect(status).toHaveBeenCalledTimes(3);

    const scheduleSpy = vi.spyOn(notifications, 'schedule');
    await notifications.due();
    const idsBefore = (await notifications.list()).sort();
    store.dispatch({ type: 'CommonLanguage', language: 'tr' });
    // Not at once: a sign-in may have changed the language, and its first page has priority.
    await vi.advanceTimersByTimeAsync(5000);
    expect(scheduleSpy).not.toHaveBeenCalled();
    await waitForReminders();
    expect((await notifications.list()).sort()).toEqual(idsBefore);
    const scheduledIds = scheduleSpy.mock.calls.map(([{ identifier }]) => identifier);
    expect(scheduledIds).toEqual(expect.arrayContaining(idsBefore));
    expect(JSON.stringify(scheduleSpy.mock.calls)).not.toContain('"language":"en"');
  },
);

test('stops scheduling reminders, and requests no goal, after a sign-out', async () => {
  status.mockReset().mockResolvedValue(UserTargetStatus.create());
  const child = Child.create({ id: 'ada', parentId: 'mum', active: true });
  store.dispatch({ type: '__RESET__' });
  store.dispatch(updateChildren(child));
  store.dispatch(selectChild(child));
  vi.spyOn(notifications, 'schedule').mockImplementationOnce(async () => {
    markAccountLeft();
    reminders.cleanStreakNotifications();
    store.dispatch({ type: '__RESET__' });
  });
  keepRemindersUpdated();
  await waitForReminders();
  expect(notifications.schedule).toHaveBeenCalledTimes(1);
  expect(status).not.toHaveBeenCalled();
});
