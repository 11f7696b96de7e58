import { setSession } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { failureText, isOffline } from '#common/failure.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { type AccountApi, newAccountsApi, type ResponseBody } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import type { Session } from '#sdk/session/index.ts';
import {
  forgetChosenAccount,
  getToken,
  type Provider,
  promptQuickLogin,
  supportsIOSQuickLogin,
} from './providers.ts';

/** Loads the account of a session that is already in the store. */
export type LoadAccount = (
  session: Session,
  remoteConfig: KavuniServices,
  isNewLogin?: boolean,
) => Promise<unknown>;

export interface LoginResult {
  /** Also true if the user still has to give the `consent`. */
  success: boolean;
  provider: string;
  error?: string;
  consent?: string;
  /** Data for the consent step. Don't log it: it contains the provider's token. */
  extra?: object;
  /**
   * What the accounts service proposes instead of linking the identity, such as `switch-account`.
   */
  action?: string;
  /** The provider's token, for the `action`. */
  token?: string;
  identities?: ResponseBody;
}

const logger = createLogger('sdk.boarding');

/** Lets the user choose another account after a rejection, but not after a network error. */
async function forgetRejectedAccount(provider: Provider, failure: string): Promise<void> {
  if (!isOffline(failure)) await forgetChosenAccount(provider);
}

/**
 * Signs in, registers and links identities. The sign-in and account pages create a new `Delegate`
 * for each action.
 */
export class Delegate {
  static readonly supportsIOSQuickLogin = supportsIOSQuickLogin;

  private apiConst?: AccountApi;
  private issuerConst?: string;

  get api(): AccountApi {
    const { issuer } = store.getState().common.cloud;
    if (!this.apiConst || this.issuerConst !== issuer) {
      this.apiConst = newAccountsApi();
      this.issuerConst = issuer || undefined;
      logger.info('Boarding Delegate', issuer);
    }
    return this.apiConst;
  }

  async login(email: string, password: string, loadAccount: LoadAccount): Promise<LoginResult> {
    return this.startWithSession('kavuni', await this.api.login(email, password), loadAccount);
  }

  async register(
    firstName: string,
    lastName: string,
    email: string,
    password: string,
    loadAccount: LoadAccount,
  ): Promise<LoginResult> {
    const session = await this.api.register({ firstName, lastName, email, password });
    return this.startRegistered(session, loadAccount);
  }

  /** Registers an anonymous account. */
  async shadowRegister(loadAccount: LoadAccount): Promise<LoginResult> {
    return this.startRegistered(await this.api.shadowRegister(), loadAccount, { isshadow: true });
  }

  forgotPassword(email: string): Promise<true> {
    logger.info('forgot password');
    return this.api.resetPassword(email);
  }

  async startWithSession(
    provider: string,
    session: Session,
    loadAccount: LoadAccount,
  ): Promise<LoginResult> {
    this.saveSession(session);
    await loadAccount(session, store.getState().common.cloud, true);
    return { success: true, provider };
  }

  /**
   * Returns the account's sign-in methods in `identities`: providers, and "kavuni" for a password.
   */
  me(): Promise<ResponseBody> {
    return this.api.me(this.session);
  }

  /** Links a provider to the signed-in account. */
  async addRemoteIdentity(provider: Provider): Promise<LoginResult> {
    const { error, token } = await getToken(provider);
    if (error) return { success: false, provider, error, action: '' };
    const identities = await this.api
      .addIdentity(provider, token, this.session)
      .catch(async (failure) => {
        await forgetRejectedAccount(provider, failureText(failure));
        throw failure;
      });
    const { action } = identities;
    if (typeof action === 'string') {
      await forgetChosenAccount(provider);
      return { success: false, provider, action, token };
    }
    return { success: true, provider, identities, action: '' };
  }

  /**
   * Signs in with a provider. If the user has to give a consent first, returns its name in
   * `consent` instead.
   */
  async remote(provider: Provider, loadAccount: LoadAccount): Promise<LoginResult> {
    const { error, token, consent, extra, useConsentEndpoint } = await getToken(provider);
    if (error || !token) return { success: false, provider, error };
    if (!consent) return this.completeSocialLogin(provider, token, loadAccount, extra);
    if (!useConsentEndpoint) return { success: true, provider, consent, extra };
    return this.trySocialLoginWithConsent(provider, token, consent, extra, loadAccount);
  }

  /**
   * Signs in if the service knows that the user has given the consent. Otherwise returns the
   * `consent`, for which the caller has to ask the user.
   */
  trySocialLoginWithConsent(
    provider: Provider,
    token: string,
    consent: string,
    extra: object | undefined,
    loadAccount: LoadAccount,
  ): Promise<LoginResult> {
    return this.submit(provider, loadAccount, async () => {
      const response = await this.api.socialLoginWithConsent(provider, token, 'unknown');
      if ('consent_required' in response) return { success: true, provider, consent, extra };
      return this.api.createSessionFromToken(response);
    });
  }

  remoteAfterConsent(
    provider: Provider,
    token: string,
    loadAccount: LoadAccount,
  ): Promise<LoginResult> {
    return this.submit(provider, loadAccount, async () =>
      this.api.createSessionFromToken(
        await this.api.socialLoginWithConsent(provider, token, 'yes'),
      ),
    );
  }

  completeSocialLogin(
    provider: Provider,
    token: string,
    loadAccount: LoadAccount,
    extra?: object,
  ): Promise<LoginResult> {
    return this.submit(provider, loadAccount, () => this.api.socialLogin(provider, token, extra));
  }

  promptQuickLogin(
    _loadAccount: LoadAccount,
    _onBusy: (isBusy: boolean) => void,
    _onDone: (result: LoginResult) => void,
  ): void {
    if (supportsIOSQuickLogin) promptQuickLogin();
  }

  private get session(): Session {
    const { session } = store.getState().config;
    if (!session) throw new Error('nobody is signed in');
    return session;
  }

  private saveSession(session: Session): void {
    store.dispatch(setSession(session));
    session.save();
  }

  private async startRegistered(
    session: Session,
    loadAccount: LoadAccount,
    eventFields: { isshadow?: true } = {},
  ): Promise<LoginResult> {
    logger.info('register result with session');
    this.saveSession(session);
    event('app:newlogin');
    event('app:register', { userid: session.profileID, provider: 'kavuni', ...eventFields });
    // Don't pass `isNewLogin`: `loadAccount` would emit these events again.
    await loadAccount(session, store.getState().common.cloud);
    return { success: true, provider: 'kavuni' };
  }

  /** Returns the `error` if the request fails, but rejects if the account then fails to load. */
  private async submit(
    provider: Provider,
    loadAccount: LoadAccount,
    request: () => Promise<Session | LoginResult>,
  ): Promise<LoginResult> {
    const eventPrefix = `app:login:${provider}`;
    let result: Session | LoginResult;
    event(`${eventPrefix}:submit`);
    try {
      result = await request();
    } catch (failure) {
      const error = failureText(failure);
      logger.error('social login error:', error);
      event(`${eventPrefix}:errored`);
      await forgetRejectedAccount(provider, error);
      return { success: false, provider, error };
    }
    if ('success' in result) return result;
    logger.info('sdk sociallogin completed');
    event(`${eventPrefix}:done`);
    return this.startWithSession(provider, result, loadAccount);
  }
}
