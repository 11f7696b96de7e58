import { afterEach, expect, test } from 'vitest';
import { withPhone } from '../../../shell/testing/phone.ts';

const held = withPhone();

/** Ends what the last process would still do for its account. */
let leave = () => {};
afterEach(() => leave());

/** The app started anew, and somebody who registers. */
async function register(email: string) {
  leave();
  held.restart();
  const { getRemoteConfig } = await import('#account/setUp/remoteConfig.ts');
  const { initialData, updateCloudData } = await import('#app/actions.ts');
  const { store } = await import('#app/store/index.ts');
  leave = () => store.dispatch({ type: 'ConfigSessionSet', session: undefined });
  store.dispatch(initialData());
  await new Promise<void>((resolve) =>
    getRemoteConfig((cloud) => {
      store.dispatch(updateCloudData(cloud));
      resolve();
    }),
  );
  const { Delegate } = await import('#account/delegate.ts');
  const { initFamilyAccount } = await import('./account.ts');
  await new Delegate().register('A', 'B', email, 'playtime', initFamilyAccount);
  return { store, ...(await import('#sdk/storage/index.ts')) };
}

test('a family finds nothing of one that has left the phone without signing out', async () => {
  const first = await register('first@example.com');
  const { TUTORIAL_SHOWN_KEY } = await import('#app/constants/storageKeys.ts');
  first.setItem(TUTORIAL_SHOWN_KEY, 'completed');

  const second = await register('second@example.com');
  expect(second.getItem(TUTORIAL_SHOWN_KEY)).toBeNull();
  expect(second.store.getState().config.isTutorialShown).toBe('notcompleted');
  expect(second.cachedProfile()?.email).toBe('second@example.com');
});
