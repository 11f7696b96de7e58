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
import { noteSignOut } from '#sdk/app.ts';
import { reckonDays } from '../../../backend/services/goals.ts';
import { createNotifications } from '../../../shell/services/notifications.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { keepReminders } from './reminders.ts';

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
let phone: ReturnType<typeof createNotifications>;

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 1, 9) });
  folder = mkdtempSync(join(tmpdir(), 'reminders-'));
  phone = createNotifications(join(folder, 'pending.json'));
  pretend({
    services: (method, args) =>
      (phone[method.split('.')[1] as keyof typeof phone] as (...all: unknown[]) => unknown)(
        ...args,
      ),
  });
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(folder, { recursive: true });
});

const settle = () => vi.advanceTimersByTimeAsync(10_000);

function comeBack(): Promise<unknown> {
  for (const [, listener] of listeners.mock.calls) listener('active');
  return settle();
}

async function stageOfToday() {
  const { identifier } = await reminders.findNotificationOfDate(dayjs());
  return reminders.parseID(identifier).stage;
}

const GOAL = 960;

test.each([
  ['an only child', 1, []],
  ['one whose only sibling was removed', 1, [Child.create({ id: 'removed' })]],
  ['one of two children, whose parent has looked once,', 2, []],
])(
  '%s that plays daily has a streak, and the reminders the family’s language',
  async (_, count, removed) => {
    const plays: { endedAt: number; seconds: number }[] = [];
    status.mockReset().mockImplementation(async ({ dateFrom, timezoneSeconds }: GetStatusRequest) =>
      UserTargetStatus.create({
        activeTargets: [{ goal: GOAL }],
        history: reckonDays(plays, [], timezoneSeconds, Date.now()).filter(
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
    keepReminders();
    await settle();

    const stages: unknown[] = [];
    for (let day = 1; day <= 3; day++) {
      vi.setSystemTime(new Date(2026, 2, day, 10));
      await comeBack();
      for (const duration of [GOAL / 2, GOAL / 2]) {
        plays.push({ endedAt: Date.now(), seconds: duration });
        onGameEnd({ duration });
        await comeBack();
        stages.push(await stageOfToday());
      }
    }
    expect(stages).toEqual(['N2', 'N3', 'N5', 'N6', 'N5', 'N6']);
    expect(status).toHaveBeenCalledTimes(3);

    const planned = vi.spyOn(phone, 'schedule');
    await phone.due();
    const before = (await phone.list()).sort();
    store.dispatch({ type: 'CommonLanguage', language: 'tr' });
    // A sign-in brings a language too, and its first page comes first.
    await vi.advanceTimersByTimeAsync(5000);
    expect(planned).not.toHaveBeenCalled();
    await settle();
    expect((await phone.list()).sort()).toEqual(before);
    const written = planned.mock.calls.map(([{ identifier }]) => identifier);
    expect(written).toEqual(expect.arrayContaining(before));
    expect(JSON.stringify(planned.mock.calls)).not.toContain('"language":"en"');
  },
);

test('after a sign-out amid the planning nothing more is planned or asked for', async () => {
  status.mockReset().mockResolvedValue(UserTargetStatus.create());
  const child = Child.create({ id: 'ada', parentId: 'mum', active: true });
  store.dispatch({ type: '__RESET__' });
  store.dispatch(updateChildren(child));
  store.dispatch(selectChild(child));
  vi.spyOn(phone, 'schedule').mockImplementationOnce(async () => {
    noteSignOut();
    reminders.cleanStreakNotifications();
    store.dispatch({ type: '__RESET__' });
  });
  keepReminders();
  await settle();
  expect(phone.schedule).toHaveBeenCalledTimes(1);
  expect(status).not.toHaveBeenCalled();
});
