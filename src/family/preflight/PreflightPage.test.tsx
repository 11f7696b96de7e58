import { render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

vi.mock('./checkAccount.ts', () => ({ checkAccount: async () => {} }));

test.each([
  [{}, '/aydinlatma', {}],
  [{ corvanta_aydinlatma: 'no', corvanta_ml_consent: 'no' }, '/child', { page: 'home' }],
])("partner's edition, consent answers %o: opens %s", async (labels, path, query) => {
  vi.resetModules();
  mockDevice({ edition: 'corvanta' });
  const { store } = await import('#app/store/index.ts');
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  const { default: PreflightPage } = await import('./PreflightPage.tsx');
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  store.dispatch({ type: 'CommonProfileUpdate', profile: Profile.create({ id: 'p', labels }) });
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  const games = [GameRelease.create({ gameId: 'g', gameManifest: { metadata: [{}] } })];
  store.dispatch({ type: 'SetGamesAndCategories', games, list: [], categories: [] });
  render(
    <Provider store={store}>
      <PreflightPage />
    </Provider>,
  );
  await vi.waitFor(() => expect(store.getState().navigation.url).toMatchObject({ path, query }));
});

test('returns to child mode when a student opens a link to "/lp_prepare" and closes the gate', async () => {
  vi.resetModules();
  mockDevice({ edition: 'school' });
  const { store } = await import('#app/store/index.ts');
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  const { CHILD_HAS_DEVICE_KEY } = await import('#app/constants/storageKeys.ts');
  const { changePage, closeParentalGate, navigationPush } = await import('#app/actions.ts');
  const { setItem } = await import('#sdk/storage/index.ts');
  const { default: LPPreparePage } = await import('./LPPreparePage.tsx');
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  setItem(CHILD_HAS_DEVICE_KEY, 'true');
  store.dispatch(changePage('child', 'test'));
  store.dispatch(navigationPush('/lp_prepare', 'applink', false, true));
  render(
    <Provider store={store}>
      <LPPreparePage />
    </Provider>,
  );
  await vi.waitFor(() => expect(store.getState().navigation.url.query.parental_gate).toBe('1'));
  store.dispatch(closeParentalGate());
  expect(store.getState().navigation.url.path).toBe('/child');
});
