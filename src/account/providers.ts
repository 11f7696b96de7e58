import { Edition } from '#app/constants/identity.ts';
import { event } from '#sdk/analytics/index.ts';
import { config, staticData } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { type GoogleAccount, type GoogleOptions, GoogleSignin } from '#sdk/native/google.ts';
import {
  KavuniFacebookLoginManager,
  KavuniFastLogin,
  SignInWithAppleModule,
} from '#sdk/native/signIn.ts';
import { readClaims } from '#sdk/session/index.ts';
import { GOOGLE_CLIENT_ID } from '#sdk/settings.ts';

export type Provider = 'google' | 'apple' | 'facebook' | 'corvanta';

export interface ProviderToken {
  provider: Provider;
  /** Empty on success. */
  error: string;
  /** Empty on failure. */
  token: string;
  /** More data for the consent step or the accounts service, such as the user's name. */
  extra?: object;
  /** Name of a consent without which the user can't use the account, such as "classroom". */
  consent?: string;
  /** Whether the accounts service knows if the user has given the consent at an earlier sign-in. */
  useConsentEndpoint?: boolean;
}

const logger = createLogger('sdk.boarding.social');
const googleLogger = createLogger('sdk.boarding.social.google');

export function configureGoogle(options: Partial<GoogleOptions> = {}) {
  if (!GoogleSignin) throw new Error('This phone has no Google services');
  const webClientId = config().google || GOOGLE_CLIENT_ID;
  GoogleSignin.configure({ webClientId, offlineAccess: true, ...options });
  return GoogleSignin;
}

async function signInToGoogle(): Promise<GoogleAccount> {
  const google = configureGoogle();
  googleLogger.info('google sign in configure completed');
  const previousAccount = await google.signInSilently().catch(() => undefined);
  if (previousAccount?.idToken) return previousAccount;
  googleLogger.info('google signin: user not logged in, sign in now');
  const chosenAccount = await google.signIn();
  googleLogger.info('google signin completed');
  return chosenAccount;
}

export async function startGoogleLogin(): Promise<ProviderToken> {
  event('app:login:google:start');
  const account = await signInToGoogle();
  const token = account.idToken ?? '';
  // `hd` is the domain of a school's or company's Google account. Private accounts have none.
  const { hd } = readClaims<{ hd: string }>(token);
  const result: ProviderToken = { provider: 'google', error: '', token };
  const isClassroom = deviceinfo.edition === 'classroom' && Boolean(hd);
  return isClassroom ? { ...result, consent: 'classroom', extra: account } : result;
}

async function startAppleLogin(): Promise<ProviderToken> {
  if (!SignInWithAppleModule) return { provider: 'apple', error: 'cancel', token: '' };
  const { token, extra } = await SignInWithAppleModule.startLogin({
    clientId: 'xen.umqimu.ymgrrfi',
    redirectUri: `${staticData().issuer}/apple/callback`,
    scope: 'name email',
    edition: deviceinfo.edition,
    scheme: Edition.select({
      kavuni: 'kavunifamily',
      speech: 'dodudavuvoda',
      default: deviceinfo.bundleId,
    }),
  });
  return { provider: 'apple', error: '', token, extra };
}

async function startFacebookLogin(): Promise<ProviderToken> {
  const toFailure = (error: string): ProviderToken => ({ provider: 'facebook', error, token: '' });
  event('app:login:facebook:start');
  const { isCancelled } = await KavuniFacebookLoginManager.logInWithPermissions([
    'public_profile',
    'email',
  ]);
  if (isCancelled) return toFailure('cancelled');
  const tokenInfo = await KavuniFacebookLoginManager.getCurrentAccessToken();
  if (tokenInfo) return { provider: 'facebook', error: '', token: tokenInfo.accessToken };
  event('app:login:facebook:failed');
  return toFailure('notoken');
}

async function startFastLogin(): Promise<ProviderToken> {
  if (!KavuniFastLogin) return { provider: 'corvanta', error: 'cancel', token: '' };
  const { token } = await KavuniFastLogin.startLogin();
  return {
    provider: 'corvanta',
    error: '',
    token,
    extra: { token },
    consent: 'privacy_corvanta',
    useConsentEndpoint: true,
  };
}

const startLoginWith: Record<Provider, () => Promise<ProviderToken>> = {
  google: startGoogleLogin,
  apple: startAppleLogin,
  facebook: startFacebookLogin,
  corvanta: startFastLogin,
};

/** Returns some failures as `error`, and rejects with others. */
export function getToken(provider: Provider): Promise<ProviderToken> {
  logger.info('getToken from', provider);
  return startLoginWith[provider]();
}

/**
 * Lets the user choose another account at the next sign-in. Otherwise Google would silently sign in
 * with the last one, even if our service has rejected it.
 */
export async function forgetChosenAccount(provider: Provider): Promise<void> {
  if (provider === 'google') await GoogleSignin?.signOut().catch(() => {});
}

/** One-tap sign-in, which is switched off. */
export const supportsIOSQuickLogin = false;
export function promptQuickLogin(): void {}
