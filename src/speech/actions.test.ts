import { beforeEach, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { dayjs } from '#i18n/dates.ts';
import { DataSet } from '#messages/generated/apipb/analytics.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { SpeechUser, SpeechUserList } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { noteSignOut } from '#sdk/app.ts';
import { SimplifiedAnalytics, Speech } from '#sdk/rpc/clients.ts';
import { cachedSpeechUserList, cacheSpeechUser, getActiveSpeechUser } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { refreshUsers } from './actions.ts';
import { loadProgress } from './progress.ts';

installTestHost();

const child = (userId: string, name = userId) =>
  SpeechUser.create({ userId, parentId: 'eve', annotations: { name } });
const names = () =>
  store
    .getState()
    .speech.userList.filter(({ isDisabled }) => !isDisabled)
    .map(({ annotations }) => annotations.name);

beforeEach(() => {
  store.dispatch({ type: '__RESET__' });
  store.dispatch({ type: 'CommonProfileUpdate', profile: Profile.create({ id: 'eve' }) });
  store.dispatch({ type: 'SpeechUserListSet', userList: [child('ada'), child('bob')] });
  store.dispatch({ type: 'SpeechUserSet', user: child('ada') });
});

const answer = (users: SpeechUser[]) =>
  vi.spyOn(Speech.prototype, 'getUsers').mockResolvedValue(SpeechUserList.create({ users }));

test('a child that was removed on another device is gone here, and another one is active', async () => {
  cacheSpeechUser(child('ada'));
  answer([child('bob', 'Bobby')]);
  await store.dispatch(refreshUsers());
  expect(names()).toEqual(['Bobby']);
  expect(store.getState().speech.user.userId).toBe('bob');
  expect(getActiveSpeechUser()).toBe('bob');
  expect(cachedSpeechUserList().map(({ userId }) => userId)).toEqual(['bob']);
  // The next child gets another avatar than the removed one had.
  expect(store.getState().speech.userList).toHaveLength(2);
});

test('what was changed here while the answer was on its way stays', async () => {
  answer([child('ada'), child('bob')]);
  const refreshed = store.dispatch(refreshUsers());
  store.dispatch({ type: 'SpeechUpsertUser', user: child('ada', 'Ada Lou') });
  await refreshed;
  expect(names()).toEqual(['Ada Lou', 'bob']);
});

test('an answer that lacks what it needs leaves the week as it was known', async () => {
  const today = dayjs().format('YYYY-MM-DD');
  const practised = async (names: string[], cells: object[]) => {
    const columns = names.map((name) => ({ name }));
    const rows = cells.length ? [{ values: cells }] : [];
    vi.spyOn(SimplifiedAnalytics.prototype, 'byName').mockResolvedValue(
      DataSet.create({ columns, rows }),
    );
    await store.dispatch(loadProgress(true));
    return store.getState().speech.analytics.ada?.byDate[today];
  };
  const [kid, date, duration] = [{ str: 'ada' }, { str: today }, { real: 60_000 }];
  expect(await practised(['duration', 'kid', 'date'], [duration, kid, date])).toBe(60_000);
  expect(await practised(['kid', 'date'], [kid, date])).toBe(60_000);
  expect(await practised(['kid', 'date', 'duration'], [kid, date])).toBe(60_000);
  expect(await practised([], [])).toBeUndefined();
});

test('a question that the family before has left open keeps no other from its week', async () => {
  const ask = vi.spyOn(SimplifiedAnalytics.prototype, 'byName');
  ask.mockReturnValueOnce(new Promise(() => {}));
  store.dispatch(loadProgress(true));
  const columns = [{ name: 'kid' }, { name: 'date' }, { name: 'duration' }];
  const values = [{ str: 'ada' }, { str: '2026-01-01' }, { real: 1 }];
  ask.mockResolvedValue(DataSet.create({ columns, rows: [{ values }] }));
  noteSignOut();
  store.dispatch({ type: '__RESET__' });
  await store.dispatch(loadProgress(true));
  expect(store.getState().speech.analytics).toHaveProperty('ada');
});
