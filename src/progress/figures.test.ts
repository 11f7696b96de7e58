import { afterEach, expect, test, vi } from 'vitest';
import { setSession } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { sendsWhatWaits } from '#common/waiting.ts';
import { DataSet } from '#messages/generated/apipb/analytics.ts';
import { Session } from '#sdk/session/index.ts';
import { setItem } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { analyzePlayDuration, analyzeScore } from './averages.ts';
import { byName } from './byName.ts';
import type { GoalStatus } from './goalStatus.ts';
import { changeGoal, ringProgress, streakStatusOf } from './streakStatus.ts';

const { ask } = vi.hoisted(() => ({ ask: vi.fn() }));
vi.mock('#sdk/rpc/clients.ts', async (original) => ({
  ...(await original<object>()),
  SimplifiedAnalytics: class {
    byName = ask;
  },
}));
installTestHost();
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const points = (...values: number[]) => values.map((value) => ({ label: '', value }));

test.each([
  [[0, 0, 10, 0], 'below', "10 points below child's average"],
  [[0, 0], 'noData', 'Not enough data to compare'],
  [[5, 0, 5], 'equal', "Equal to child's average"],
  [[4, 6], 'above', "1 point above child's average"],
])('the last of the scores %j is %s', (values, analysisState, analysisText) => {
  expect(analyzeScore(points(...values))).toMatchObject({ analysisState, analysisText });
});

test('minutes are compared to the tenth, and equal ones are equal', () => {
  expect(analyzePlayDuration(points(60, 150))).toMatchObject({
    currentDuration: 2.5,
    analysisText: "0.8 minutes above child's average",
  });
  expect(analyzePlayDuration(points(100, 100, 100)).analysisState).toBe('equal');
});

test.each([
  [{ played: 0, goal: 0 }, 'noStreak'],
  [{ played: 5, goal: 0 }, 'noStreak'],
  [{ played: 0, highestStreak: 5 }, 'streakLost'],
  [{ played: 0, highestStreak: 5, currentStreak: 3 }, 'noStreak'],
  [{ played: 12.7 }, 'playedaBit'],
  [{ played: 16 }, 'goalReached'],
  [{ played: 32 }, 'overPlayed'],
])('%j makes the status %s', (today, status) => {
  expect(streakStatusOf({ goal: 16, currentStreak: 0, highestStreak: 0, ...today })).toBe(status);
});

test('the ring stays empty without a goal and within itself beyond four', () => {
  expect([ringProgress(600, 0), ringProgress(480, 480), ringProgress(9999, 480)]).toEqual([
    0, 0.25, 1,
  ]);
});

test('another goal changes the streak at once', () => {
  const saved = { data: points(600), currentGoal: 960, currentStreak: 4 } as GoalStatus;
  const lower = changeGoal({ goal: 960, streak: 4 }, 480, saved);
  expect(lower).toEqual({ goal: 480, streak: 5 });
  expect(changeGoal(lower, 1800, saved)).toEqual({ goal: 1800, streak: 3 });
  expect(changeGoal(lower, 960, saved)).toEqual({ goal: 960, streak: 4 });
});

test('an answer is kept for its time, whole; a damaged or future one is asked for again', async () => {
  const answer = DataSet.create({
    label: 'x',
    columns: [{ name: 'date', type: 3 }],
    rows: [{ values: [{ date: 1_764_000_000n }, { real: 2.5 }] }],
  });
  ask.mockResolvedValue(answer);
  const read = (valid = 1000, ignoreCache = false) =>
    byName({ analysis: 'x', childId: 'ann' }, 'key', valid, ignoreCache);
  expect([await read(), await read()]).toEqual([answer, answer]);
  expect(ask).toHaveBeenCalledTimes(1);
  await read(0, true);
  await read();
  expect(ask).toHaveBeenCalledTimes(3);
  setItem('key-ann', '{"ds":');
  expect(await read()).toEqual(answer);
  expect(ask).toHaveBeenCalledTimes(4);
  // The clock was a day ahead, and is put right.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 24 * 3_600_000 });
  await read();
  expect(ask).toHaveBeenCalledTimes(5);
  // The family has landed: other plays are of today.
  const behindUtc = new Date().getTimezoneOffset();
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(behindUtc + 300);
  await read();
  expect(ask).toHaveBeenCalledTimes(6);
  expect(ask.mock.lastCall?.[0].timezoneSeconds).toBe(-(behindUtc + 300) * 60);
});

test('what was played without a network is sent first, but no page waits for it for ever', async () => {
  vi.useFakeTimers();
  store.dispatch(setSession(new Session(`h.${btoa('{"sub":"p"}')}.s`, '', '')));
  const done: string[] = [];
  let plays = ['ann'];
  let arrive = () => {};
  sendsWhatWaits({
    owners: () => plays,
    async send() {
      await new Promise<void>((resolve) => {
        arrive = resolve;
      });
      plays = [];
      done.push('sent');
    },
  });
  ask.mockImplementation(async () => {
    done.push('asked');
    return DataSet.create();
  });
  const read = () => byName({ analysis: 'x', childId: 'ann' }, 'plays', 60_000);

  const first = read();
  await vi.advanceTimersByTimeAsync(1000);
  arrive();
  await first;
  expect(done).toEqual(['sent', 'asked']);

  plays = ['ann'];
  setItem('plays-ann', '');
  const second = read();
  await vi.advanceTimersByTimeAsync(5000);
  await second;
  expect(done).toEqual(['sent', 'asked', 'asked']);
  arrive();
  // It lacked the play, and is not given again.
  await vi.advanceTimersByTimeAsync(0);
  await read();
  expect(done).toEqual(['sent', 'asked', 'asked', 'sent', 'asked']);
});

test('the questions of a page look once whether something waits, which takes many calls', async () => {
  const owners = vi.fn(() => []);
  sendsWhatWaits({ owners, async send() {} });
  ask.mockReset().mockResolvedValue(DataSet.create());
  const askAll = () =>
    Promise.all(['a', 'b', 'c'].map((key) => byName({ analysis: key, childId: 'bo' }, key, 0)));
  await askAll();
  await askAll();
  expect([owners.mock.calls.length, ask.mock.calls.length]).toEqual([2, 6]);
});
