import { Alert } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { closeParentalGate, forgetAccount, navigationPush, setSession } from '#app/actions.ts';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { passGate } from '#app/gate/actions.ts';
import { createUrl } from '#app/navigation/appUrl.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { Session } from '#sdk/session/index.ts';
import { pretend } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { tellGrownUp, tellWithin } from './tellGrownUp.ts';
import { lendToChild } from './withChild.ts';

installTestHost();
pretend();

const alert = vi.spyOn(Alert, 'alert');
const told = () => alert.mock.calls.map(([title]) => title);
const settle = () => new Promise((resolve) => setTimeout(resolve));

const setParent = (active: boolean) =>
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active });

const setInGame = (isInGame: boolean) => store.dispatch({ type: 'SetIsInGame', isInGame });

const signIn = (profileID: string) => {
  store.dispatch(
    setSession(new Session(`.${btoa(JSON.stringify({ sub: profileID }))}.`, 'bearer', '')),
  );
  store.dispatch({ type: 'AuthChange', group: AUTHORIZATION_USER, active: true });
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
};

const open = (page: string) => store.dispatch(navigationPush(page, 'test'));
const press = (button = 0) => alert.mock.lastCall?.[2]?.[button]?.onPress?.();

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'info').mockReturnValue();
  alert.mockReset().mockReturnValue();
  store.dispatch({ type: '__RESET__' });
  signIn('p1');
  store.dispatch({ type: 'NavigationReset', url: createUrl('/appselect') });
});

/** What still waits is dropped with its account. */
afterEach(async () => {
  store.dispatch({ type: '__RESET__' });
  await settle();
});

test.each([
  ['at the crossroads', () => {}, true],
  ['in child mode', () => open('/child?page=home'), false],
  ['at the boards', () => open('/aac'), false],
  ['over the gate, before anybody has passed it', () => open('/family'), false],
  ['before child mode has opened', () => open('/lp_prepare'), false],
  [
    'at an article that the child has opened, and after it',
    () => {
      open('/child');
      open('/wiki?page=a');
      open('/appselect');
    },
    false,
  ],
  [
    'past the gate',
    () => {
      open('/child');
      open('/family');
      store.dispatch(passGate());
    },
    true,
  ],
  [
    "in a game over the parents' page",
    () => {
      setParent(true);
      open('/family');
      setInGame(true);
    },
    false,
  ],
] as const)('a message that comes %s', (_where, go, isTold) => {
  go();
  tellGrownUp('Not saved');
  expect(told()).toEqual(isTold ? ['Not saved'] : []);
});

test('what has waited comes once and one after another, only when a grown-up has passed the gate', async () => {
  open('/child?page=home');
  const read = vi.fn();
  tellGrownUp('Not saved', 'no network');
  tellGrownUp('News', 'of today', [{ text: 'Later' }, { text: 'Read', onPress: read }]);
  tellGrownUp('Not saved', 'no network');
  open('/family/settings');
  store.dispatch(closeParentalGate());
  // A gate before a page of the child's own gives no rights to stay.
  open(`/child?parental_gate=1&_redirect=${btoa('/child?page=lp')}`);
  store.dispatch(passGate());
  await settle();
  expect(told()).toEqual([]);

  open('/family/settings');
  store.dispatch(passGate());
  await settle();
  store.dispatch({ type: 'CommonFeedbackModal', feedbackOpen: false });
  await settle();
  expect(told()).toEqual(['News']);
  press(1);
  expect(read).toHaveBeenCalledOnce();
  expect(told()).toEqual(['News', 'Not saved']);
  press();
  expect(told()).toHaveLength(2);
});

test('what was true only for a while is not told after it', async () => {
  open('/child');
  tellWithin(60_000, ['Back in a minute']);
  tellWithin(600_000, ['Back in ten minutes']);
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 300_000);
  setParent(true);
  open('/family');
  await settle();
  vi.mocked(Date.now).mockRestore();
  expect(told()).toEqual(['Back in ten minutes']);
});

test('an answer that gives the device back to the child keeps the rest waiting', async () => {
  open('/child');
  tellGrownUp('Play?', '', [{ text: 'Yes', onPress: () => open('/child') }]);
  tellGrownUp('Not saved');
  setParent(true);
  open('/family');
  await settle();
  press();
  await settle();
  expect(told()).toEqual(['Play?']);
  setParent(true);
  open('/family');
  await settle();
  expect(told()).toEqual(['Play?', 'Not saved']);
});

test('another family gets nothing that has waited', async () => {
  open('/child');
  const onDismiss = vi.fn();
  tellGrownUp('Leave the account?', '', [], { cancelable: true, onDismiss });
  store.dispatch(forgetAccount());
  signIn('p2');
  setParent(true);
  open('/family');
  await settle();
  expect(told()).toEqual([]);
  expect(onDismiss).toHaveBeenCalledOnce();
});

test('an account that is removed elsewhere is told of after the game', async () => {
  open('/child');
  setInGame(true);
  store.dispatch(forgetAccount());
  open('/boarding');
  tellGrownUp('You were signed out');
  expect(told()).toEqual([]);
  setInGame(false);
  await settle();
  expect(told()).toEqual(['You were signed out']);
});

test('an exercise holds messages back while any is open', async () => {
  const end = lendToChild();
  tellGrownUp('News');
  const endNext = lendToChild();
  end();
  end();
  await settle();
  expect(told()).toEqual([]);
  endNext();
  await settle();
  expect(told()).toEqual(['News']);
});
