import { act, fireEvent, render, screen } from '@testing-library/react';
import { Alert } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { setSession, updateProfile } from '#app/actions.ts';
import { NavigationBackHiddenContext } from '#app/navigation/backHidden.ts';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { store } from '#app/store/index.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { Session } from '#sdk/session/index.ts';
import { Delegate } from '../delegate.ts';
import { AccountInfoPage, AccountPage, ChangePasswordPage, EmailLoginPage } from './index.ts';

const navigate = vi.fn();
/** Calls the page's focus listener, as when the parent returns to the page. */
let focusPage = () => {};
const addListener = (_: string, listener: () => void) => {
  focusPage = listener;
  return () => {};
};
const goBack = vi.fn();
const navigation = { navigate, goBack, addListener } as unknown as Navigation;
const me = vi.spyOn(Delegate.prototype, 'me');

function signIn(email: string, identities: string[]) {
  const claims = Buffer.from(JSON.stringify({ sub: 'p', email })).toString('base64url');
  store.dispatch(setSession(new Session(`h.${claims}.s`, 'Bearer', 'r')));
  store.dispatch(updateProfile(Profile.create({ id: 'p', email })));
  me.mockResolvedValue({ identities });
}

test.each([
  {
    email: 'a@example.com',
    identities: ['kavuni', 'google'],
    shown: ['a@example.com', 'Change Password', 'Connected with Google', 'Continue with Apple'],
    hidden: ['Continue with Google', 'Create a Password'],
  },
  {
    email: 'x1@privaterelay.appleid.com',
    identities: ['apple'],
    shown: ['Private Apple Account', 'Connected with Apple', 'Continue with Google'],
    hidden: ['x1@privaterelay.appleid.com', 'Change Password', 'Create a Password'],
  },
  {
    email: 'f00@anonymous.kavuni.com',
    identities: ['google'],
    shown: ["Don't Lose Progress", 'Continue with Google', 'Continue with Apple'],
    hidden: ['Account Info', 'Connected with Google'],
  },
])(
  'shows the account page of $email with the identities $identities',
  async ({ email, identities, shown, hidden }) => {
    signIn(email, identities);
    render(
      <Provider store={store}>
        <AccountPage navigation={navigation} params={{}} />
      </Provider>,
    );
    for (const text of shown) await screen.findByText(text);
    for (const text of hidden) expect(screen.queryByText(text)).toBeNull();
  },
);

test.each(['Google', 'Facebook', 'Apple'])(
  'shows an alert when another account has the e-mail address of the %s user',
  async (provider) => {
    signIn('f00@anonymous.kavuni.com', []);
    vi.spyOn(Delegate.prototype, 'addRemoteIdentity').mockRejectedValue('email not available');
    const alert = vi.spyOn(Alert, 'alert').mockClear().mockReturnValueOnce();
    render(
      <Provider store={store}>
        <AccountPage navigation={navigation} params={{}} />
      </Provider>,
    );
    fireEvent.click(await screen.findByText(`Continue with ${provider}`));
    await vi.waitFor(() => expect(alert).toHaveBeenCalledWith('E-mail is in use'));
  },
);

test.each([
  ['closes a full-screen page', 1],
  ['keeps a page beside the settings list open', 0],
])(
  'shows one alert when the account fails to load, %s, and retries when the parent returns',
  async (_, expectedBackCalls) => {
    goBack.mockClear();
    signIn('a@example.com', []);
    me.mockRejectedValue(new Error('Network request failed'));
    render(
      <Provider store={store}>
        <NavigationBackHiddenContext.Provider value={!expectedBackCalls}>
          <AccountPage navigation={navigation} params={{}} />
        </NavigationBackHiddenContext.Provider>
      </Provider>,
    );
    await screen.findByText('Connection Error');
    expect(screen.queryByText('Create a Password')).toBeNull();
    fireEvent.click(screen.getByText('OK'));
    expect(goBack).toHaveBeenCalledTimes(expectedBackCalls);
    // Animations don't run in tests, so end them for the dialog to close.
    for (let element = screen.queryByRole('dialog'); element; element = element.parentElement)
      fireEvent.animationEnd(element);
    // Still offline: no second alert, which would cover the other settings.
    await act(async () => focusPage());
    expect(screen.queryByText('Connection Error')).toBeNull();
    me.mockResolvedValue({ identities: ['kavuni'] });
    act(focusPage);
    await screen.findByText('Change Password');
    expect(screen.queryByText('Connection Error')).toBeNull();
  },
);

test('offers to change the password after the parent has created one', async () => {
  signIn('a@example.com', ['google']);
  render(
    <Provider store={store}>
      <AccountPage navigation={navigation} params={{}} />
    </Provider>,
  );
  fireEvent.click(await screen.findByText('Create a Password'));
  expect(navigate).toHaveBeenLastCalledWith('ChangePassword', { mode: 'create' });
  me.mockResolvedValue({ identities: ['google', 'kavuni'] });
  act(focusPage);
  await screen.findByText('Change Password');
});

test("hides the e-mail field if the address is one of Apple's private relay", () => {
  signIn('x1@privaterelay.appleid.com', ['apple']);
  render(
    <Provider store={store}>
      <AccountInfoPage />
    </Provider>,
  );
  expect(screen.getByLabelText('First name')).toBeTruthy();
  expect(screen.queryByLabelText('E-Mail')).toBeNull();
});

test.each([
  ["password hash don't match", 'Incorrect Password'],
  [new Error('Network request failed'), 'Connection Error'],
  ['anything else', 'Oops!'],
])('explains the error "%s" with "%s", and keeps the typed password', async (failure, title) => {
  signIn('a@example.com', ['google']);
  const createPassword = vi.fn().mockRejectedValue(failure);
  vi.spyOn(Delegate.prototype, 'api', 'get').mockReturnValue({ createPassword } as never);
  render(
    <Provider store={store}>
      <ChangePasswordPage navigation={navigation} params={{ mode: 'create' }} />
    </Provider>,
  );
  const fill = (id: string, value: string) =>
    fireEvent.change(screen.getByTestId(id), { target: { value } });
  const save = screen.getByTestId('save');
  fill('newPassword', 'pebbl');
  fill('repeatedPassword', 'pebbl');
  fireEvent.click(save);
  expect(createPassword).not.toHaveBeenCalled();
  fill('newPassword', 'pebble');
  fill('repeatedPassword', 'pebble');
  fireEvent.click(save);
  await screen.findByText(title);
  expect((screen.getByTestId('newPassword') as HTMLInputElement).value).toBe('pebble');
});

test('enables "Connect" only when e-mail and password are filled in', () => {
  render(<EmailLoginPage />);
  const fill = (label: string, value: string) =>
    fireEvent.change(screen.getByLabelText(label), { target: { value } });
  const isDisabled = () =>
    screen.getByRole('button', { name: 'Connect' }).getAttribute('aria-disabled') === 'true';
  fill('E-Mail', 'a@example.com');
  expect(isDisabled()).toBe(true);
  fill('Password', 'pebble');
  expect(isDisabled()).toBe(false);
});
