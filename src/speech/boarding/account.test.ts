import { afterEach, expect, test, vi } from 'vitest';
import { createCaller } from '../../../backend/testing.ts';
import { withPhone } from '../../../shell/testing/phone.ts';

const held = withPhone();

/** Ends what the last process would still do for its account. */
let leave = () => {};
afterEach(() => leave());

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

test('practice that waits on the device reaches the service before a sign-out', async () => {
  const app = await start();
  await app.startAnonymously();
  const { session } = app.store.getState().config;
  if (!session) throw new Error('nobody is signed in');
  const { reportPractice, sendSoon } = await import('../outbox.ts');
  const { signOutAndReset } = await import('#settings/signOut.ts');
  const call = 'kavuni.speech.v1.Speech/CompleteKidExercise';
  held.backend.faults.set(call, { kind: 'drop', times: 1 });
  expect(await reportPractice(session.profileID, { exerciseId: 'moo' })).toBe(false);
  await signOutAndReset(sendSoon);
  expect(app.profile()).toBeUndefined();

  const { services } = await import('#messages/generated/services.ts');
  const family = createCaller(held.backend.rpcAddress, session.accessToken);
  const { getUser } = services['kavuni.speech.v1.Speech'];
  const child = await family.call(getUser, { userId: session.profileID });
  family.close();
  expect(child.progress.map(({ exerciseId }) => exerciseId)).toEqual(['moo']);
});

test('an account that cannot be loaded after a change is left for the welcome', async () => {
  const app = await start();
  const { Alert } = await import('react-native');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  held.backend.faults.set('kavuni.speech.v1.Speech/GetUsers', { kind: 'fail' });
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
