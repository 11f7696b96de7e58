import type { Connector } from '../../backend/dev-tokens.ts';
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

function createElement<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]> = {},
  ...children: (Node | string)[]
): HTMLElementTagNameMap[Tag] {
  const element = Object.assign(document.createElement(tag), properties);
  element.append(...children);
  return element;
}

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
      createElement('button', { type: 'button', className, onclick: onPress }, text);

    const email = createElement('input', {
      type: 'email',
      name: 'email',
      required: true,
      value: SAMPLE_ACCOUNTS[0][0],
      autocomplete: 'off',
    });
    const form = createElement(
      'form',
      {
        onsubmit(event) {
          event.preventDefault();
          close({ email: email.value.trim() });
        },
      },
      createElement('span', { className: `sign ${connector}` }, name.charAt(0)),
      createElement('h2', {}, `Sign in with ${name}`),
      createElement('p', {}, 'The pretend phone plays the provider. Who is signing in?'),
      createElement(
        'div',
        { className: 'people' },
        ...SAMPLE_ACCOUNTS.map(([address, description]) => {
          const accountButton = createButton('', 'person', () => {
            email.value = address;
            email.focus();
          });
          accountButton.append(
            createElement('b', {}, address),
            createElement('span', {}, description),
          );
          return accountButton;
        }),
      ),
      createElement('label', {}, 'E-mail', email),
      createElement('button', { type: 'submit', className: 'continue' }, 'Continue'),
      createElement(
        'div',
        { className: 'others' },
        createButton('Cancel', '', () => close('cancel')),
        createButton('Let it fail', 'fail', () => close('fail')),
      ),
    );
    form.setAttribute('role', 'dialog');
    form.setAttribute('aria-modal', 'true');
    form.setAttribute('aria-label', `Sign in with ${name}`);
    const overlay = createElement('div', { className: 'shell-provider' }, form);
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
