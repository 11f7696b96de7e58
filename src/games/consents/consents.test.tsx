import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { Child, ChildGameEntry } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

beforeEach(() => {
  vi.resetModules();
  pretend({ edition: 'corvanta', services: () => new Promise(() => {}) });
});

/** A partner family with one child. */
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
    page: () => store.getState().navigation.url,
    load: (profile: Partial<Profile> = {}) =>
      store.dispatch({ type: 'CommonProfileUpdate', profile: Profile.create({ id, ...profile }) }),
  };
}

/** One that has seen the disclosure, while its child plays. */
async function startPlay(id = 'p') {
  const family = await signIn(id);
  const { navigationReset } = await import('#app/actions.ts');
  family.load({ labels: { corvanta_aydinlatma: 'true' } });
  family.store.dispatch(navigationReset('/child?page=home', 'test'));
  return family;
}

test.each([
  ['/appselect', false],
  ['/aydinlatma', false],
  ['/preflight', true],
])('a link that finds a partner family on %s waits for the disclosure', async (at, isLoading) => {
  const { store, page, load } = await signIn(at);
  const { navigationPush, navigationReset, underGate } = await import('#app/actions.ts');
  const { passGate } = await import('#app/gate/actions.ts');
  const { acceptDisclosure, leaveConsent } = await import('./consents.ts');
  if (!isLoading) load();
  store.dispatch(navigationReset(at, 'test'));

  store.dispatch(navigationPush('kavunifamily://app/family/catalog', 'applink', false, true));
  if (isLoading) {
    expect(page()).toMatchObject({ path: at, query: { parental_gate: '1' } });
    load();
    store.dispatch(navigationReset(underGate('/aydinlatma', page()), 'test'));
    store.dispatch(passGate());
  }
  expect(page().path).toBe('/aydinlatma');
  expect(page().query.parental_gate).toBeUndefined();

  store.dispatch(acceptDisclosure());
  store.dispatch(leaveConsent('test'));
  expect(page()).toMatchObject({ path: '/child', query: { page: 'home', parental_gate: '1' } });
  store.dispatch(passGate());
  expect(page()).toMatchObject({ path: '/family/catalog', fromDeeplink: true });
});

test('a child cannot open the camera game before a grown-up has agreed', async () => {
  const { passGate } = await import('#app/gate/actions.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  const { startGame } = await import('../launcher.ts');
  const opened = vi.spyOn(modules.KavuniGame, 'openEmotionsGame').mockReturnValue();
  const game = { gameId: 'g', labels: { 'corvanta-emotions-ai-game': 'yes' } } as never;
  const { store, page } = await startPlay();
  await startGame(game);
  expect(page()).toMatchObject({ path: '/child', query: { parental_gate: '1' } });
  store.dispatch(passGate());
  expect(page().path).toBe('/mlConsent');
  expect(opened).not.toHaveBeenCalled();
});

test.each([
  ['Kabul Et', 'granted', 1],
  ['Kabul Et', 'denied', 0],
  ['Kabul Et', 'blocked', 0],
  ['Reddet', 'granted', 0],
] as const)(
  'after "%s", with the camera %s, the camera game opens %i times',
  async (answer, permission, times) => {
    const { modules } = await import('#sdk/native/modules.ts');
    const { permissions } = await import('#sdk/native/permissions.ts');
    const { startGame } = await import('../launcher.ts');
    const { createGame } = await import('../records.ts');
    const { MLConsentModal } = await import('./MLConsentModal.tsx');
    const opened = vi.spyOn(modules.KavuniGame, 'openEmotionsGame').mockReturnValue();
    const asked = vi.spyOn(permissions, 'request').mockResolvedValue(permission);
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
    await Promise.all(asked.mock.results.map(({ value }) => value));
    await startGame(createGame(release, 'tr') as never);
    expect(opened).toHaveBeenCalledTimes(times);
  },
);

test.each(['/aydinlatma', '/mlConsent'])(
  'a link to %s opens past the gate over play, and in no other edition',
  async (link) => {
    for (const edition of ['corvanta', 'kavuni'] as const) {
      vi.resetModules();
      pretend({ edition });
      const { navigationPush } = await import('#app/actions.ts');
      const { passGate } = await import('#app/gate/actions.ts');
      const { store, page } = await startPlay();
      store.dispatch(navigationPush(link, 'applink', false, true));
      const isPartner = edition === 'corvanta';
      expect(page().path).toBe('/child');
      expect(page().query.parental_gate).toBe(isPartner ? '1' : undefined);
      store.dispatch(passGate());
      expect(page().path).toBe(isPartner ? link : '/child');
    }
  },
);

test.each([
  ['/child', '/family', '/family'],
  ['/child', '/aydinlatma', '/aydinlatma'],
  ['/aac', '/child?page=home', '/aydinlatma'],
])(
  'a disclosure that is due again asks no child: on %s, with a link to %s',
  async (at, link, to) => {
    const { navigationPush } = await import('#app/actions.ts');
    const { passGate } = await import('#app/gate/actions.ts');
    const { store, page, load } = await startPlay();
    load({ lastUpdated: 1n });
    store.dispatch(navigationPush('/child?page=avatars', 'test'));
    expect(page()).toMatchObject({ path: '/child', query: { page: 'avatars' } });
    store.dispatch(navigationPush(at, 'test'));
    store.dispatch(navigationPush(link, 'applink', false, true));
    expect(page()).toMatchObject({ path: at, query: { parental_gate: '1' } });
    store.dispatch(passGate());
    expect(page().path).toBe(to);
  },
);

test.each([
  [true, {}, 1],
  [true, { corvanta_ml_consent: 'false' }, 0],
  [false, { corvanta_ml_consent: 'true' }, 1],
])(
  'the answer %s for the camera waits, and meets %o at the service',
  async (answer, labels, times) => {
    const { AccountApi } = await import('#sdk/accounts/index.ts');
    const { isWaiting, sendWaiting } = await import('#common/waiting.ts');
    const { answerCameraConsent } = await import('./consents.ts');
    const update = vi.spyOn(AccountApi.prototype, 'updateProfile').mockRejectedValue('offline');
    const { store } = await startPlay();
    store.dispatch(answerCameraConsent(answer));
    await vi.waitFor(() => expect(update).toHaveBeenCalledOnce());
    const found = Profile.create({ id: 'p', labels });
    vi.spyOn(AccountApi.prototype, 'profile').mockResolvedValue(found);
    update.mockReset().mockResolvedValue(found);
    await sendWaiting();
    expect(update).toHaveBeenCalledTimes(times);
    expect(isWaiting()).toBe(false);
  },
);

test.each(['activateGame', 'updateProfile'] as const)(
  'a refused camera takes its game from the child, though %s gets lost',
  async (lost) => {
    const { AccountApi } = await import('#sdk/accounts/index.ts');
    const { isWaiting, sendWaiting } = await import('#common/waiting.ts');
    const { answerCameraConsent } = await import('./consents.ts');
    const { store } = await startPlay();
    const { cloud } = store.getState().common;
    const configs = { ...cloud.configs, 'corvanta-ml-game-id': 'camera' };
    store.dispatch({ type: 'CommonCloudDataUpdate', cloud: { ...cloud, configs } });
    const camera = (active: boolean) =>
      Child.create({ id: 'c', games: [ChildGameEntry.create({ id: 'camera', active })] });
    const api = AccountApi.prototype;
    vi.spyOn(api, 'child').mockResolvedValue(camera(true));
    const activate = vi.spyOn(api, 'activateGame').mockResolvedValue(camera(false));
    const update = vi.spyOn(api, 'updateProfile').mockResolvedValue(Profile.create({ id: 'p' }));
    vi.spyOn(api, lost).mockRejectedValueOnce(new Error('offline'));
    store.dispatch(answerCameraConsent(false));
    // Somebody else is looked at by then.
    store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'other' }) });
    await sendWaiting();
    await sendWaiting();
    expect(isWaiting()).toBe(false);
    expect(activate.mock.calls).toEqual(Array(2).fill([camera(true), 'camera', false]));
    expect(update.mock.lastCall?.[0].labels).toEqual({ corvanta_ml_consent: 'false' });
  },
);
