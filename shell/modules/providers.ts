import { type Connector, createDevToken } from '../../backend/dev-tokens.ts';
import { Alert } from '../page/alert.ts';
import { showProviderSheet } from '../page/providerSheet.ts';
import { recordCall, shell } from './bridge.ts';

/** The account chosen in a provider's sign-in dialog, "cancel" if it was closed, or "fail" for an error. */
export type SignInOutcome = { email: string } | 'cancel' | 'fail';

interface Person {
  email: string;
  givenName: string;
  familyName: string;
  token: string;
}

const capitalise = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

function personOf(connector: Connector, email: string): Person {
  const [givenName = '', familyName = 'Example'] = email
    .split('@')[0]
    .split(/[._+-]/)
    .map(capitalise);
  const token = createDevToken({ connector, email, givenName, familyName });
  return { email, givenName, familyName, token };
}

/** Returns `undefined` if the dialog was closed. */
async function signIn(connector: Connector): Promise<Person | undefined> {
  recordCall('system', `sign in with ${connector}`);
  const outcome = shell().signIns?.[connector] ?? (await showProviderSheet(connector));
  if (outcome === 'fail') throw new Error(`${capitalise(connector)} does not respond`);
  return outcome === 'cancel' ? undefined : personOf(connector, outcome.email);
}

async function signInOrReject(connector: Connector): Promise<Person> {
  const person = await signIn(connector);
  if (!person) throw new Error('The sign-in was cancelled');
  return person;
}

function googleModule() {
  let signedIn: Person | undefined;
  const toAccount = ({ token, email }: Person) => ({
    idToken: token,
    accessToken: token,
    user: { email },
  });
  return {
    configure() {},
    async signInSilently() {
      if (!signedIn) throw new Error('nobody is signed in to Google');
      return toAccount(signedIn);
    },
    async signIn() {
      signedIn = await signInOrReject('google');
      return toAccount(signedIn);
    },
    async signOut() {
      signedIn = undefined;
    },
  };
}

function facebookModule() {
  let person: Person | undefined;
  return {
    async logInWithPermissions() {
      person = await signIn('facebook');
      return { isCancelled: !person };
    },
    getCurrentAccessToken: async () => person && { accessToken: person.token },
  };
}

/** Saves the user's answer for each installation. */
function trackingModule() {
  const key = `tracking-${shell().info.uniqueId}`;
  const { localStorage } = globalThis;
  const readStatus = () => localStorage?.getItem(key) ?? 'notDetermined';
  return {
    supportsATT: true,
    trackingAuthorizationStatus: async () => readStatus(),
    requestTrackingAuthorization: () =>
      new Promise<string>((resolve) => {
        const choose = (status: string) => () => {
          localStorage?.setItem(key, status);
          resolve(status);
        };
        Alert.alert(
          'Allow “Kavuni” to track your activity across other companies’ apps and websites?',
          'This is the phone’s own question.',
          [
            { text: 'Ask App Not to Track', onPress: choose('denied') },
            { text: 'Allow', onPress: choose('authorized') },
          ],
        );
      }),
  };
}

/** On iOS, includes the module for the permission to track. */
export function providerModules(): Record<string, unknown> {
  const { device } = shell();
  return {
    KavuniGoogleSignin: googleModule(),
    KavuniFacebookLoginManager: facebookModule(),
    SignInWithAppleModule: {
      async startLogin() {
        const { token, givenName, familyName } = await signInOrReject('apple');
        return { token, extra: { givenName, familyName } };
      },
    },
    ...(device.edition === 'corvanta' && {
      KavuniFastLogin: { startLogin: () => signInOrReject('corvanta') },
    }),
    ...(device.platform === 'ios' && { KavuniTrackingTransparency: trackingModule() }),
  };
}
