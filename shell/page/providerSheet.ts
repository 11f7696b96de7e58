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

/** Accounts that the development backend begins with, and what becomes of them. */
const PEOPLE = [
  ['new.parent@example.com', 'a new account'],
  ['family@example.com', 'the sample family'],
  ['taken@example.com', 'an e-mail already in use'],
];

function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]> = {},
  ...children: (Node | string)[]
): HTMLElementTagNameMap[Tag] {
  const made = Object.assign(document.createElement(tag), properties);
  made.append(...children);
  return made;
}

/** Plays a provider's own dialog: the developer chooses who signs in, or what goes wrong. */
export function showProviderSheet(connector: Connector): Promise<SignInOutcome> {
  return new Promise((resolve) => {
    const name = NAMES[connector];
    const focused = document.activeElement as HTMLElement | null;
    const close = (outcome: SignInOutcome) => {
      back.remove();
      layer.remove();
      focused?.focus?.();
      resolve(outcome);
    };
    const button = (text: string, className: string, press: () => void) =>
      element('button', { type: 'button', className, onclick: press }, text);

    const email = element('input', {
      type: 'email',
      name: 'email',
      required: true,
      value: PEOPLE[0][0],
      autocomplete: 'off',
    });
    const form = element(
      'form',
      {
        onsubmit(event) {
          event.preventDefault();
          close({ email: email.value.trim() });
        },
      },
      element('span', { className: `sign ${connector}` }, name.charAt(0)),
      element('h2', {}, `Sign in with ${name}`),
      element('p', {}, 'The pretend phone plays the provider. Who is signing in?'),
      element(
        'div',
        { className: 'people' },
        ...PEOPLE.map(([address, meaning]) => {
          const choice = button('', 'person', () => {
            email.value = address;
            email.focus();
          });
          choice.append(element('b', {}, address), element('span', {}, meaning));
          return choice;
        }),
      ),
      element('label', {}, 'E-mail', email),
      element('button', { type: 'submit', className: 'continue' }, 'Continue'),
      element(
        'div',
        { className: 'others' },
        button('Cancel', '', () => close('cancel')),
        button('Let it fail', 'fail', () => close('fail')),
      ),
    );
    form.setAttribute('role', 'dialog');
    form.setAttribute('aria-modal', 'true');
    form.setAttribute('aria-label', `Sign in with ${name}`);
    const layer = element('div', { className: 'shell-provider' }, form);
    const back = BackHandler.addEventListener('hardwareBackPress', () => {
      close('cancel');
      return true;
    });
    layer.addEventListener('click', ({ target }) => target === layer && close('cancel'));
    layer.addEventListener('keydown', ({ key }) => key === 'Escape' && close('cancel'));
    document.body.append(layer);
    email.focus();
  });
}
