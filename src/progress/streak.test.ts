import { afterEach, expect, test, vi } from 'vitest';
import { selectChild } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { saveGoal } from './actions.ts';
import { getGoalStatus } from './goalStatus.ts';
import { KavuniStreakNotifications as reminders } from './reminders/streak.ts';
import { cacheGoal, cacheStreakData, goalAndStreakOf, loadCachedStreakData } from './streak.ts';

const { status, updateGoal } = vi.hoisted(() => ({ status: vi.fn(), updateGoal: vi.fn() }));
vi.mock('#sdk/rpc/clients.ts', async (original) => ({
  ...(await original<object>()),
  OverwatchService: class {
    status = status;
    updateGoal = updateGoal;
  },
}));

installTestHost();
afterEach(() => vi.useRealTimers());

const statusOf = (ownerId: string, goal: number, date: string, streak: number) =>
  UserTargetStatus.create({ ownerId, activeTargets: [{ goal }], history: [{ date, streak }] });

test('stores a goal and a streak for each child, and ends a streak after a missed day', () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 10, 8) });
  store.dispatch(selectChild(Child.create({ id: 'ada' })));
  cacheStreakData(statusOf('ada', 960, '2026-03-09', 7));
  cacheStreakData(statusOf('bo', 480, '2026-03-08', 3));
  expect(store.getState().common).toMatchObject({ activeGoal: 960, currentStreak: 7 });
  expect([goalAndStreakOf('ada'), goalAndStreakOf('bo'), goalAndStreakOf('cem')]).toEqual([
    { goal: 960, streak: 7 },
    { goal: 480, streak: 0 },
    { goal: 0, streak: 0 },
  ]);
  store.dispatch(selectChild(Child.create({ id: 'bo' })));
  loadCachedStreakData('bo');
  cacheGoal('ada', 1800);
  expect(store.getState().common).toMatchObject({ activeGoal: 480, currentStreak: 0 });
});

test('uses the default goal if the family has chosen none, also after switching children', async () => {
  store.dispatch(selectChild(Child.create({ id: 'dee' })));
  expect(goalAndStreakOf('dee').goal).toBe(0);
  status.mockResolvedValueOnce(UserTargetStatus.create());
  const { currentGoal, data } = await getGoalStatus('dee');
  const { activeGoal } = store.getState().common;
  expect([currentGoal, data[0]?.goal, activeGoal, goalAndStreakOf('dee').goal]).toEqual(
    Array(4).fill(960),
  );
  store.dispatch(selectChild(Child.create({ id: 'eli' })));
  store.dispatch(selectChild(Child.create({ id: 'dee' })));
  expect(goalAndStreakOf('dee').goal).toBe(960);
});

test('shows past days with the goal that they had', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 10, 8) });
  const history = [{ date: '2026-03-09', goal: 480, progress: 500 }];
  status.mockResolvedValueOnce(
    UserTargetStatus.create({ activeTargets: [{ goal: 960 }], history }),
  );
  const { data } = await getGoalStatus('hal');
  expect(data.slice(-2).map(({ goal }) => goal)).toEqual([480, 960]);
});

test('keeps the streak when the response to a new goal contains only the goal', async () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 10, 8) });
  store.dispatch(selectChild(Child.create({ id: 'fay' })));
  cacheStreakData(statusOf('fay', 480, '2026-03-10', 7));
  updateGoal.mockResolvedValue(UserTargetStatus.create({ activeTargets: [{ goal: 1800 }] }));
  const reinit = vi.spyOn(reminders, 'reinitNotifications').mockReturnValue();
  await store.dispatch(saveGoal(1800));
  expect(reinit).toHaveBeenCalledWith('fay', 'en', 1800, 7);
  expect(store.getState().common).toMatchObject({ activeGoal: 1800, currentStreak: 7 });
  expect(goalAndStreakOf('fay')).toEqual({ goal: 1800, streak: 7 });
});

test('keeps a new goal when an older status arrives after it was saved', async () => {
  store.dispatch(selectChild(Child.create({ id: 'gus' })));
  const statusWithGoal = (goal: number) => UserTargetStatus.create({ activeTargets: [{ goal }] });
  let respond = (_: UserTargetStatus) => {};
  status.mockReturnValueOnce(
    new Promise((resolve) => {
      respond = resolve;
    }),
  );
  status.mockResolvedValue(statusWithGoal(1800));
  updateGoal.mockResolvedValue(statusWithGoal(1800));
  vi.spyOn(reminders, 'reinitNotifications').mockReturnValue();
  const request = getGoalStatus('gus');
  await store.dispatch(saveGoal(1800));
  respond(statusWithGoal(480));
  expect((await request).currentGoal).toBe(1800);
  expect(store.getState().common.activeGoal).toBe(1800);
});

test.each([
  ['today counts when it meets a lower goal', 960, 1, 480, 2],
  ['today no longer counts when it misses a higher goal', 480, 2, 1800, 1],
])(
  'updates the streak in reminders for a new goal: %s',
  async (_, goal, streak, newGoal, expectedStreak) => {
    vi.useFakeTimers({ now: new Date(2026, 2, 10, 18) });
    const ownerId = `${goal}`;
    store.dispatch(selectChild(Child.create({ id: ownerId })));
    const history = [
      { date: '2026-03-09', goal, progress: 960, streak: 1 },
      { date: '2026-03-10', goal, progress: 500, streak },
    ];
    cacheStreakData(UserTargetStatus.create({ ownerId, activeTargets: [{ goal }], history }));
    updateGoal.mockResolvedValue(UserTargetStatus.create({ activeTargets: [{ goal: newGoal }] }));
    const reinit = vi.spyOn(reminders, 'reinitNotifications').mockReturnValue();
    await store.dispatch(saveGoal(newGoal));
    expect(reinit).toHaveBeenCalledWith(ownerId, 'en', newGoal, expectedStreak);
  },
);
