import { setLocale } from '#i18n/language.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import type { LoadAccount } from '../delegate.ts';

/** What an app passes to the shared sign-in and registration pages. */
export interface SignInApp {
  eventPrefix: 'family' | 'speech';
  testIDs: Record<'loginEmail' | 'loginPassword' | 'registerEmail' | 'registerPassword', string>;
  /** Returns the texts in the current language. */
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
  /** Returns the advice to sign in with a provider instead. It has `<b>` tags. */
  tryProvider: (email: string) => string;
  accountTaken: (email: string) => string;
  loadAccount: LoadAccount;
  /** Opens the account's first page. */
  open: (unsubscribeEmails?: boolean) => void;
}

/** Sets the app to the device's language, since a signed-out user has not chosen one. */
export function applyDeviceLanguage(): void {
  setLocale(deviceinfo.deviceLocale.split('-')[0]);
}
