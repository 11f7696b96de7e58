import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { createNotifications } from '../../../shell/services/notifications.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { KavuniStreakNotifications as reminders } from './streak.ts';

const sendProfile = vi.fn(async (_update: Partial<Profile>, _paths: string[]) => {});
vi.mock('#sdk/accounts/index.ts', () => ({
  newAccountsApi: () => ({ updateProfile: sendProfile }),
}));

installTestHost();
let folder: string;
let phone: ReturnType<typeof createNotifications>;
const kept = (method: string, args: unknown[]) =>
  (phone[method.split('.')[1] as keyof typeof phone] as (...args: unknown[]) => unknown)(...args);

beforeEach(() => {
  vi.useFakeTimers({
    now: new Date(2026, 2, 1, 9),
    toFake: ['Date', 'setTimeout', 'clearTimeout'],
  });
  folder = mkdtempSync(join(tmpdir(), 'reminders-'));
  phone = createNotifications(join(folder, 'pending.json'));
  pretend({ services: kept });
  store.dispatch(updateProfile(Profile.create({ id: 'parent' })));
  sendProfile.mockClear();
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(folder, { recursive: true });
});

const GOAL = 960;
const at = (day: number, hour: number) => vi.setSystemTime(new Date(2026, 2, day, 0, hour * 60));
const stageOf = ({ identifier }: { identifier: string }) => reminders.parseID(identifier).stage;
const play = (seconds: number, streak: number) =>
  reminders.userProgress(seconds, GOAL, streak, 'en');

test('a month brings one notice a day, which says what was played', async () => {
  // Seconds of play and the streak that the server then knows, by day
  const played: Record<number, [seconds: number, streak: number][]> = {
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
  const shown: (string | undefined)[] = [];
  for (let day = 1; day <= 31; day++) {
    at(day, 9);
    await reminders.setup('en');
    // Overlapping, as when a game ends while the summary is opened
    await Promise.all((played[day] ?? []).map(([seconds, streak]) => play(seconds, streak)));
    at(day, 23);
    const due = await phone.due();
    expect(due, `day ${day}`).toHaveLength(1);
    shown.push(stageOf(due[0] as never));
  }
  const invited = (count: number) => Array.from({ length: count }, () => 'N1');
  expect(shown).toEqual([
    ...['N1', 'N2', 'N3', 'N6', 'N5', 'N7'],
    ...invited(3),
    ...['N3', 'N4', 'N7'],
    ...invited(19),
  ]);
});

test('the missing minutes are rounded up, and the profile hears of a burst once', async () => {
  const scheduled = vi.spyOn(phone, 'schedule');
  await reminders.setup('en');
  await play(GOAL - 61, 1);
  expect(JSON.stringify(scheduled.mock.lastCall?.[0].content)).toMatch(/\b2\b/);
  await play(GOAL, 3);
  await vi.advanceTimersByTimeAsync(5000);
  expect(sendProfile).toHaveBeenCalledTimes(1);
  expect(sendProfile.mock.calls[0]?.[0].labels).toMatchObject({
    kavuni_streak_0: 'N6',
    kavuni_streak_1: 'N4',
    kavuni_streak_2: 'N7',
  });
});

test('a refill leaves what is planned alone, unless the family has changed its language', async () => {
  const scheduled = vi.spyOn(phone, 'schedule');
  const languages = () =>
    scheduled.mock.calls.map(
      ([{ content }]) => JSON.stringify(content).match(/"language":"(..)"/)?.[1],
    );
  await reminders.setup('en');
  const count = (await phone.list()).length;
  at(2, 9);
  await reminders.setup('en');
  expect(languages()).toEqual(Array(count + 1).fill('en'));

  // Of a goal that was met, and of the two days after it
  await play(GOAL, 3);
  scheduled.mockClear().mockRejectedValueOnce(new Error('refused'));
  await reminders.setup('tr');
  scheduled.mockClear();
  await reminders.setup('tr');
  expect(languages()).toEqual(Array(count).fill('tr'));
  const coming = await phone.scan('streak-20260302', 'streak-20260306');
  expect(coming.map(stageOf).sort()).toEqual(['N1', 'N4', 'N6', 'N7']);
});

test('a parent who opens the app by the notice gets no second one that evening', async () => {
  const random = vi.spyOn(Math, 'random').mockReturnValue(0);
  await reminders.setup('en');
  await play(300, 0);
  at(1, 18.5);
  expect(await phone.due()).toHaveLength(1);
  random.mockReturnValue(0.99);
  await reminders.setup('en');
  await play(300, 0);
  await play(GOAL, 1);
  await reminders.setup('tr');
  random.mockRestore();
  at(1, 23);
  expect(await phone.due()).toEqual([]);
});

test('a game that ends in the hour of the notice does not put it into the past', async () => {
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.99);
  await reminders.setup('en');
  at(1, 18.5);
  random.mockReturnValue(0);
  await play(300, 0);
  random.mockRestore();
  at(1, 23);
  expect(await phone.due()).toHaveLength(1);
});

test('nothing is left for the next account', async () => {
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

test('a sign-out does not wait until three months have been planned', async () => {
  let left: Promise<void> | undefined;
  const planned = vi.spyOn(phone, 'schedule').mockImplementationOnce(async () => {
    left = reminders.cleanStreakNotifications();
  });
  await reminders.setup('en');
  await left;
  expect(planned).toHaveBeenCalledTimes(1);
});

test('an iPhone has room for each reminder, and for what else the app tells', async () => {
  vi.resetModules();
  pretend({ platform: 'ios', services: kept });
  const { KavuniStreakNotifications } = await import('./streak.ts');
  await KavuniStreakNotifications.setup('en');
  await KavuniStreakNotifications.userProgress(GOAL, GOAL, 3, 'en');
  expect((await phone.list()).length).toBeLessThan(64 - 2);
});

test('without a goal no play passes for a reached one', async () => {
  reminders.reinitNotifications('ada', 'en', 0, 0, 600);
  await vi.waitFor(async () => expect(await phone.list()).toHaveLength(91));
  const [today] = await phone.scan('streak-20260301', 'streak-20260302');
  expect(today && stageOf(today)).toBe('N1');
  expect(reminders.getGamePlayDuration('ada')).toBe(600);
  expect(reminders.getGamePlayDuration('bo')).toBe(0);
});
