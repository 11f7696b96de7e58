import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo, timezone } from '#sdk/native/device.ts';
import { Session } from '#sdk/session/index.ts';
import { withTimeout } from '#sdk/timeout.ts';
import { type Fields, getJson, postForm, type Reply, type ResponseBody } from './form.ts';

export interface Registration {
  email: string;
  password: string;
  firstName: string;
  lastName: string;
}

/** The user's names, if the sign-in provider passes them on. */
export interface ProviderNames {
  familyName?: string | null;
  givenName?: string | null;
}

const logger = createLogger('internal.account');
const PASSWORD_CHECK_TIMEOUT_MS = 5000;

const getRegion = () => ({
  country: deviceinfo.deviceCountry,
  locale: deviceinfo.deviceLocale,
  timezone: String(timezone()),
});

const getLanguage = () => deviceinfo.deviceLocale.split('-')[0];

/** The last new password for which the service sent no clear response. The account may have it. */
let unconfirmedPassword: string | undefined;

/** Precedes the error text of another service that the accounts service has called. */
const RPC_ERROR_PREFIX = /rpc error: code = \w* desc = /;

/** Returns the response, or throws the service's error text. Screens search it for known words. */
function unwrapReply({ body: { error, ...body }, isRefused }: Reply): ResponseBody {
  if (error) throw typeof error === 'string' ? error.replace(RPC_ERROR_PREFIX, '') : error;
  if (isRefused) throw new Error('the accounts service failed without a reason');
  return body;
}

/** Client for the accounts service. */
export class IdentityApi {
  constructor(
    readonly clientID: string,
    readonly cloud: Pick<KavuniServices, 'accounts' | 'issuer'>,
  ) {}

  async tokenApi(url: string, fields: Fields): Promise<Session> {
    const reply = await postForm('token api result', url, fields);
    return this.createSessionFromToken(unwrapReply(reply));
  }

  createSessionFromToken({ access_token, token_type, refresh_token }: ResponseBody): Session {
    if (!access_token) throw new Error('the accounts service gave no token');
    return new Session(String(access_token), String(token_type ?? ''), String(refresh_token ?? ''));
  }

  login(username: string, password: string): Promise<Session> {
    logger.info('Login to', this.cloud.accounts);
    return this.tokenApi(`${this.cloud.accounts}/login`, {
      username,
      password,
      grant_type: 'password',
      client_id: this.clientID,
    });
  }

  socialLogin(connector: string, token: string, names?: ProviderNames): Promise<Session> {
    return this.tokenApi(`${this.cloud.accounts}/remote`, {
      connector,
      access_token: token,
      grant_type: 'password',
      ...getRegion(),
      client_id: this.clientID,
      ...(names?.familyName && { family_name: names.familyName }),
      ...(names?.givenName && { given_name: names.givenName }),
    });
  }

  /** Returns tokens, or a response with `consent_required` if the user must agree first. */
  async socialLoginWithConsent(
    connector: string,
    token: string,
    consent: 'unknown' | 'yes',
  ): Promise<ResponseBody> {
    const url = `${this.cloud.accounts}/remoteConsent`;
    return unwrapReply(
      await postForm('token api result', url, {
        access_token: token,
        grant_type: 'password',
        ...getRegion(),
        client_id: this.clientID,
        connector,
        consent,
      }),
    );
  }

  register({ email, password, firstName, lastName }: Registration): Promise<Session> {
    const { country, locale, timezone } = getRegion();
    return this.tokenApi(`${this.cloud.accounts}/register`, {
      username: email,
      password,
      first_name: firstName,
      last_name: lastName,
      country,
      connector: 'local',
      locale,
      language: getLanguage(),
      timezone,
      client_id: this.clientID,
    });
  }

  /** Registers an account without e-mail address and password. */
  shadowRegister(): Promise<Session> {
    const { country, locale, timezone } = getRegion();
    return this.tokenApi(`${this.cloud.accounts}/shadowRegister`, {
      locale,
      language: getLanguage(),
      country,
      connector: 'local',
      timezone,
      client_id: this.clientID,
    });
  }

  /**
   * Adds a sign-in provider's identity to the account. If the identity belongs to another account, the
   * service rejects the request and suggests an `action`, "switch-account". In that case, returns only the
   * `action`.
   */
  async addIdentity(connector: string, token: string, session: Session): Promise<ResponseBody> {
    const reply = await postForm(
      'addIdentity result',
      `${this.cloud.accounts}/user/addIdentity`,
      { client_id: this.clientID, access_token: token, connector },
      session.authHeader,
    );
    const { error, action } = reply.body;
    return error && typeof action === 'string' ? { action } : unwrapReply(reply);
  }

  async me(session: Session): Promise<ResponseBody> {
    return unwrapReply(
      await getJson('listIdentities result', `${this.cloud.issuer}/me`, session.authHeader),
    );
  }

  changeEmail(session: Session, email: string): Promise<true> {
    return this.submit('/update/email', { old_email: session.email, new_email: email }, session);
  }

  changePassword(session: Session, oldPassword: string, newPassword: string): Promise<true> {
    const fields = {
      old_password: oldPassword,
      new_password: newPassword,
      user_id: session.profileID,
    };
    return this.setPassword(newPassword, '/update/password', fields, session, 'changePassword');
  }

  /** Sets the password of an account that has none. */
  createPassword(session: Session, password: string): Promise<true> {
    const fields = { password, user_id: session.profileID };
    return this.setPassword(password, '/update/createPassword', fields, session, 'createPassword');
  }

  resetPassword(email: string): Promise<true> {
    return this.submit('/reset', { email });
  }

  /**
   * If the response to this or an earlier attempt was lost, the account may already have the new
   * password. Then this succeeds if signing in with it works.
   */
  private async setPassword(
    password: string,
    path: string,
    fields: Fields,
    session: Session,
    operation: string,
  ): Promise<true> {
    try {
      return await this.submit(path, fields, session, operation);
    } catch (error) {
      // The service's refusals are strings. After a refusal alone, don't try the new password: that
      // would count as a failed sign-in.
      if (typeof error !== 'string') unconfirmedPassword = password;
      if (unconfirmedPassword !== password) throw error;
      const signIn = this.login(session.email, password).then(() => true as const);
      return await withTimeout(signIn, PASSWORD_CHECK_TIMEOUT_MS).catch(() => {
        throw error;
      });
    }
  }

  private async submit(
    path: string,
    fields: Fields,
    session?: Session,
    operation?: string,
  ): Promise<true> {
    const url = this.cloud.accounts + path;
    const request = postForm('account change result', url, fields, session?.authHeader);
    if (operation)
      request.catch((error) => console.log(`error : sdk : account : ${operation} : `, error));
    unwrapReply(await request);
    return true;
  }
}
