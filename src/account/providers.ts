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
  /** What a consent step or the accounts service wants besides the token. */
  extra?: object;
  /** The consent to give before the account can be used. */
  consent?: string;
  /** The accounts service knows whether the consent was given before. */
  useConsentEndpoint?: boolean;
}

const logger = createLogger('sdk.boarding.social');
const googleLogger = createLogger('sdk.boarding.social.google');

export function configuredGoogle(more: Partial<GoogleOptions> = {}) {
  if (!GoogleSignin) throw new Error('This phone has no Google services');
  const webClientId = config().google || GOOGLE_CLIENT_ID;
  GoogleSignin.configure({ webClientId, offlineAccess: true, ...more });
  return GoogleSignin;
}

async function googleAccount(): Promise<GoogleAccount> {
  const google = configuredGoogle();
  googleLogger.info('google sign in configure completed');
  const known = await google.signInSilently().catch(() => undefined);
  if (known?.idToken) return known;
  googleLogger.info('google signin: user not logged in, sign in now');
  const chosen = await google.signIn();
  googleLogger.info('google signin completed');
  return chosen;
}

export async function startGoogleLogin(): Promise<ProviderToken> {
  event('app:login:google:start');
  const account = await googleAccount();
  const token = account.idToken ?? '';
  const { hd } = readClaims<{ hd: string }>(token);
  const found: ProviderToken = { provider: 'google', error: '', token };
  const isClassroom = deviceinfo.edition === 'classroom' && Boolean(hd);
  return isClassroom ? { ...found, consent: 'classroom', extra: account } : found;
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
  const failed = (error: string): ProviderToken => ({ provider: 'facebook', error, token: '' });
  event('app:login:facebook:start');
  const { isCancelled } = await KavuniFacebookLoginManager.logInWithPermissions([
    'public_profile',
    'email',
  ]);
  if (isCancelled) return failed('cancelled');
  const answer = await KavuniFacebookLoginManager.getCurrentAccessToken();
  if (answer) return { provider: 'facebook', error: '', token: answer.accessToken };
  event('app:login:facebook:failed');
  return failed('notoken');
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

const logins: Record<Provider, () => Promise<ProviderToken>> = {
  google: startGoogleLogin,
  apple: startAppleLogin,
  facebook: startFacebookLogin,
  corvanta: startFastLogin,
};

/** Lets the user sign in to the provider. Rejects when the provider's own dialog does. */
export function getToken(provider: Provider): Promise<ProviderToken> {
  logger.info('getToken from', provider);
  return logins[provider]();
}

/**
 * Google signs in again with the account chosen last and asks nothing. Forgetting it lets the user
 * take another when this one was refused.
 */
export async function forgetChoice(provider: Provider): Promise<void> {
  if (provider === 'google') await GoogleSignin?.signOut().catch(() => {});
}

/** Signing in with one touch, which no provider offers now. */
export const supportsIOSQuickLogin = false;
export function promptQuickLogin(): void {}
