import { setSession } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { failureText, isOffline } from '#common/failure.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { type AccountApi, type Answer, newAccountsApi } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import type { Session } from '#sdk/session/index.ts';
import {
  forgetChoice,
  getToken,
  type Provider,
  promptQuickLogin,
  supportsIOSQuickLogin,
} from './providers.ts';

/** Loads the account of the session that the store already holds. */
export type Init = (
  session: Session,
  cloud: KavuniServices,
  isNewLogin?: boolean,
) => Promise<unknown>;

export interface LoginResult {
  /** Also true when the user has still to give the `consent`. */
  success: boolean;
  provider: string;
  error?: string;
  consent?: string;
  /** For the consent step; it holds the provider's token, so it must reach no log. */
  extra?: object;
  /** What the accounts service proposes instead of linking an identity. */
  action?: string;
  /** The provider's token, to go on with after an `action`. */
  token?: string;
  identities?: Answer;
}

const logger = createLogger('sdk.boarding');

/** An account that was not even judged is kept. */
async function letChooseAgain(provider: Provider, failure: string): Promise<void> {
  if (!isOffline(failure)) await forgetChoice(provider);
}

/** Every way to sign in, to register and to link identities. Each action of a screen makes one. */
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

  async login(email: string, password: string, init: Init): Promise<LoginResult> {
    return this.startWithSession('kavuni', await this.api.login(email, password), init);
  }

  async register(
    firstName: string,
    lastName: string,
    email: string,
    password: string,
    init: Init,
  ): Promise<LoginResult> {
    const session = await this.api.register({ firstName, lastName, email, password });
    return this.startRegistered(session, init);
  }

  /** An account without e-mail and password. */
  async shadowRegister(init: Init): Promise<LoginResult> {
    return this.startRegistered(await this.api.shadowRegister(), init, { isshadow: true });
  }

  forgotPassword(email: string): Promise<true> {
    logger.info('forgot password');
    return this.api.resetPassword(email);
  }

  async startWithSession(provider: string, session: Session, init: Init): Promise<LoginResult> {
    this.keep(session);
    await init(session, store.getState().common.cloud, true);
    return { success: true, provider };
  }

  /** Its `identities` names the account's ways to sign in; "kavuni" is the password. */
  me(): Promise<Answer> {
    return this.api.me(this.session);
  }

  /** Links one more provider to the signed-in account. */
  async addRemoteIdentity(provider: Provider): Promise<LoginResult> {
    const { error, token } = await getToken(provider);
    if (error) return { success: false, provider, error, action: '' };
    const identities = await this.api
      .addIdentity(provider, token, this.session)
      .catch(async (failure) => {
        await letChooseAgain(provider, failureText(failure));
        throw failure;
      });
    const { action } = identities;
    if (typeof action === 'string') {
      await forgetChoice(provider);
      return { success: false, provider, action, token };
    }
    return { success: true, provider, identities, action: '' };
  }

  async remote(provider: Provider, init: Init): Promise<LoginResult> {
    const { error, token, consent, extra, useConsentEndpoint } = await getToken(provider);
    if (error || !token) return { success: false, provider, error };
    if (!consent) return this.completeSocialLogin(provider, token, init, extra);
    if (!useConsentEndpoint) return { success: true, provider, consent, extra };
    return this.trySocialLoginWithConsent(provider, token, consent, extra, init);
  }

  /** Signs in a user who has given the consent before; anybody else has to be asked for it. */
  trySocialLoginWithConsent(
    provider: Provider,
    token: string,
    consent: string,
    extra: object | undefined,
    init: Init,
  ): Promise<LoginResult> {
    return this.submit(provider, init, async () => {
      const answer = await this.api.socialLoginWithConsent(provider, token, 'unknown');
      if ('consent_required' in answer) return { success: true, provider, consent, extra };
      return this.api.createSessionFromToken(answer);
    });
  }

  remoteAfterConsent(provider: Provider, token: string, init: Init): Promise<LoginResult> {
    return this.submit(provider, init, async () =>
      this.api.createSessionFromToken(
        await this.api.socialLoginWithConsent(provider, token, 'yes'),
      ),
    );
  }

  completeSocialLogin(
    provider: Provider,
    token: string,
    init: Init,
    extra?: object,
  ): Promise<LoginResult> {
    return this.submit(provider, init, () => this.api.socialLogin(provider, token, extra));
  }

  promptQuickLogin(
    _init: Init,
    _busy: (isBusy: boolean) => void,
    _done: (result: LoginResult) => void,
  ): void {
    if (supportsIOSQuickLogin) promptQuickLogin();
  }

  private get session(): Session {
    const { session } = store.getState().config;
    if (!session) throw new Error('nobody is signed in');
    return session;
  }

  private keep(session: Session): void {
    store.dispatch(setSession(session));
    session.save();
  }

  private async startRegistered(
    session: Session,
    init: Init,
    more: { isshadow?: true } = {},
  ): Promise<LoginResult> {
    logger.info('register result with session');
    this.keep(session);
    event('app:newlogin');
    event('app:register', { userid: session.profileID, provider: 'kavuni', ...more });
    // Not as a new login, which would send these events once more.
    await init(session, store.getState().common.cloud);
    return { success: true, provider: 'kavuni' };
  }

  /** A call that fails is an answer; an account that cannot be loaded then is an error. */
  private async submit(
    provider: Provider,
    init: Init,
    call: () => Promise<Session | LoginResult>,
  ): Promise<LoginResult> {
    const name = `app:login:${provider}`;
    let answer: Session | LoginResult;
    event(`${name}:submit`);
    try {
      answer = await call();
    } catch (failure) {
      const error = failureText(failure);
      logger.error('social login error:', error);
      event(`${name}:errored`);
      await letChooseAgain(provider, error);
      return { success: false, provider, error };
    }
    if ('success' in answer) return answer;
    logger.info('sdk sociallogin completed');
    event(`${name}:done`);
    return this.startWithSession(provider, answer, init);
  }
}
