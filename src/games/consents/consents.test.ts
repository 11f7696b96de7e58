import { beforeEach, expect, test, vi } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { pretend } from '../../../shell/testing/device.ts';

beforeEach(() => {
  vi.resetModules();
  pretend({ edition: 'corvanta', services: () => new Promise(() => {}) });
});

/** A partner family that has seen the disclosure, while its child plays. */
async function startPlay() {
  const { store } = await import('#app/store/index.ts');
  const { navigationReset } = await import('#app/actions.ts');
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  const profile = Profile.create({ id: 'p', labels: { corvanta_aydinlatma: 'true' } });
  store.dispatch({ type: 'CommonProfileUpdate', profile });
  store.dispatch(navigationReset('/child?page=home', 'test'));
  return { store, page: () => store.getState().navigation.url };
}

test.each([
  ['/appselect', false],
  ['/aydinlatma', false],
  ['/preflight', true],
])('a link that finds a partner family on %s waits for the disclosure', async (at, isLoading) => {
  const { store } = await import('#app/store/index.ts');
  const { navigationPush, navigationReset, underGate } = await import('#app/actions.ts');
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  const { passGate } = await import('#app/gate/actions.ts');
  const { acceptDisclosure, leaveConsent } = await import('./consents.ts');
  const page = () => store.getState().navigation.url;
  const load = () =>
    store.dispatch({ type: 'CommonProfileUpdate', profile: Profile.create({ id: 'p' }) });
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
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
