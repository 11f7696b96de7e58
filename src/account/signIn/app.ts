import { setLocale } from '#i18n/language.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import type { Init } from '../delegate.ts';

/** What the apps' pages for signing in and registering differ in. */
export interface SignInApp {
  /** Begins the names of their events. */
  name: 'family' | 'speech';
  testIDs: Record<'loginEmail' | 'loginPassword' | 'registerEmail' | 'registerPassword', string>;
  /** In the language of now. */
  texts: () => Record<
    | 'signIn'
    | 'email'
    | 'typeEmail'
    | 'password'
    | 'enterPassword'
    | 'forgotPassword'
    | 'forgotExplanation'
    | 'sendLink'
    | 'checkInbox'
    | 'linkSent'
    | 'emailInUse'
    | 'tryAnotherEmail'
    | 'register'
    | 'yourEmail'
    | 'emailPermission'
    | 'createPassword'
    | 'passwordHint',
    string
  >;
  /** With the tag b around the address. */
  tryProvider: (email: string) => string;
  accountTaken: (email: string) => string;
  /** Loads the account that has just signed in. */
  init: Init;
  /** Goes on to the account's first page. */
  open: (unsubscribeEmails?: boolean) => void;
}

/** Nobody has chosen a language yet: the device's holds. */
export function prepare(): void {
  setLocale(deviceinfo.deviceLocale.split('-')[0] ?? '');
}
