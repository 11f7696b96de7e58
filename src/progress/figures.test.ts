import { afterEach, expect, test, vi } from 'vitest';
import { setSession } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { registerSender } from '#common/unsentData.ts';
import { DataSet } from '#messages/generated/apipb/analytics.ts';
import { Session } from '#sdk/session/index.ts';
import { setItem } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { analyzePlayDuration, analyzeScore } from './averages.ts';
import { byName } from './byName.ts';
import type { GoalStatus } from './goalStatus.ts';
import { applyGoalChange, ringProgress, streakStatusOf } from './streakStatus.ts';

const { request } = vi.hoisted(() => ({ request: vi.fn() }));
vi.mock('#sdk/rpc/clients.ts', async (original) => ({
  ...(await original<object>()),
  SimplifiedAnalytics: class {
    byName = request;
  },
}));
installTestHost();
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const createPoints = (...values: number[]) => values.map((value) => ({ label: '', value }));

test.each([
  [[0, 0, 10, 0], 'below', "10 points below child's average"],
  [[0, 0], 'noData', 'Not enough data to compare'],
  [[5, 0, 5], 'equal', "Equal to child's average"],
  [[4, 6], 'above', "1 point above child's average"],
])('compares the last of %j with the average: %s', (values, analysisState, analysisText) => {
  expect(analyzeScore(createPoints(...values))).toMatchObject({ analysisState, analysisText });
});

test('compares play time with the average, and shows the difference in tenths of a minute', () => {
  expect(analyzePlayDuration(createPoints(60, 150))).toMatchObject({
    currentDuration: 2.5,
    analysisText: "0.8 minutes above child's average",
  });
  expect(analyzePlayDuration(createPoints(100, 100, 100)).analysisState).toBe('equal');
});

test.each([
  [{ played: 0, goal: 0 }, 'noStreak'],
  [{ played: 5, goal: 0 }, 'noStreak'],
  [{ played: 0, highestStreak: 5 }, 'streakLost'],
  [{ played: 0, highestStreak: 5, currentStreak: 3 }, 'noStreak'],
  [{ played: 12.7 }, 'playedaBit'],
  [{ played: 16 }, 'goalReached'],
  [{ played: 32 }, 'overPlayed'],
])('for %j, the streak status is %s', (today, status) => {
  expect(streakStatusOf({ goal: 16, currentStreak: 0, highestStreak: 0, ...today })).toBe(status);
});

test('leaves the ring empty without a goal, and fills it at four times the goal', () => {
  expect([ringProgress(600, 0), ringProgress(480, 480), ringProgress(9999, 480)]).toEqual([
    0, 0.25, 1,
  ]);
});

test('updates the shown streak when the goal changes', () => {
  const savedStatus = { data: createPoints(600), currentGoal: 960, currentStreak: 4 } as GoalStatus;
  const lower = applyGoalChange({ goal: 960, streak: 4 }, 480, savedStatus);
  expect(lower).toEqual({ goal: 480, streak: 5 });
  expect(applyGoalChange(lower, 1800, savedStatus)).toEqual({ goal: 1800, streak: 3 });
  expect(applyGoalChange(lower, 960, savedStatus)).toEqual({ goal: 960, streak: 4 });
});

test('uses a cached response only while it is valid', async () => {
  const response = DataSet.create({
    label: 'x',
    columns: [{ name: 'date', type: 3 }],
    rows: [{ values: [{ date: 1_764_000_000n }, { real: 2.5 }] }],
  });
  request.mockResolvedValue(response);
  const readFigures = (valid = 1000, ignoreCache = false) =>
    byName({ analysis: 'x', childId: 'ann' }, 'key', valid, ignoreCache);
  expect([await readFigures(), await readFigures()]).toEqual([response, response]);
  expect(request).toHaveBeenCalledTimes(1);
  await readFigures(0, true);
  await readFigures();
  expect(request).toHaveBeenCalledTimes(3);
  setItem('key-ann', '{"ds":');
  expect(await readFigures()).toEqual(response);
  expect(request).toHaveBeenCalledTimes(4);
  // The phone's clock was a day ahead and has been corrected.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 24 * 3_600_000 });
  await readFigures();
  expect(request).toHaveBeenCalledTimes(5);
  // In another time zone, "today" includes other plays.
  const behindUtc = new Date().getTimezoneOffset();
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(behindUtc + 300);
  await readFigures();
  expect(request).toHaveBeenCalledTimes(6);
  expect(request.mock.lastCall?.[0].timezoneSeconds).toBe(-(behindUtc + 300) * 60);
});

test('sends offline plays before requesting figures, but waits only a few seconds', async () => {
  vi.useFakeTimers();
  store.dispatch(setSession(new Session(`h.${btoa('{"sub":"p"}')}.s`, '', '')));
  const events: string[] = [];
  let plays = ['ann'];
  let finishSending = () => {};
  registerSender({
    owners: () => plays,
    async send() {
      await new Promise<void>((resolve) => {
        finishSending = resolve;
      });
      plays = [];
      events.push('sent');
    },
  });
  request.mockImplementation(async () => {
    events.push('asked');
    return DataSet.create();
  });
  const readFigures = () => byName({ analysis: 'x', childId: 'ann' }, 'plays', 60_000);

  const firstRequest = readFigures();
  await vi.advanceTimersByTimeAsync(1000);
  finishSending();
  await firstRequest;
  expect(events).toEqual(['sent', 'asked']);

  plays = ['ann'];
  setItem('plays-ann', '');
  const secondRequest = readFigures();
  await vi.advanceTimersByTimeAsync(5000);
  await secondRequest;
  expect(events).toEqual(['sent', 'asked', 'asked']);
  finishSending();
  // The response without the play was not cached.
  await vi.advanceTimersByTimeAsync(0);
  await readFigures();
  expect(events).toEqual(['sent', 'asked', 'asked', 'sent', 'asked']);
});

test('checks for unsent plays only once for all requests of a screen', async () => {
  const owners = vi.fn(() => []);
  registerSender({ owners, async send() {} });
  request.mockReset().mockResolvedValue(DataSet.create());
  const requestAll = () =>
    Promise.all(['a', 'b', 'c'].map((key) => byName({ analysis: key, childId: 'bo' }, key, 0)));
  await requestAll();
  await requestAll();
  expect([owners.mock.calls.length, request.mock.calls.length]).toEqual([2, 6]);
});
