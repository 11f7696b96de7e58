import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { createNotifications } from '../../../shell/services/notifications.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { KavuniStreakNotifications as reminders } from './streak.ts';

const sendProfile = vi.fn(async (_update: Partial<Profile>, _paths: string[]) => {});
vi.mock('#sdk/accounts/index.ts', () => ({
  newAccountsApi: () => ({ updateProfile: sendProfile }),
}));

installTestHost();
let folder: string;
let phone: ReturnType<typeof createNotifications>;
const callService = (method: string, args: unknown[]) =>
  (phone[method.split('.')[1] as keyof typeof phone] as (...args: unknown[]) => unknown)(...args);

beforeEach(() => {
  vi.useFakeTimers({
    now: new Date(2026, 2, 1, 9),
    toFake: ['Date', 'setTimeout', 'clearTimeout'],
  });
  folder = mkdtempSync(join(tmpdir(), 'reminders-'));
  phone = createNotifications(join(folder, 'pending.json'));
  mockDevice({ services: callService });
  store.dispatch(updateProfile(Profile.create({ id: 'parent' })));
  sendProfile.mockClear();
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(folder, { recursive: true });
});

const GOAL = 960;
const setTime = (day: number, hour: number) =>
  vi.setSystemTime(new Date(2026, 2, day, 0, hour * 60));
const stageOf = ({ identifier }: { identifier: string }) => reminders.parseID(identifier).stage;
const play = (seconds: number, streak: number) =>
  reminders.userProgress(seconds, GOAL, streak, 'en');

test('shows one reminder a day for a month, matching the play of that day', async () => {
  // Seconds of play and the server's streak after it, by day
  const playByDay: Record<number, [seconds: number, streak: number][]> = {
    2: [[300, 0]],
    3: [
      [300, 0],
      [GOAL, 1],
    ],
    4: [[960, 2]],
    5: [[600, 2]],
    10: [
      [1000, 1],
      [1300, 1],
    ],
  };
  const shownStages: (string | undefined)[] = [];
  for (let day = 1; day <= 31; day++) {
    setTime(day, 9);
    await reminders.setup('en');
    // In parallel, as when a game ends while the summary is being opened
    await Promise.all((playByDay[day] ?? []).map(([seconds, streak]) => play(seconds, streak)));
    setTime(day, 23);
    const dueReminders = await phone.due();
    expect(dueReminders, `day ${day}`).toHaveLength(1);
    shownStages.push(stageOf(dueReminders[0] as never));
  }
  const invitations = (count: number) => Array.from({ length: count }, () => 'N1');
  expect(shownStages).toEqual([
    ...['N1', 'N2', 'N3', 'N6', 'N5', 'N7'],
    ...invitations(3),
    ...['N3', 'N4', 'N7'],
    ...invitations(19),
  ]);
});

test('rounds up the remaining minutes, and sends quick changes of the profile in one request', async () => {
  const schedule = vi.spyOn(phone, 'schedule');
  await reminders.setup('en');
  await play(GOAL - 61, 1);
  expect(JSON.stringify(schedule.mock.lastCall?.[0].content)).toMatch(/\b2\b/);
  await play(GOAL, 3);
  await vi.advanceTimersByTimeAsync(5000);
  expect(sendProfile).toHaveBeenCalledTimes(1);
  expect(sendProfile.mock.calls[0]?.[0].labels).toMatchObject({
    kavuni_streak_0: 'N6',
    kavuni_streak_1: 'N4',
    kavuni_streak_2: 'N7',
  });
});

test('reschedules existing reminders only when the language has changed', async () => {
  const schedule = vi.spyOn(phone, 'schedule');
  const languages = () =>
    schedule.mock.calls.map(
      ([{ content }]) => JSON.stringify(content).match(/"language":"(..)"/)?.[1],
    );
  await reminders.setup('en');
  const count = (await phone.list()).length;
  setTime(2, 9);
  await reminders.setup('en');
  expect(languages()).toEqual(Array(count + 1).fill('en'));

  // Reaching the goal reschedules the reminders of that day and the next two.
  await play(GOAL, 3);
  schedule.mockClear().mockRejectedValueOnce(new Error('refused'));
  await reminders.setup('tr');
  schedule.mockClear();
  await reminders.setup('tr');
  expect(languages()).toEqual(Array(count).fill('tr'));
  const upcomingReminders = await phone.scan('streak-20260302', 'streak-20260306');
  expect(upcomingReminders.map(stageOf).sort()).toEqual(['N1', 'N4', 'N6', 'N7']);
});

test('schedules no second reminder for an evening whose reminder has been shown', async () => {
  const random = vi.spyOn(Math, 'random').mockReturnValue(0);
  await reminders.setup('en');
  await play(300, 0);
  setTime(1, 18.5);
  expect(await phone.due()).toHaveLength(1);
  random.mockReturnValue(0.99);
  await reminders.setup('en');
  await play(300, 0);
  await play(GOAL, 1);
  await reminders.setup('tr');
  random.mockRestore();
  setTime(1, 23);
  expect(await phone.due()).toEqual([]);
});

test('reschedules a reminder to a minute still to come when a game ends during its hour', async () => {
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.99);
  await reminders.setup('en');
  setTime(1, 18.5);
  random.mockReturnValue(0);
  await play(300, 0);
  random.mockRestore();
  setTime(1, 23);
  expect(await phone.due()).toHaveLength(1);
});

test('clears reminders, play time and unsent changes of the profile at sign-out', async () => {
  await reminders.setup('en');
  reminders.setGamePlayDuration('ada', 300);
  play(300, 0);
  await reminders.cleanStreakNotifications();
  expect(await phone.list()).toEqual([]);
  expect(reminders.getGamePlayDuration('ada')).toBe(0);
  store.dispatch(updateProfile(Profile.create({ id: 'next' })));
  await vi.advanceTimersByTimeAsync(10_000);
  expect(sendProfile).not.toHaveBeenCalled();
});

test('stops scheduling reminders at sign-out', async () => {
  let signOut: Promise<void> | undefined;
  const schedule = vi.spyOn(phone, 'schedule').mockImplementationOnce(async () => {
    signOut = reminders.cleanStreakNotifications();
  });
  await reminders.setup('en');
  await signOut;
  expect(schedule).toHaveBeenCalledTimes(1);
});

test('stays below the limit of 64 scheduled notifications on iOS', async () => {
  vi.resetModules();
  mockDevice({ platform: 'ios', services: callService });
  const { KavuniStreakNotifications } = await import('./streak.ts');
  await KavuniStreakNotifications.setup('en');
  await KavuniStreakNotifications.userProgress(GOAL, GOAL, 3, 'en');
  expect((await phone.list()).length).toBeLessThan(64 - 2);
});

test("schedules no 'goal reached' reminder before the goal has loaded", async () => {
  reminders.reinitNotifications('ada', 'en', 0, 0, 600);
  await vi.waitFor(async () => expect(await phone.list()).toHaveLength(91));
  const [today] = await phone.scan('streak-20260301', 'streak-20260302');
  expect(today && stageOf(today)).toBe('N1');
  expect(reminders.getGamePlayDuration('ada')).toBe(600);
  expect(reminders.getGamePlayDuration('bo')).toBe(0);
});
