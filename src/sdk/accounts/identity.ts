import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { inTime } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo, timezone } from '#sdk/native/device.ts';
import { Session } from '#sdk/session/index.ts';
import { type Answer, type Fields, get, postForm, type Reply } from './form.ts';

export interface Registration {
  email: string;
  password: string;
  firstName: string;
  lastName: string;
}

/** As far as a provider tells them. */
export interface ProviderNames {
  familyName?: string | null;
  givenName?: string | null;
}

const logger = createLogger('internal.account');
const CHECK_LIMIT = 5000;

const place = () => ({
  country: deviceinfo.deviceCountry,
  locale: deviceinfo.deviceLocale,
  timezone: String(timezone()),
});

const language = () => deviceinfo.deviceLocale.split('-')[0] as string;

/** A new password of which no answer told: the account may have it. */
let unanswered: string | undefined;

/** Around what another service has told this one. */
const WRAPPING = /rpc error: code = \w* desc = /;

/** Fails with the service's own error text, in which the screens look for known words. */
function accepted({ answer: { error, ...answer }, isRefused }: Reply): Answer {
  if (error) throw typeof error === 'string' ? error.replace(WRAPPING, '') : error;
  if (isRefused) throw new Error('the accounts service failed without a reason');
  return answer;
}

/** Signing in, registering, identities and passwords at the accounts service. */
export class IdentityApi {
  constructor(
    readonly clientID: string,
    readonly cloud: Pick<KavuniServices, 'accounts' | 'issuer'>,
  ) {}

  async tokenApi(address: string, fields: Fields): Promise<Session> {
    const reply = await postForm('token api result', address, fields);
    return this.createSessionFromToken(accepted(reply));
  }

  createSessionFromToken({ access_token, token_type, refresh_token }: Answer): Session {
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
      ...place(),
      client_id: this.clientID,
      ...(names?.familyName && { family_name: names.familyName }),
      ...(names?.givenName && { given_name: names.givenName }),
    });
  }

  /** The answer has `consent_required` while the user has still to agree; else it holds tokens. */
  async socialLoginWithConsent(
    connector: string,
    token: string,
    consent: 'unknown' | 'yes',
  ): Promise<Answer> {
    const address = `${this.cloud.accounts}/remoteConsent`;
    return accepted(
      await postForm('token api result', address, {
        access_token: token,
        grant_type: 'password',
        ...place(),
        client_id: this.clientID,
        connector,
        consent,
      }),
    );
  }

  register({ email, password, firstName, lastName }: Registration): Promise<Session> {
    const { country, locale, timezone } = place();
    return this.tokenApi(`${this.cloud.accounts}/register`, {
      username: email,
      password,
      first_name: firstName,
      last_name: lastName,
      country,
      connector: 'local',
      locale,
      language: language(),
      timezone,
      client_id: this.clientID,
    });
  }

  /** An account without e-mail and password. */
  shadowRegister(): Promise<Session> {
    const { country, locale, timezone } = place();
    return this.tokenApi(`${this.cloud.accounts}/shadowRegister`, {
      locale,
      language: language(),
      country,
      connector: 'local',
      timezone,
      client_id: this.clientID,
    });
  }

  /** Gives only an `action` when the identity belongs to another account. */
  async addIdentity(connector: string, token: string, session: Session): Promise<Answer> {
    const reply = await postForm(
      'addIdentity result',
      `${this.cloud.accounts}/user/addIdentity`,
      { client_id: this.clientID, access_token: token, connector },
      session.authHeader,
    );
    const { error, action } = reply.answer;
    return error && typeof action === 'string' ? { action } : accepted(reply);
  }

  async me(session: Session): Promise<Answer> {
    return accepted(
      await get('listIdentities result', `${this.cloud.issuer}/me`, session.authHeader),
    );
  }

  changeEmail(session: Session, email: string): Promise<true> {
    return this.change('/update/email', { old_email: session.email, new_email: email }, session);
  }

  changePassword(session: Session, oldPassword: string, newPassword: string): Promise<true> {
    const fields = {
      old_password: oldPassword,
      new_password: newPassword,
      user_id: session.profileID,
    };
    return this.changeTo(newPassword, '/update/password', fields, session, 'changePassword');
  }

  /** For an account that had only identities of providers. */
  createPassword(session: Session, password: string): Promise<true> {
    const fields = { password, user_id: session.profileID };
    return this.changeTo(password, '/update/createPassword', fields, session, 'createPassword');
  }

  resetPassword(email: string): Promise<true> {
    return this.change('/reset', { email });
  }

  /** The answer to an earlier try may have been lost: then the new password holds already. */
  private async changeTo(
    password: string,
    path: string,
    fields: Fields,
    session: Session,
    operation: string,
  ): Promise<true> {
    try {
      return await this.change(path, fields, session, operation);
    } catch (error) {
      // A refusal comes as a text. To try the new password after it would count as a failed sign-in.
      if (typeof error !== 'string') unanswered = password;
      if (unanswered !== password) throw error;
      const holds = this.login(session.email, password).then(() => true as const);
      return await inTime(holds, CHECK_LIMIT).catch(() => {
        throw error;
      });
    }
  }

  private async change(
    path: string,
    fields: Fields,
    session?: Session,
    operation?: string,
  ): Promise<true> {
    const address = this.cloud.accounts + path;
    const request = postForm('account change result', address, fields, session?.authHeader);
    if (operation)
      request.catch((error) => console.log(`error : sdk : account : ${operation} : `, error));
    accepted(await request);
    return true;
  }
}
