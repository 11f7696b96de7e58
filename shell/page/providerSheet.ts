import type { Connector } from '../../backend/dev-tokens.ts';
import { make } from '../make.ts';
import type { SignInOutcome } from '../modules/providers.ts';
import { BackHandler } from './backHandler.ts';
import './providerSheet.css';

const NAMES: Record<Connector, string> = {
  google: 'Google',
  apple: 'Apple',
  facebook: 'Facebook',
  corvanta: 'Corvanta fast login',
};

/** E-mail addresses, and what each leads to in the development backend. */
const SAMPLE_ACCOUNTS = [
  ['new.parent@example.com', 'a new account'],
  ['family@example.com', 'the sample family'],
  ['taken@example.com', 'an e-mail already in use'],
];

/** Replaces the provider's dialog. The developer chooses an account or an error. */
export function showProviderSheet(connector: Connector): Promise<SignInOutcome> {
  return new Promise((resolve) => {
    const name = NAMES[connector];
    const previousFocus = document.activeElement as HTMLElement | null;
    const close = (outcome: SignInOutcome) => {
      backListener.remove();
      overlay.remove();
      previousFocus?.focus?.();
      resolve(outcome);
    };
    const createButton = (text: string, className: string, onPress: () => void) =>
      make('button', { type: 'button', className, onclick: onPress }, text);

    const email = make('input', {
      type: 'email',
      name: 'email',
      required: true,
      value: SAMPLE_ACCOUNTS[0][0],
      autocomplete: 'off',
    });
    const form = make(
      'form',
      {
        onsubmit(event) {
          event.preventDefault();
          close({ email: email.value.trim() });
        },
      },
      make('span', { className: `sign ${connector}` }, name.charAt(0)),
      make('h2', {}, `Sign in with ${name}`),
      make('p', {}, 'The pretend phone plays the provider. Who is signing in?'),
      make(
        'div',
        { className: 'people' },
        ...SAMPLE_ACCOUNTS.map(([address, description]) => {
          const accountButton = createButton('', 'person', () => {
            email.value = address;
            email.focus();
          });
          accountButton.append(make('b', {}, address), make('span', {}, description));
          return accountButton;
        }),
      ),
      make('label', {}, 'E-mail', email),
      make('button', { type: 'submit', className: 'continue' }, 'Continue'),
      make(
        'div',
        { className: 'others' },
        createButton('Cancel', '', () => close('cancel')),
        createButton('Let it fail', 'fail', () => close('fail')),
      ),
    );
    form.setAttribute('role', 'dialog');
    form.setAttribute('aria-modal', 'true');
    form.setAttribute('aria-label', `Sign in with ${name}`);
    const overlay = make('div', { className: 'shell-provider' }, form);
    const backListener = BackHandler.addEventListener('hardwareBackPress', () => {
      close('cancel');
      return true;
    });
    overlay.addEventListener('click', ({ target }) => target === overlay && close('cancel'));
    overlay.addEventListener('keydown', ({ key }) => key === 'Escape' && close('cancel'));
    document.body.append(overlay);
    email.focus();
  });
}
