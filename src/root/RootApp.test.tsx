import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useId } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { ParentalGateProps } from '#app/gate/ParentalGate.tsx';
import { Child } from '#messages/generated/apipb/child.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { encode } from '#sdk/session/index.ts';
import { mockDevice } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

installTestHost();

const renderGate = vi.fn<(props: ParentalGateProps & { instanceId: string }) => void>();

vi.mock('#app/gate/ParentalGate.tsx', () => ({
  ParentalGate: (props: ParentalGateProps) => {
    renderGate({ ...props, instanceId: useId() });
    return 'the gate';
  },
}));

async function renderApp(
  url: string,
  platform: 'android' | 'ios',
  edition: 'kavuni' | 'corvanta' = 'kavuni',
) {
  vi.resetModules();
  mockDevice({ platform, edition, services: () => new Promise(() => {}) });
  const { store } = await import('#app/store/index.ts');
  const { createUrl } = await import('#app/navigation/appUrl.ts');
  const { AUTHORIZATION_PARENT, AUTHORIZATION_USER } = await import('#app/constants/scopes.ts');
  const { RootApp } = await import('./RootApp.tsx');
  const auth = { [AUTHORIZATION_USER]: true, [AUTHORIZATION_PARENT]: true };
  store.dispatch({ type: 'AuthBulkChange', auth });
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  store.dispatch({ type: 'NavigationReset', url: createUrl(url) });
  render(<RootApp />);
  return store;
}

beforeEach(() => {
  renderGate.mockClear();
});

afterEach(cleanup);

test.each([
  ['android', '/child'],
  ['ios', '/child'],
  ['android', '/family/wiki'],
  ['ios', '/appselect'],
] as const)('on %s, shows the parental gate over %s until it is closed', async (platform, path) => {
  const redirect = encode('/family/settings');
  const store = await renderApp(
    `${path}?page=home&parental_gate=1&_redirect=${redirect}`,
    platform,
  );
  expect(screen.getByText('the gate')).toBeTruthy();
  const props = renderGate.mock.lastCall?.[0];
  expect(props).toMatchObject({ length: 4 });
  props?.onComplete(false);
  expect(store.getState().navigation.url).toMatchObject({
    path,
    query: { page: 'home', parental_gate: '0' },
  });
});

test('ends the game when the app is touched, even if the game runner reported no end', async () => {
  const store = await renderApp('/child?parental_gate=1', 'android');
  act(() => store.dispatch({ type: 'SetIsInGame', isInGame: true }));
  fireEvent.touchStart(screen.getByText('the gate'));
  expect(store.getState().games.isInGame).toBe(false);
});

test('closes the gate, but not the app, with the back button on Android', async () => {
  const store = await renderApp('/child?parental_gate=1', 'android');
  const { BackHandler, pressBack } = await import('../../shell/page/backHandler.ts');
  const exit = vi.spyOn(BackHandler, 'exitApp').mockReturnValue();
  act(pressBack);
  expect(store.getState().navigation.url.query.parental_gate).toBe('0');
  expect(exit).not.toHaveBeenCalled();
});

test('on iOS, shows a toast for two seconds, and opens the support form', async () => {
  const store = await renderApp('/appselect', 'ios');
  const { Toast } = await import('#packages/kavuni-ui/Toast.ts');
  vi.useFakeTimers();
  act(() => Toast.show('Copied', 'short'));
  expect(screen.getByText('Copied')).toBeTruthy();
  act(() => vi.advanceTimersByTime(2000));
  expect(screen.queryByText('Copied')).toBeNull();
  vi.useRealTimers();
  act(() => store.dispatch({ type: 'CommonFeedbackModal', feedbackOpen: true }));
  expect(screen.getByTestId('message')).toBeTruthy();
});

test('keeps the same gate mounted while the page below it changes', async () => {
  const store = await renderApp('/lp_prepare?parental_gate=1', 'android');
  const gateElement = screen.getByText('the gate');
  const { createUrl } = await import('#app/navigation/appUrl.ts');
  act(() => store.dispatch({ type: 'NavigationReset', url: createUrl('/child?parental_gate=1') }));
  expect(screen.getByText('the gate')).toBe(gateElement);
  const url = createUrl('/appselect?parental_gate=1');
  act(() => store.dispatch({ type: 'NavigationReset', url }));
  expect(screen.getByText('the gate')).toBe(gateElement);
});

test('on iOS, mounts a new parental gate each time it opens', async () => {
  const store = await renderApp('/child?parental_gate=1', 'ios');
  const { createUrl } = await import('#app/navigation/appUrl.ts');
  const countGates = () =>
    new Set(renderGate.mock.calls.map(([{ instanceId }]) => instanceId)).size;
  expect(countGates()).toBe(1);
  for (const value of ['0', '1'])
    act(() =>
      store.dispatch({
        type: 'NavigationReset',
        url: createUrl(`/child?parental_gate=${value}`),
      }),
    );
  expect(countGates()).toBe(2);
});

test('asks for each consent of the partner edition once, on its own page', async () => {
  const store = await renderApp('/preflight', 'android', 'corvanta');
  const { setSession, updateProfile } = await import('#app/actions.ts');
  const { createUrl } = await import('#app/navigation/appUrl.ts');
  const { getMissingConsentPath } = await import('#app/navigation/missingConsent.ts');
  const { Session } = await import('#sdk/session/index.ts');
  const profile = Profile.create({ id: 'p' });
  act(() => {
    store.dispatch(setSession(new Session(`h.${btoa('{"sub":"p"}')}.s`, 'Bearer', 'r')));
    store.dispatch(updateProfile(profile));
  });
  for (const answer of ['giveConsent', 'denyConsent']) {
    const url = createUrl(getMissingConsentPath(profile) ?? '');
    act(() => store.dispatch({ type: 'NavigationReset', url }));
    fireEvent.click(await screen.findByTestId(answer));
  }
  expect(getMissingConsentPath(profile)).toBeUndefined();
});
