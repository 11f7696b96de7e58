import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { updateGoal } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { UserTargetStatus } from '#messages/generated/kavuni/overwatch/v1/overwatch.ts';
import { KavuniStreakNotifications } from '#progress/reminders/streak.ts';
import { TodayStreakBox } from './TodayStreakBox.tsx';

/** Requests that a test has to resolve or reject, by metric and child. */
const { pending } = vi.hoisted(() => ({
  pending: new Map<string, { resolve(response: object): void; reject(error: Error): void }>(),
}));
const holdRequest = (key: string) =>
  new Promise((resolve, reject) => pending.set(key, { resolve, reject }));

vi.mock('#sdk/storage/index.ts', async (original) => ({
  ...(await original<object>()),
  getItem: () => null,
  setItem() {},
  saveStreakData() {},
  saveSelectedChild() {},
}));
vi.mock('#sdk/rpc/clients.ts', async (original) => ({
  ...(await original<object>()),
  OverwatchService: class {
    status = ({ ownerId }: { ownerId: string }) => holdRequest(`goal of ${ownerId}`);
  },
  SimplifiedAnalytics: class {
    byName = ({ childId }: { childId: string }) => holdRequest(`score of ${childId}`);
  },
}));

const select = (id: string) =>
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id }) });

const streakBoxOf = (childId: string) => (
  <Provider store={store}>
    <TodayStreakBox childId={childId} onSetGoal={() => {}} onOpenReports={() => {}} />
  </Provider>
);

const playedToday = (minutes: number, streak: number, goal = 960) =>
  UserTargetStatus.create({
    activeTargets: [{ goal, highestStreak: 9 }],
    history: [{ date: dayjs().format('YYYY-MM-DD'), progress: minutes * 60, streak, goal }],
  });

const respond = (key: string, data: object) => act(async () => pending.get(key)?.resolve(data));
const fail = (key: string) => act(async () => pending.get(key)?.reject(new Error('down')));
const ringText = () => screen.getByTestId('today-played').textContent;

beforeEach(() => pending.clear());

test('ignores a late response for the previously selected child', async () => {
  select('ann');
  const { rerender } = render(streakBoxOf('ann'));
  await respond('goal of ann', playedToday(10, 3, 480));
  expect(ringText()).toBe('10 / 8');

  select('bob');
  rerender(streakBoxOf('bob'));
  expect(ringText()).toBe('– / –');
  select('ann');
  rerender(streakBoxOf('ann'));
  const late = pending.get('goal of ann');
  select('bob');
  rerender(streakBoxOf('bob'));
  await act(async () => late?.resolve(playedToday(20, 4, 480)));
  expect(ringText()).toBe('– / –');
  await fail('goal of bob');
  expect(ringText()).toBe('– / –');
  expect(screen.queryByText(/Amazing|streak|were played/)).toBeNull();
  expect(store.getState().common.activeGoal).toBe(0);
});

test('shows play time and streak, but no points, when the score request fails', async () => {
  const remind = vi.spyOn(KavuniStreakNotifications, 'reinitNotifications');
  select('ann');
  render(streakBoxOf('ann'));
  await respond('goal of ann', playedToday(12, 3));
  await fail('score of ann');
  expect(ringText()).toBe('12 / 16');
  expect(remind).toHaveBeenCalledWith('ann', 'en', 960, 3, 12 * 60);
  screen.getByText('3 day streak');
  screen.getByText('Today, 12 minutes were played');
  expect(screen.queryByText(/points/)).toBeNull();
});

test('updates the ring and the streak as soon as a goal is set', async () => {
  select('ann');
  render(streakBoxOf('ann'));
  await respond('goal of ann', playedToday(12, 3));
  act(() => void store.dispatch(updateGoal(480)));
  expect(ringText()).toBe('12 / 8');
  screen.getByText('4 day streak');
  screen.getByText(/Amazing performance/);
});
