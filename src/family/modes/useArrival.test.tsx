import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

test("on iOS, shows the alert from the profile and the parental gate for a tapped notification's link", async () => {
  vi.resetModules();
  mockDevice({ platform: 'ios' });
  const { Alert } = await import('react-native');
  const { updateProfile } = await import('#app/actions.ts');
  const { AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  const { store } = await import('#app/store/index.ts');
  const { modules } = await import('#sdk/native/modules.ts');
  const { useArrival } = await import('./useArrival.ts');
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  const notificationUrl = 'kavunifamily://app.kavuni.com/family/wiki';
  vi.spyOn(modules.KavuniModule, 'checkStartUrl').mockResolvedValue(notificationUrl);
  const payload = { title: 'News', subtitle: 'Read more' };
  const actions = [{ id: 'n', kind: 'appselect-alert', editions: ['kavuni'], payload }];
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  store.dispatch(updateProfile(Profile.create({ id: 'p', actions })));
  renderHook(useArrival);
  expect(alert.mock.lastCall?.[0]).toBe('News');
  await vi.waitFor(() => expect(store.getState().navigation.url.query.parental_gate).toBe('1'));
});
