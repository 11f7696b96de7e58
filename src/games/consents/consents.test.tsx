import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { Child, ChildGameEntry } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

beforeEach(() => {
  vi.resetModules();
  mockDevice({ edition: 'corvanta', services: () => new Promise(() => {}) });
});

/** Signs in a family with one child. */
async function signIn(id: string) {
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  const { Session } = await import('#sdk/session/index.ts');
  const claims = btoa(JSON.stringify({ sub: id }));
  store.dispatch(setSession(new Session(`h.${claims}.s`, 'Bearer', 'r')));
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  return {
    store,
    currentPage: () => store.getState().navigation.url,
    loadProfile: (profile: Partial<Profile> = {}) =>
      store.dispatch({ type: 'CommonProfileUpdate', profile: Profile.create({ id, ...profile }) }),
  };
}

/** Signs in a family that has accepted the privacy disclosure, and opens child mode. */
async function startPlay(id = 'p') {
  const family = await signIn(id);
  const { navigationReset } = await import('#app/actions.ts');
  family.loadProfile({ labels: { corvanta_aydinlatma: 'true' } });
  family.store.dispatch(navigationReset('/child?page=home', 'test'));
  return family;
}

test.each([
  ['/appselect', false],
  ['/aydinlatma', false],
  ['/preflight', true],
])('opens a link received on %s after the disclosure is accepted', async (path, isLoading) => {
  const { store, currentPage, loadProfile } = await signIn(path);
  const { navigationPush, navigationReset, keepGateOpen } = await import('#app/actions.ts');
  const { passGate } = await import('#app/gate/actions.ts');
  const { acceptDisclosure, continueAfterConsent } = await import('./consents.ts');
  if (!isLoading) loadProfile();
  store.dispatch(navigationReset(path, 'test'));

  store.dispatch(navigationPush('kavunifamily://app/family/catalog', 'applink', false, true));
  if (isLoading) {
    expect(currentPage()).toMatchObject({ path, query: { parental_gate: '1' } });
    loadProfile();
    store.dispatch(navigationReset(keepGateOpen('/aydinlatma', currentPage()), 'test'));
    store.dispatch(passGate());
  }
  expect(currentPage().path).toBe('/aydinlatma');
  expect(currentPage().query.parental_gate).toBeUndefined();

  store.dispatch(acceptDisclosure());
  store.dispatch(continueAfterConsent('test'));
  expect(currentPage()).toMatchObject({
    path: '/child',
    query: { page: 'home', parental_gate: '1' },
  });
  store.dispatch(passGate());
  expect(currentPage()).toMatchObject({ path: '/family/catalog', fromDeeplink: true });
});

test('asks a grown-up for consent before the camera game opens', async () => {
  const { passGate } = await import('#app/gate/actions.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  const { startGame } = await import('../launcher.ts');
  const openGame = vi.spyOn(modules.KavuniGame, 'openEmotionsGame').mockReturnValue();
  const game = { gameId: 'g', labels: { 'corvanta-emotions-ai-game': 'yes' } } as never;
  const { store, currentPage } = await startPlay();
  await startGame(game);
  expect(currentPage()).toMatchObject({ path: '/child', query: { parental_gate: '1' } });
  store.dispatch(passGate());
  expect(currentPage().path).toBe('/mlConsent');
  expect(openGame).not.toHaveBeenCalled();
});

test.each([
  ['Kabul Et', 'granted', 1],
  ['Kabul Et', 'denied', 0],
  ['Kabul Et', 'blocked', 0],
  ['Reddet', 'granted', 0],
] as const)(
  'after the answer "%s" and the camera permission "%s", opens the camera game %i times',
  async (answer, permission, openCount) => {
    const { modules } = await import('#sdk/native/modules.ts');
    const { permissions } = await import('#sdk/native/permissions.ts');
    const { startGame } = await import('../launcher.ts');
    const { createGame } = await import('../records.ts');
    const { MLConsentModal } = await import('./MLConsentModal.tsx');
    const openGame = vi.spyOn(modules.KavuniGame, 'openEmotionsGame').mockReturnValue();
    const requestPermission = vi.spyOn(permissions, 'request').mockResolvedValue(permission);
    const { store } = await startPlay(`${answer}, ${permission}`);
    const labels = { 'corvanta-emotions-ai-game': 'yes' };
    const release = GameRelease.create({
      gameId: 'g',
      version: '1',
      gameManifest: { labels, metadata: [{}] },
    });
    store.dispatch({ type: 'GamesSetList', list: [], games: [release] });
    render(
      <Provider store={store}>
        <MLConsentModal onChange={() => {}} />
      </Provider>,
    );
    fireEvent.click(screen.getByText(answer));
    await Promise.all(requestPermission.mock.results.map(({ value }) => value));
    await startGame(createGame(release, 'tr') as never);
    expect(openGame).toHaveBeenCalledTimes(openCount);
  },
);

test.each(['/aydinlatma', '/mlConsent'])(
  'opens a link to %s behind the parental gate, and only in the partner edition',
  async (link) => {
    for (const edition of ['corvanta', 'kavuni'] as const) {
      vi.resetModules();
      mockDevice({ edition });
      const { navigationPush } = await import('#app/actions.ts');
      const { passGate } = await import('#app/gate/actions.ts');
      const { store, currentPage } = await startPlay();
      store.dispatch(navigationPush(link, 'applink', false, true));
      const isPartner = edition === 'corvanta';
      expect(currentPage().path).toBe('/child');
      expect(currentPage().query.parental_gate).toBe(isPartner ? '1' : undefined);
      store.dispatch(passGate());
      expect(currentPage().path).toBe(isPartner ? link : '/child');
    }
  },
);

test.each([
  ['/child', '/family', '/family'],
  ['/child', '/aydinlatma', '/aydinlatma'],
  ['/aac', '/child?page=home', '/aydinlatma'],
])(
  'when the disclosure is due on %s, a link to %s opens the parental gate and then %s',
  async (path, link, target) => {
    const { navigationPush } = await import('#app/actions.ts');
    const { passGate } = await import('#app/gate/actions.ts');
    const { store, currentPage, loadProfile } = await startPlay();
    loadProfile({ lastUpdated: 1n });
    store.dispatch(navigationPush('/child?page=avatars', 'test'));
    expect(currentPage()).toMatchObject({ path: '/child', query: { page: 'avatars' } });
    store.dispatch(navigationPush(path, 'test'));
    store.dispatch(navigationPush(link, 'applink', false, true));
    expect(currentPage()).toMatchObject({ path, query: { parental_gate: '1' } });
    store.dispatch(passGate());
    expect(currentPage().path).toBe(target);
  },
);

test.each([
  [true, {}, 1],
  [true, { corvanta_ml_consent: 'false' }, 0],
  [false, { corvanta_ml_consent: 'true' }, 1],
])(
  'for the unsent camera answer %s and a profile with the labels %o, retries %i times',
  async (answer, labels, updateCount) => {
    const { AccountApi } = await import('#sdk/accounts/index.ts');
    const { hasUnsent, sendUnsent } = await import('#common/unsentData.ts');
    const { answerCameraConsent } = await import('./consents.ts');
    const update = vi.spyOn(AccountApi.prototype, 'updateProfile').mockRejectedValue('offline');
    const { store } = await startPlay();
    store.dispatch(answerCameraConsent(answer));
    await vi.waitFor(() => expect(update).toHaveBeenCalledOnce());
    const savedProfile = Profile.create({ id: 'p', labels });
    vi.spyOn(AccountApi.prototype, 'profile').mockResolvedValue(savedProfile);
    update.mockReset().mockResolvedValue(savedProfile);
    await sendUnsent();
    expect(update).toHaveBeenCalledTimes(updateCount);
    expect(hasUnsent()).toBe(false);
  },
);

test.each(['activateGame', 'updateProfile'] as const)(
  'deactivates the camera game after a refusal, even if %s fails at first',
  async (failingCall) => {
    const { AccountApi } = await import('#sdk/accounts/index.ts');
    const { hasUnsent, sendUnsent } = await import('#common/unsentData.ts');
    const { answerCameraConsent } = await import('./consents.ts');
    const { store } = await startPlay();
    const { cloud } = store.getState().common;
    const configs = { ...cloud.configs, 'corvanta-ml-game-id': 'camera' };
    store.dispatch({ type: 'CommonCloudDataUpdate', cloud: { ...cloud, configs } });
    const childWithCamera = (active: boolean) =>
      Child.create({ id: 'c', games: [ChildGameEntry.create({ id: 'camera', active })] });
    const api = AccountApi.prototype;
    vi.spyOn(api, 'child').mockResolvedValue(childWithCamera(true));
    const activate = vi.spyOn(api, 'activateGame').mockResolvedValue(childWithCamera(false));
    const update = vi.spyOn(api, 'updateProfile').mockResolvedValue(Profile.create({ id: 'p' }));
    vi.spyOn(api, failingCall).mockRejectedValueOnce(new Error('offline'));
    store.dispatch(answerCameraConsent(false));
    // The retry must change the child who was selected at the time of the answer, not this one.
    store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'other' }) });
    await sendUnsent();
    await sendUnsent();
    expect(hasUnsent()).toBe(false);
    expect(activate.mock.calls).toEqual(Array(2).fill([childWithCamera(true), 'camera', false]));
    expect(update.mock.lastCall?.[0].labels).toEqual({ corvanta_ml_consent: 'false' });
  },
);
