import { AppState } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { selectChild, updateChildren } from '#app/actions.ts';
import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { toUtf8 } from '#messages/text.ts';
import { changeSettings, latestSettings, unsavedSettings } from './changeSettings.ts';

/** Keeps what it is sent, as the service does. */
const updateGameSettings = vi.fn(async (child: Child, id: string, settings: string) =>
  Child.create({ ...child, games: [{ id, active: true, settings: toUtf8(settings) }] }),
);
vi.mock('#sdk/accounts/index.ts', () => ({
  newAccountsApi: () => ({
    async child() {},
    async updateGameSettings(...request: Parameters<typeof updateGameSettings>) {
      const child = await updateGameSettings(...request);
      store.dispatch(updateChildren(child));
      return child;
    },
  }),
}));
vi.mock('#sdk/storage/index.ts', async (original) => ({
  ...(await original<object>()),
  keepSelected() {},
  cacheChildren() {},
}));

const [ann, ben] = ['ann', 'ben'].map((id) =>
  Child.create({ id, games: [{ id: 'g1', active: true, settings: toUtf8('{"kept":1}') }] }),
) as [Child, Child];
const appStates = vi.spyOn(AppState, 'addEventListener');
const sent = () => updateGameSettings.mock.calls.map(([{ id }, , text]) => [id, JSON.parse(text)]);

beforeEach(() => {
  vi.useFakeTimers();
  updateGameSettings.mockClear();
  store.dispatch({ type: '__RESET__' });
  store.dispatch(updateChildren(ann, ben));
  store.dispatch(selectChild(ann));
});

test('changes of several screens are sent together, for the child they were made for', async () => {
  changeSettings('ann', 'g1', { speed: 1 });
  changeSettings('ann', 'g1', { item_scene_a: true }, { delay: 1000 });
  store.dispatch(selectChild(ben));
  await vi.advanceTimersByTimeAsync(1000);
  expect(sent()).toEqual([['ann', { kept: 1, speed: 1, item_scene_a: true }]]);
  expect(latestSettings('ann', 'g1')).toEqual({ kept: 1, speed: 1, item_scene_a: true });
  expect(latestSettings('ben', 'g1')).toEqual({ kept: 1 });
  expect(store.getState().common.child?.id).toBe('ben');
});

test('what waits is sent at once when the app goes out of sight', async () => {
  changeSettings('ann', 'g1', { speed: 1 });
  for (const [, tell] of appStates.mock.calls) tell('background');
  expect(sent()).toEqual([['ann', { kept: 1, speed: 1 }]]);
  await vi.advanceTimersByTimeAsync(2000);
  expect(sent()).toHaveLength(1);
});

test('what a failed save held goes with the next one', async () => {
  const onFailed = vi.fn();
  updateGameSettings.mockRejectedValueOnce('no network');
  changeSettings('ann', 'g1', { speed: 1 }, { onFailed });
  changeSettings('ann', 'g1', { speed: 2 }, { onFailed });
  await vi.advanceTimersByTimeAsync(2000);
  expect(onFailed.mock.calls).toEqual([['no network']]);
  expect(unsavedSettings('ann', 'g1')).toEqual({ speed: 2 });
  changeSettings('ann', 'g1', { voice: false });
  await vi.advanceTimersByTimeAsync(2000);
  expect(sent().at(-1)).toEqual(['ann', { kept: 1, speed: 2, voice: false }]);
  expect(unsavedSettings('ann', 'g1')).toEqual({});
});

test('a change during a save is sent after it', async () => {
  let answer = () => {};
  updateGameSettings.mockImplementationOnce(async (child, id, settings) => {
    await new Promise<void>((resolve) => {
      answer = resolve;
    });
    return Child.create({ ...child, games: [{ id, settings: toUtf8(settings) }] });
  });
  changeSettings('ann', 'g1', { speed: 1 });
  await vi.advanceTimersByTimeAsync(2000);
  changeSettings('ann', 'g1', { speed: 2 });
  await vi.advanceTimersByTimeAsync(2000);
  expect(sent()).toHaveLength(1);
  answer();
  await vi.advanceTimersByTimeAsync(0);
  expect(sent().map(([, settings]) => settings.speed)).toEqual([1, 2]);
});

test('a sign-out ends what waits and what has failed, also for the same family later', async () => {
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  changeSettings('ann', 'g1', { speed: 1 });
  updateGameSettings.mockRejectedValueOnce('no network');
  await vi.advanceTimersByTimeAsync(2000);
  changeSettings('ann', 'g2', { speed: 1 });
  store.dispatch({ type: '__RESET__' });
  store.dispatch(updateChildren(ann, ben));
  await vi.advanceTimersByTimeAsync(5000);
  expect(sent()).toHaveLength(1);
  expect([unsavedSettings('ann', 'g1'), unsavedSettings('ann', 'g2')]).toEqual([{}, {}]);
});
