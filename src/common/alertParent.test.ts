import { Alert } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearAccountState, closeParentalGate, navigationPush, setSession } from '#app/actions.ts';
import { AUTHORIZATION_PARENT, AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { passGate } from '#app/gate/actions.ts';
import { createUrl } from '#app/navigation/appUrl.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { Session } from '#sdk/session/index.ts';
import { mockDevice } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { alertParent, alertParentWithin } from './alertParent.ts';
import { markExerciseOpen } from './withChild.ts';

installTestHost();
mockDevice();

const alert = vi.spyOn(Alert, 'alert');
const shownTitles = () => alert.mock.calls.map(([title]) => title);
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

const openPage = (page: string) => store.dispatch(navigationPush(page, 'test'));
const pressButton = (button = 0) => alert.mock.lastCall?.[2]?.[button]?.onPress?.();

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'info').mockReturnValue();
  alert.mockReset().mockReturnValue();
  store.dispatch({ type: '__RESET__' });
  signIn('p1');
  store.dispatch({ type: 'NavigationReset', url: createUrl('/appselect') });
});

/** The reset discards held alerts. */
afterEach(async () => {
  store.dispatch({ type: '__RESET__' });
  await settle();
});

test.each([
  ['is shown on the app selection page', () => {}, true],
  ['is held in child mode', () => openPage('/child?page=home'), false],
  ['is held on the boards', () => openPage('/aac'), false],
  ['is held while the parental gate is shown', () => openPage('/family'), false],
  ['is held while child mode is opening', () => openPage('/lp_prepare'), false],
  [
    'is held after the child has opened an article and left it',
    () => {
      openPage('/child');
      openPage('/wiki?page=a');
      openPage('/appselect');
    },
    false,
  ],
  [
    'is shown after the parental gate has been passed',
    () => {
      openPage('/child');
      openPage('/family');
      store.dispatch(passGate());
    },
    true,
  ],
  [
    "is held while a game is open over the parents' page",
    () => {
      setParent(true);
      openPage('/family');
      setInGame(true);
    },
    false,
  ],
] as const)('an alert %s', (_where, prepare, isShown) => {
  prepare();
  alertParent('Not saved');
  expect(shownTitles()).toEqual(isShown ? ['Not saved'] : []);
});

test('shows held alerts one by one, without duplicates, when a grown-up has passed the gate', async () => {
  openPage('/child?page=home');
  const onRead = vi.fn();
  alertParent('Not saved', 'no network');
  alertParent('News', 'of today', [{ text: 'Later' }, { text: 'Read', onPress: onRead }]);
  alertParent('Not saved', 'no network');
  openPage('/family/settings');
  store.dispatch(closeParentalGate());
  // This gate only protects a page of child mode: passing it doesn't count.
  openPage(`/child?parental_gate=1&_redirect=${btoa('/child?page=lp')}`);
  store.dispatch(passGate());
  await settle();
  expect(shownTitles()).toEqual([]);

  openPage('/family/settings');
  store.dispatch(passGate());
  await settle();
  store.dispatch({ type: 'CommonFeedbackModal', feedbackOpen: false });
  await settle();
  expect(shownTitles()).toEqual(['News']);
  pressButton(1);
  expect(onRead).toHaveBeenCalledOnce();
  expect(shownTitles()).toEqual(['News', 'Not saved']);
  pressButton();
  expect(shownTitles()).toHaveLength(2);
});

test('discards held alerts when their time limit has passed', async () => {
  openPage('/child');
  alertParentWithin(60_000, ['Back in a minute']);
  alertParentWithin(600_000, ['Back in ten minutes']);
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 300_000);
  setParent(true);
  openPage('/family');
  await settle();
  vi.mocked(Date.now).mockRestore();
  expect(shownTitles()).toEqual(['Back in ten minutes']);
});

test('keeps holding the other alerts when a button of the first one opens child mode', async () => {
  openPage('/child');
  alertParent('Play?', '', [{ text: 'Yes', onPress: () => openPage('/child') }]);
  alertParent('Not saved');
  setParent(true);
  openPage('/family');
  await settle();
  pressButton();
  await settle();
  expect(shownTitles()).toEqual(['Play?']);
  setParent(true);
  openPage('/family');
  await settle();
  expect(shownTitles()).toEqual(['Play?', 'Not saved']);
});

test('discards held alerts when another account signs in', async () => {
  openPage('/child');
  const onDismiss = vi.fn();
  alertParent('Leave the account?', '', [], { cancelable: true, onDismiss });
  store.dispatch(clearAccountState());
  signIn('p2');
  setParent(true);
  openPage('/family');
  await settle();
  expect(shownTitles()).toEqual([]);
  expect(onDismiss).toHaveBeenCalledOnce();
});

test('holds the alert about a sign-out until the game is closed', async () => {
  openPage('/child');
  setInGame(true);
  store.dispatch(clearAccountState());
  openPage('/boarding');
  alertParent('You were signed out');
  expect(shownTitles()).toEqual([]);
  setInGame(false);
  await settle();
  expect(shownTitles()).toEqual(['You were signed out']);
});

test('holds alerts until all exercises are closed', async () => {
  const closeExercise = markExerciseOpen();
  alertParent('News');
  const closeNextExercise = markExerciseOpen();
  closeExercise();
  closeExercise();
  await settle();
  expect(shownTitles()).toEqual([]);
  closeNextExercise();
  await settle();
  expect(shownTitles()).toEqual(['News']);
});
