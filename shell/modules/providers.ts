import { type Connector, createDevToken } from '../../backend/dev-tokens.ts';
import { Alert } from '../page/alert.ts';
import { showProviderSheet } from '../page/providerSheet.ts';
import { ask, shell } from './bridge.ts';

/** How a provider's dialog ends: with somebody signed in, closed, or broken. */
export type SignInOutcome = { email: string } | 'cancel' | 'fail';

interface Person {
  email: string;
  givenName: string;
  familyName: string;
  token: string;
}

const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);

function personOf(connector: Connector, email: string): Person {
  const [givenName = '', familyName = 'Example'] = email
    .split('@')[0]
    .split(/[._+-]/)
    .map(capital);
  const token = createDevToken({ connector, email, givenName, familyName });
  return { email, givenName, familyName, token };
}

/** Nobody when the dialog was closed. */
async function signIn(connector: Connector): Promise<Person | undefined> {
  ask('system', `sign in with ${connector}`);
  const outcome = shell().signIns?.[connector] ?? (await showProviderSheet(connector));
  if (outcome === 'fail') throw new Error(`${capital(connector)} does not answer`);
  return outcome === 'cancel' ? undefined : personOf(connector, outcome.email);
}

async function signInOrReject(connector: Connector): Promise<Person> {
  const person = await signIn(connector);
  if (!person) throw new Error('The sign-in was cancelled');
  return person;
}

function googleModule() {
  let known: Person | undefined;
  const answer = ({ token, email }: Person) => ({
    idToken: token,
    accessToken: token,
    user: { email },
  });
  return {
    configure() {},
    async signInSilently() {
      if (!known) throw new Error('nobody is signed in to Google');
      return answer(known);
    },
    async signIn() {
      known = await signInOrReject('google');
      return answer(known);
    },
    async signOut() {
      known = undefined;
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

/** The question that iOS asks once for each installation. */
function trackingModule() {
  const key = `tracking-${shell().info.uniqueId}`;
  const { localStorage } = globalThis;
  const status = () => localStorage?.getItem(key) ?? 'notDetermined';
  return {
    supportsATT: true,
    trackingAuthorizationStatus: async () => status(),
    requestTrackingAuthorization: () =>
      new Promise<string>((resolve) => {
        const choose = (answer: string) => () => {
          localStorage?.setItem(key, answer);
          resolve(answer);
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

/** The sign-in providers' native modules, and what iOS asks about them. */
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
