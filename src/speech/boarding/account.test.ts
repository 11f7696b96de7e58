import { afterEach, expect, test, vi } from 'vitest';
import { services } from '#messages/generated/services.ts';
import type { Session } from '#sdk/session/index.ts';
import { createCaller } from '../../../backend/testing.ts';
import { withPhone } from '../../../shell/testing/phone.ts';

const held = withPhone();
const SPEECH = 'kavuni.speech.v1.Speech';

/** Ends what the last process would still do for its account. */
let leave = () => {};
afterEach(() => {
  vi.restoreAllMocks();
  leave();
});

/** The app started anew, as far as the sign-in needs it. */
async function start() {
  leave();
  held.restart({ app: 'speech', edition: 'speech' });
  const { getRemoteConfig } = await import('#account/setUp/remoteConfig.ts');
  const { updateCloudData } = await import('#app/actions.ts');
  const { store } = await import('#app/store/index.ts');
  leave = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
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

/** What the service knows of the first child's practice. */
async function practisedBy({ accessToken, profileID }: Session): Promise<string[]> {
  const family = createCaller(held.backend.rpcAddress, accessToken);
  const { getUser } = services[SPEECH];
  const child = await family.call(getUser, { userId: profileID });
  family.close();
  return child.progress.map(({ exerciseId }) => exerciseId);
}

test('an anonymous account that could not be started is gone on with; nobody else finds it', async () => {
  const first = await start();
  await first.startAnonymously();
  expect(first.page()).toBe('Preflight');
  const id = first.profile();
  const { session } = first.store.getState().config;
  first.setItem('note', 'of the first family');
  const { setup } = await import('../reminders.ts');
  await setup('en');

  const second = await start();
  const { setSession } = await import('#app/actions.ts');
  if (session) second.store.dispatch(setSession(session));
  await second.startAnonymously();
  expect(second.profile()).toBe(id);
  expect(second.getItem('note')).toBe('of the first family');

  const third = await start();
  await new third.Delegate().register(
    'A',
    'B',
    'other@example.com',
    'playtime',
    third.enterAccount,
  );
  expect(third.cachedProfile()?.email).toBe('other@example.com');
  expect(third.getItem('note')).toBeNull();
  const { modules } = await import('#sdk/native/modules.ts');
  await expect.poll(() => modules.LocalNotifications.list()).toEqual([]);
  expect(third.store.getState().speech.userList.map(({ userId }) => userId)).toEqual([
    third.profile(),
  ]);
});

test('an anonymous account is given up only when the service no longer knows it', async () => {
  const app = await start();
  const { Alert } = await import('react-native');
  vi.spyOn(Alert, 'alert').mockReturnValue();
  const startWith = async (status: number) => {
    held.backend.faults.set(`${SPEECH}/GetUsers`, { kind: 'fail', status, times: 1 });
    await app.startAnonymously();
    return app.profile();
  };
  const id = await startWith(14);
  expect(await startWith(14)).toBe(id);
  expect(await startWith(5)).not.toBe(id);
  expect(app.page()).toBe('Preflight');
});

test.each([
  ['GetProfile', 'silent', 30],
  ['GetUsers', 'silent', 30],
  ['GetUsers', 'empty', 30],
  ['Fetch', 'silent', 70],
])(
  'a start whose %s stays %s says so, and the next one brings a child',
  async (call, fault, limit) => {
    const app = await start();
    const { Alert } = await import('react-native');
    const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
    if (fault === 'silent') held.silence(`/${call}`);
    else held.backend.faults.set(`${SPEECH}/${call}`, { kind: 'lie', message: '', times: 1 });
    await held.within(limit, app.startAnonymously());
    expect(app.page()).toBe('Boarding');
    expect(alert).toHaveBeenCalledOnce();
    await held.within(30, app.startAnonymously());
    expect(app.page()).toBe('Preflight');
    expect(app.store.getState().speech.user.userId).toBe(app.profile());
  },
);

test.each(['/UpdateUser', '/StatusOfUser'])(
  'without an answer to %s a child starts all the same',
  async (call) => {
    const app = await start();
    held.silence(call);
    await held.within(15, app.startAnonymously());
    expect(app.page()).toBe('Preflight');
  },
);

test('a practice whose call hangs is not lost by a sign-out, nor is the next one', async () => {
  const app = await start();
  await new app.Delegate().register('A', 'B', 'patient@example.com', 'playtime', app.enterAccount);
  const { session } = app.store.getState().config;
  if (!session) throw new Error('nobody is signed in');
  const { reportPractice } = await import('../outbox.ts');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  held.silence('/CompleteKidExercise');
  const userId = session.profileID;
  reportPractice(userId, { exerciseId: 'moo' });
  await vi.advanceTimersByTimeAsync(3000);
  reportPractice(userId, { exerciseId: 'baa' });
  await held.within(20, signOutAndReset());
  expect(await practisedBy(session)).toEqual(['moo', 'baa']);
});

test('a goal that the service does not take keeps no practice from it', async () => {
  const app = await start();
  await app.startAnonymously();
  const { session } = app.store.getState().config;
  if (!session) throw new Error('nobody is signed in');
  const { reportPractice } = await import('../outbox.ts');
  const { dailyGoal } = await import('../unsentChoices.ts');
  held.backend.faults.set(`${SPEECH}/UpdateUser`, { kind: 'fail', status: 13 });
  dailyGoal.keep(session.profileID, 1800);
  await reportPractice(session.profileID, { exerciseId: 'moo' });
  expect(await practisedBy(session)).toEqual(['moo']);
  const { isWaiting, sendWaiting } = await import('#common/waiting.ts');
  expect(isWaiting()).toBe(true);
  // The first choice is carried out after the second was made, and its answer is lost.
  held.backend.faults.set('*', { kind: 'drop' });
  dailyGoal.keep(session.profileID, 2400);
  await sendWaiting();
  held.backend.faults.clear();
  const { Speech } = await import('#sdk/rpc/clients.ts');
  const { getUser } = await import('../users.ts');
  const late = { userId: session.profileID, streakTarget: 1800 };
  await new Speech().updateUser({ fields: { paths: ['streak_target'] }, user: late });
  await sendWaiting();
  expect((await getUser(session.profileID)).streakTarget).toBe(2400);
});

test('levels that a second test takes back before the service has them are not skipped', async () => {
  const app = await start();
  await app.startAnonymously();
  const { speech } = app.store.getState();
  const userId = speech.user.userId ?? '';
  const { skippedLevels } = await import('../unsentChoices.ts');
  const { prepareUserLP } = await import('../levelSkipping.ts');
  const { getUser } = await import('../users.ts');
  const { sendWaiting } = await import('#common/waiting.ts');
  const asked = held.silence('/GetUsers');
  skippedLevels.keep(userId, { trackName: 'Default_2', skippedStages: {} });
  const answer = await asked;
  prepareUserLP({ 'age.12': 1 });
  answer();
  await sendWaiting();
  expect((await getUser(userId)).annotations.lp_skip).toBeUndefined();
});

test('practice that waits on the device reaches the service before a sign-out', async () => {
  const app = await start();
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
  held.backend.faults.set(call, { kind: 'drop', times: 1 });
  await reportPractice(session.profileID, { exerciseId: 'moo' });
  expect(await practisedBy(session)).toEqual([]);
  await signOutAndReset();
  expect(app.profile()).toBeUndefined();
  expect(await practisedBy(session)).toEqual(['moo']);
});

test('one lost call on a network that works neither asks the parent nor counts twice', async () => {
  const app = await start();
  await app.startAnonymously();
  const { config, speech } = app.store.getState();
  const { profileID: userId = '' } = config.session ?? {};
  const stage = speech.tracks?.[0]?.stages[0];
  const { exerciseId = '' } = stage?.exercises[0] ?? {};
  const { reportPractice } = await import('../outbox.ts');
  const { getUser } = await import('../users.ts');
  const { sendBeforeLeaving } = await import('#common/waiting.ts');
  held.backend.faults.set('*', { kind: 'drop' });
  for (const practice of [{ exerciseId, stageId: stage?.id }, { exerciseId: 'moo' }])
    for (const _ of [1, 2]) await reportPractice(userId, practice);
  held.backend.faults.clear();
  held.backend.faults.set(`${SPEECH}/CompleteStageExercise`, { kind: 'cut', times: 1 });
  expect(await sendBeforeLeaving()).toBe(true);
  const { stages } = await getUser(userId);
  expect(stages[stage?.id ?? '']?.items[exerciseId]?.currentProgress).toBe(2);
});

test('a practice that the service refuses for now holds up only those of its exercise', async () => {
  const app = await start();
  await app.startAnonymously();
  const { config, speech } = app.store.getState();
  const { profileID: userId = '' } = config.session ?? {};
  const stage = speech.tracks?.[0]?.stages[0];
  const [refused = '', other = ''] = stage?.exercises.map(({ exerciseId }) => exerciseId) ?? [];
  const { reportPractice } = await import('../outbox.ts');
  const { getUser } = await import('../users.ts');
  const { sendWaiting } = await import('#common/waiting.ts');
  const counted = async () => {
    const { items = {} } = (await getUser(userId)).stages[stage?.id ?? ''] ?? {};
    return [refused, other].map((id) => items[id]?.currentProgress ?? 0);
  };
  held.backend.faults.set('*', { kind: 'drop' });
  for (const exerciseId of [refused, refused, other])
    await reportPractice(userId, { exerciseId, stageId: stage?.id });
  held.backend.faults.clear();
  const call = `${SPEECH}/CompleteStageExercise`;
  held.backend.faults.set(call, { kind: 'fail', status: 13, times: 1 });
  await sendWaiting();
  expect(await counted()).toEqual([0, 1]);
  await sendWaiting();
  expect(await counted()).toEqual([2, 1]);

  // An earlier version has sent it, and only the answer was lost.
  const { setItem } = await import('#sdk/storage/index.ts');
  const practices = [{ exerciseId: 'moo' }, { exerciseId: other, stageId: stage?.id }];
  const unsent = practices.map((practice, at) => ({ ...practice, completedAt: at + 1 }));
  const before = '0 stars and 0';
  setItem(`unsent-practice:${userId}`, JSON.stringify({ practices: unsent, before, sentAt: 1 }));
  await sendWaiting();
  expect(await counted()).toEqual([2, 1]);
});

test('a practice on the path that may still be carried out holds back no other exercise', async () => {
  const app = await start();
  await app.startAnonymously();
  const { config, speech } = app.store.getState();
  if (!config.session) throw new Error('nobody is signed in');
  const userId = config.session.profileID;
  const stage = speech.tracks?.[0]?.stages[0];
  const [exerciseId = '', other = ''] = stage?.exercises.map((one) => one.exerciseId) ?? [];
  const { reportPractice } = await import('../outbox.ts');
  const { getUser } = await import('../users.ts');
  held.silence('/CompleteStageExercise');
  reportPractice(userId, { exerciseId, stageId: stage?.id });
  await held.within(5, reportPractice(userId, { exerciseId: 'moo' }));
  expect(await practisedBy(config.session)).toContain('moo');
  await held.within(20, reportPractice(userId, { exerciseId: other, stageId: stage?.id }));
  const { items = {} } = (await getUser(userId)).stages[stage?.id ?? ''] ?? {};
  expect(Object.keys(items)).toEqual([other]);
  // An account that is lost itself is left without waiting or a second question.
  const { signOutAndReset } = await import('#settings/signOut.ts');
  await signOutAndReset();
  expect(app.profile()).toBeUndefined();
});

test('an account that cannot be loaded after a change is left for the welcome', async () => {
  const app = await start();
  const { Alert } = await import('react-native');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  held.backend.faults.set(`${SPEECH}/GetUsers`, { kind: 'fail' });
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
