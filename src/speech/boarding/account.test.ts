import { afterEach, expect, test, vi } from 'vitest';
import { services } from '#messages/generated/services.ts';
import type { Session } from '#sdk/session/index.ts';
import { createCaller } from '../../../backend/testing.ts';
import { withPhone } from '../../../shell/testing/phone.ts';

const phone = withPhone();
const SPEECH = 'kavuni.speech.v1.Speech';

/** Ends the session of the previous app process, which would otherwise go on working. */
let endSession = () => {};
afterEach(() => {
  vi.restoreAllMocks();
  endSession();
});

async function restartApp() {
  endSession();
  phone.restart({ app: 'speech', edition: 'speech' });
  const { getRemoteConfig } = await import('#account/setUp/remoteConfig.ts');
  const { updateCloudData } = await import('#app/actions.ts');
  const { store } = await import('#app/store/index.ts');
  endSession = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  const { setTopLevelNavigator } = await import('#app/navigation/service.ts');
  await new Promise<void>((resolve) =>
    getRemoteConfig((cloud) => {
      store.dispatch(updateCloudData(cloud));
      resolve();
    }),
  );
  const reset = vi.fn();
  setTopLevelNavigator({ reset });
  return {
    store,
    page: () => reset.mock.lastCall?.[0].at(-1),
    profile: () => store.getState().config.session?.profileID,
    ...(await import('./account.ts')),
    ...(await import('#account/delegate.ts')),
    ...(await import('#sdk/storage/index.ts')),
  };
}

/** Returns the ids of the catalogue's exercises that the service has counted for the first child. */
async function fetchPractised({ accessToken, profileID }: Session): Promise<string[]> {
  const client = createCaller(phone.backend.rpcAddress, accessToken);
  const { getUser } = services[SPEECH];
  const child = await client.call(getUser, { userId: profileID });
  client.close();
  return child.progress.map(({ exerciseId }) => exerciseId);
}

test('reopens an anonymous account, and deletes its data when another account registers', async () => {
  const firstApp = await restartApp();
  await firstApp.startAnonymously();
  expect(firstApp.page()).toBe('Preflight');
  const id = firstApp.profile();
  const { session } = firstApp.store.getState().config;
  firstApp.setItem('note', 'of the first family');
  const { setup } = await import('../reminders.ts');
  await setup('en');

  const secondApp = await restartApp();
  const { setSession } = await import('#app/actions.ts');
  if (session) secondApp.store.dispatch(setSession(session));
  await secondApp.startAnonymously();
  expect(secondApp.profile()).toBe(id);
  expect(secondApp.getItem('note')).toBe('of the first family');

  const thirdApp = await restartApp();
  await new thirdApp.Delegate().register(
    'A',
    'B',
    'other@example.com',
    'playtime',
    thirdApp.enterAccount,
  );
  expect(thirdApp.cachedProfile()?.email).toBe('other@example.com');
  expect(thirdApp.getItem('note')).toBeNull();
  const { modules } = await import('#sdk/native/modules.ts');
  await expect.poll(() => modules.LocalNotifications.list()).toEqual([]);
  expect(thirdApp.store.getState().speech.userList.map(({ userId }) => userId)).toEqual([
    thirdApp.profile(),
  ]);
});

test('replaces an anonymous account only when the service no longer knows it', async () => {
  const app = await restartApp();
  const { Alert } = await import('react-native');
  vi.spyOn(Alert, 'alert').mockReturnValue();
  const startWithError = async (status: number) => {
    phone.backend.faults.set(`${SPEECH}/GetUsers`, { kind: 'fail', status, times: 1 });
    await app.startAnonymously();
    return app.profile();
  };
  // gRPC status codes: 14 is "unavailable", 5 is "not found"
  const id = await startWithError(14);
  expect(await startWithError(14)).toBe(id);
  expect(await startWithError(5)).not.toBe(id);
  expect(app.page()).toBe('Preflight');
});

test.each([
  ['GetProfile', 'missing', 30],
  ['GetUsers', 'missing', 30],
  ['GetUsers', 'empty', 30],
  ['Fetch', 'missing', 70],
])(
  'shows an alert if the response to %s is %s, and opens the account at the next attempt',
  async (call, fault, limitSeconds) => {
    const app = await restartApp();
    const { Alert } = await import('react-native');
    const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
    if (fault === 'missing') phone.holdRequest(`/${call}`);
    else phone.backend.faults.set(`${SPEECH}/${call}`, { kind: 'lie', message: '', times: 1 });
    await phone.finishWithin(limitSeconds, app.startAnonymously());
    expect(app.page()).toBe('Boarding');
    expect(alert).toHaveBeenCalledOnce();
    await phone.finishWithin(30, app.startAnonymously());
    expect(app.page()).toBe('Preflight');
    expect(app.store.getState().speech.user.userId).toBe(app.profile());
  },
);

test.each(['/UpdateUser', '/StatusOfUser'])(
  'opens an anonymous account without a response to %s',
  async (call) => {
    const app = await restartApp();
    phone.holdRequest(call);
    await phone.finishWithin(15, app.startAnonymously());
    expect(app.page()).toBe('Preflight');
  },
);

test('sends all practice before a sign-out, even if a request hangs', async () => {
  const app = await restartApp();
  await new app.Delegate().register('A', 'B', 'patient@example.com', 'playtime', app.enterAccount);
  const { session } = app.store.getState().config;
  if (!session) throw new Error('nobody is signed in');
  const { reportPractice } = await import('../outbox.ts');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  phone.holdRequest('/CompleteKidExercise');
  const userId = session.profileID;
  reportPractice(userId, { exerciseId: 'moo' });
  await vi.advanceTimersByTimeAsync(3000);
  reportPractice(userId, { exerciseId: 'baa' });
  await phone.finishWithin(20, signOutAndReset());
  expect(await fetchPractised(session)).toEqual(['moo', 'baa']);
});

test('sends practice while a daily goal fails to save, and saves the latest goal later', async () => {
  const app = await restartApp();
  await app.startAnonymously();
  const { session } = app.store.getState().config;
  if (!session) throw new Error('nobody is signed in');
  const { reportPractice } = await import('../outbox.ts');
  const { dailyGoal } = await import('../unsentChoices.ts');
  phone.backend.faults.set(`${SPEECH}/UpdateUser`, { kind: 'fail', status: 13 });
  dailyGoal.save(session.profileID, 1800);
  await reportPractice(session.profileID, { exerciseId: 'moo' });
  expect(await fetchPractised(session)).toEqual(['moo']);
  const { hasUnsent, sendUnsent } = await import('#common/unsentData.ts');
  expect(hasUnsent()).toBe(true);
  // The service saves the first goal only after the second was chosen, and its response is lost
  phone.backend.faults.set('*', { kind: 'drop' });
  dailyGoal.save(session.profileID, 2400);
  await sendUnsent();
  phone.backend.faults.clear();
  const { Speech } = await import('#sdk/rpc/clients.ts');
  const { getUser } = await import('../users.ts');
  const lateRequest = { userId: session.profileID, streakTarget: 1800 };
  await new Speech().updateUser({ fields: { paths: ['streak_target'] }, user: lateRequest });
  await sendUnsent();
  expect((await getUser(session.profileID)).streakTarget).toBe(2400);
});

test('discards unsent skipped stages when a repeated developmental test skips none', async () => {
  const app = await restartApp();
  await app.startAnonymously();
  const { speech } = app.store.getState();
  const userId = speech.user.userId ?? '';
  const { stageSkips } = await import('../unsentChoices.ts');
  const { prepareUserLP } = await import('../levelSkipping.ts');
  const { getUser } = await import('../users.ts');
  const { sendUnsent } = await import('#common/unsentData.ts');
  const request = phone.holdRequest('/GetUsers');
  stageSkips.save(userId, { trackName: 'Default_2', skippedStages: {} });
  const release = await request;
  prepareUserLP({ 'age.12': 1 });
  release();
  await sendUnsent();
  expect((await getUser(userId)).annotations.lp_skip).toBeUndefined();
});

test('sends unsent practice before a sign-out', async () => {
  const app = await restartApp();
  await new app.Delegate().register(
    'A',
    'B',
    'practising@example.com',
    'playtime',
    app.enterAccount,
  );
  const { session } = app.store.getState().config;
  if (!session) throw new Error('nobody is signed in');
  const { reportPractice } = await import('../outbox.ts');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const call = `${SPEECH}/CompleteKidExercise`;
  phone.backend.faults.set(call, { kind: 'drop', times: 1 });
  await reportPractice(session.profileID, { exerciseId: 'moo' });
  expect(await fetchPractised(session)).toEqual([]);
  await signOutAndReset();
  expect(app.profile()).toBeUndefined();
  expect(await fetchPractised(session)).toEqual(['moo']);
});

test('sends all practice before a sign-out and counts it once, even if a response is lost', async () => {
  const app = await restartApp();
  await app.startAnonymously();
  const { config, speech } = app.store.getState();
  const { profileID: userId = '' } = config.session ?? {};
  const stage = speech.tracks?.[0]?.stages[0];
  const { exerciseId = '' } = stage?.exercises[0] ?? {};
  const { reportPractice } = await import('../outbox.ts');
  const { getUser } = await import('../users.ts');
  const { sendBeforeSignOut } = await import('#common/unsentData.ts');
  phone.backend.faults.set('*', { kind: 'drop' });
  for (const practice of [{ exerciseId, stageId: stage?.id }, { exerciseId: 'moo' }])
    for (const _ of [1, 2]) await reportPractice(userId, practice);
  phone.backend.faults.clear();
  phone.backend.faults.set(`${SPEECH}/CompleteStageExercise`, { kind: 'cut', times: 1 });
  expect(await sendBeforeSignOut()).toBe(true);
  const { stages } = await getUser(userId);
  expect(stages[stage?.id ?? '']?.items[exerciseId]?.currentProgress).toBe(2);
});

test('sends other completed exercises when the request for one fails, and retries that one later', async () => {
  const app = await restartApp();
  await app.startAnonymously();
  const { config, speech } = app.store.getState();
  const { profileID: userId = '' } = config.session ?? {};
  const stage = speech.tracks?.[0]?.stages[0];
  const [failingId = '', other = ''] = stage?.exercises.map(({ exerciseId }) => exerciseId) ?? [];
  const { reportPractice } = await import('../outbox.ts');
  const { getUser } = await import('../users.ts');
  const { sendUnsent } = await import('#common/unsentData.ts');
  const fetchCounts = async () => {
    const { items = {} } = (await getUser(userId)).stages[stage?.id ?? ''] ?? {};
    return [failingId, other].map((id) => items[id]?.currentProgress ?? 0);
  };
  phone.backend.faults.set('*', { kind: 'drop' });
  for (const exerciseId of [failingId, failingId, other])
    await reportPractice(userId, { exerciseId, stageId: stage?.id });
  phone.backend.faults.clear();
  const call = `${SPEECH}/CompleteStageExercise`;
  phone.backend.faults.set(call, { kind: 'fail', status: 13, times: 1 });
  await sendUnsent();
  expect(await fetchCounts()).toEqual([0, 1]);
  await sendUnsent();
  expect(await fetchCounts()).toEqual([2, 1]);
});

test('sends other completed exercises if the request for one on the learning path hangs', async () => {
  const app = await restartApp();
  await app.startAnonymously();
  const { config, speech } = app.store.getState();
  if (!config.session) throw new Error('nobody is signed in');
  const userId = config.session.profileID;
  const stage = speech.tracks?.[0]?.stages[0];
  const [exerciseId = '', other = ''] =
    stage?.exercises.map((exercise) => exercise.exerciseId) ?? [];
  const { reportPractice } = await import('../outbox.ts');
  const { getUser } = await import('../users.ts');
  phone.holdRequest('/CompleteStageExercise');
  reportPractice(userId, { exerciseId, stageId: stage?.id });
  await phone.finishWithin(5, reportPractice(userId, { exerciseId: 'moo' }));
  expect(await fetchPractised(config.session)).toContain('moo');
  await phone.finishWithin(20, reportPractice(userId, { exerciseId: other, stageId: stage?.id }));
  const { items = {} } = (await getUser(userId)).stages[stage?.id ?? ''] ?? {};
  expect(Object.keys(items)).toEqual([other]);
  // An anonymous account is lost with the sign-out, which therefore doesn't wait for unsent data
  const { signOutAndReset } = await import('#settings/signOut.ts');
  await signOutAndReset();
  expect(app.profile()).toBeUndefined();
});

test('signs out and opens the welcome screen if an account fails to load after a switch', async () => {
  const app = await restartApp();
  const { Alert } = await import('react-native');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  phone.backend.faults.set(`${SPEECH}/GetUsers`, { kind: 'fail' });
  await new app.Delegate().register(
    'A',
    'B',
    'unlucky@example.com',
    'playtime',
    app.openSwitchedAccount,
  );
  expect(alert).toHaveBeenCalledWith('Failed to login');
  expect(app.page()).toBe('Boarding');
  expect(app.profile()).toBeUndefined();
  expect(app.cachedProfile()).toBeUndefined();
});
