import type { Page } from 'playwright-core';
import type { SavedSession } from '#sdk/native/modules.ts';
import { sampleFamily as SAMPLE_FAMILY } from '../../backend/seed/sampleFamily.ts';
import { claimsOf, postForm } from '../../backend/testing.ts';

export { SAMPLE_FAMILY };

type System = { backend: { httpAddress: string } };

export type Tokens = {
  access_token: string;
  token_type: string;
  refresh_token: string;
};

async function callAccounts(system: System, path: string, form: Record<string, string>) {
  const response = await postForm(`http://${system.backend.httpAddress}/accounts/${path}`, form);
  if (response.error) throw new Error(response.error);
  return response;
}

export const register = (system: System, { email, password } = SAMPLE_FAMILY) =>
  callAccounts(system, 'register', { username: email, password, first_name: 'A', last_name: 'B' });

export async function login(system: System, { email, password } = SAMPLE_FAMILY) {
  const response = await callAccounts(system, 'login', { username: email, password });
  return response as unknown as Tokens;
}

export function expired(tokens: Tokens): Tokens {
  const [head, , signature] = tokens.access_token.split('.');
  const claims = JSON.stringify({ ...claimsOf(tokens), exp: Date.now() / 1000 - 60 });
  const token = [head, Buffer.from(claims).toString('base64url'), signature].join('.');
  return { ...tokens, access_token: token };
}

export function sessionOf(tokens: Tokens): SavedSession {
  const { sub, email } = claimsOf(tokens);
  return {
    email,
    profileid: sub,
    jwt: tokens.access_token,
    tokentype: tokens.token_type,
    refresh: tokens.refresh_token,
  };
}

/** The app uses the session after the next reload. */
export async function saveSession(page: Page, tokens: Tokens): Promise<void> {
  const session = sessionOf(tokens);
  await page.waitForFunction(() => 'kavuniApp' in window);
  await page.evaluate(
    (saved) => window.kavuniApp.shell.bridge.call('accounts.saveSession', [saved]),
    session,
  );
  if (session.email !== SAMPLE_FAMILY.email) return;
  // Deny tracking in advance, so that the app doesn't ask
  await page.evaluate(() =>
    localStorage.setItem(`tracking-${window.kavuniApp.shell.info.uniqueId}`, 'denied'),
  );
}
