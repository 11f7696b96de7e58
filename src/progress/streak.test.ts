import { expect, test, vi } from 'vitest';
import { selectChild } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { cacheStreakData, goalOf, loadCachedStreakData } from './streak.ts';

installTestHost();

const statusOf = (ownerId: string, goal: number, date: string, streak: number) =>
  UserTargetStatus.create({ ownerId, activeTargets: [{ goal }], history: [{ date, streak }] });

test('each child has its own goal, and a streak that yesterday ended on can go on', () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 10, 8) });
  store.dispatch(selectChild(Child.create({ id: 'ada' })));
  cacheStreakData(statusOf('ada', 960, '2026-03-09', 7));
  cacheStreakData(statusOf('bo', 480, '2026-03-08', 3));
  expect(store.getState().common).toMatchObject({ activeGoal: 960, currentStreak: 7 });
  expect([goalOf('ada'), goalOf('bo'), goalOf('cem')]).toEqual([
    { goal: 960, streak: 7 },
    { goal: 480, streak: 0 },
    { goal: 0, streak: 0 },
  ]);
  store.dispatch(selectChild(Child.create({ id: 'bo' })));
  loadCachedStreakData('bo');
  expect(store.getState().common).toMatchObject({ activeGoal: 480, currentStreak: 0 });
  vi.useRealTimers();
});
