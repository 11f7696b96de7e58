import { beforeEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { DataSet } from '#messages/generated/apipb/analytics.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { SpeechUser, SpeechUserList } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { markAccountLeft } from '#sdk/app.ts';
import { SimplifiedAnalytics, Speech } from '#sdk/rpc/clients.ts';
import { cachedSpeechUserList, cacheSpeechUser, getActiveSpeechUser } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { refreshUsers } from './actions.ts';
import { loadProgress } from './progress.ts';

installTestHost();

const createChild = (userId: string, name = userId) =>
  SpeechUser.create({ userId, parentId: 'eve', annotations: { name } });
const childNames = () =>
  store
    .getState()
    .speech.userList.filter(({ isDisabled }) => !isDisabled)
    .map(({ annotations }) => annotations.name);

beforeEach(() => {
  store.dispatch({ type: '__RESET__' });
  store.dispatch({ type: 'CommonProfileUpdate', profile: Profile.create({ id: 'eve' }) });
  store.dispatch({ type: 'SpeechUserListSet', userList: [createChild('ada'), createChild('bob')] });
  store.dispatch({ type: 'SpeechUserSet', user: createChild('ada') });
});

const mockUsers = (users: SpeechUser[]) =>
  vi.spyOn(Speech.prototype, 'getUsers').mockResolvedValue(SpeechUserList.create({ users }));

test('hides the active child when another device has removed it, and activates another', async () => {
  cacheSpeechUser(createChild('ada'));
  mockUsers([createChild('bob', 'Bobby')]);
  await store.dispatch(refreshUsers());
  expect(childNames()).toEqual(['Bobby']);
  expect(store.getState().speech.user.userId).toBe('bob');
  expect(getActiveSpeechUser()).toBe('bob');
  expect(cachedSpeechUserList().map(({ userId }) => userId)).toEqual(['bob']);
  // The removed child stays in the list, so that a new child doesn't get its avatar
  expect(store.getState().speech.userList).toHaveLength(2);
});

test('keeps a change to a child that was made during a refresh', async () => {
  mockUsers([createChild('ada'), createChild('bob')]);
  const refresh = store.dispatch(refreshUsers());
  store.dispatch({ type: 'SpeechUpsertUser', user: createChild('ada', 'Ada Lou') });
  await refresh;
  expect(childNames()).toEqual(['Ada Lou', 'bob']);
});

test('keeps the known practice durations when a response with rows lacks a column or a cell', async () => {
  const today = dayjs().format('YYYY-MM-DD');
  const loadPractice = async (names: string[], cells: object[]) => {
    const columns = names.map((name) => ({ name }));
    const rows = cells.length ? [{ values: cells }] : [];
    vi.spyOn(SimplifiedAnalytics.prototype, 'byName').mockResolvedValue(
      DataSet.create({ columns, rows }),
    );
    await store.dispatch(loadProgress(true));
    return store.getState().speech.analytics.ada?.byDate[today];
  };
  const [kid, date, duration] = [{ str: 'ada' }, { str: today }, { real: 60_000 }];
  expect(await loadPractice(['duration', 'kid', 'date'], [duration, kid, date])).toBe(60_000);
  expect(await loadPractice(['kid', 'date'], [kid, date])).toBe(60_000);
  expect(await loadPractice(['kid', 'date', 'duration'], [kid, date])).toBe(60_000);
  expect(await loadPractice([], [])).toBeUndefined();
});

test('loads practice durations while a request of the previous account is still pending', async () => {
  const request = vi.spyOn(SimplifiedAnalytics.prototype, 'byName');
  request.mockReturnValueOnce(new Promise(() => {}));
  store.dispatch(loadProgress(true));
  const columns = [{ name: 'kid' }, { name: 'date' }, { name: 'duration' }];
  const values = [{ str: 'ada' }, { str: '2026-01-01' }, { real: 1 }];
  request.mockResolvedValue(DataSet.create({ columns, rows: [{ values }] }));
  markAccountLeft();
  store.dispatch({ type: '__RESET__' });
  await store.dispatch(loadProgress(true));
  expect(store.getState().speech.analytics).toHaveProperty('ada');
});
