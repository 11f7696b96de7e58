import type { Page } from 'playwright-core';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { services } from '../../src/messages/generated/services.ts';
import type { Journey } from './app.ts';
import { login } from './session.ts';

/** Has the service ask something of the sample family. */
export async function askParents(
  system: Journey['system'],
  kind: string,
  payload: Record<string, string>,
) {
  const { access_token } = await login(system);
  const profileId = claimsOf({ access_token }).sub as string;
  const caller = createCaller(system.backend.rpcAddress, access_token);
  const api = services['kavuni.v2.ApiService'];
  const action = { kind, editions: ['kavuni', 'speech'], payload };
  await caller.call(api.addProfileAction, { profileId, action });
  return {
    /** What is still to be answered. */
    open: async () => (await caller.call(api.getProfile, { id: profileId })).actions,
    close: () => caller.close(),
  };
}

const NEWS = { title: 'News', subtitle: 'Read more' };

/** A message that comes some time after a start. */
export const sendNews = (system: Journey['system'], more: Record<string, string> = {}) =>
  askParents(system, 'startup-alert', { ...NEWS, ...more });

/** Whether the phone knows this of the parent. */
export const isInProfile = (page: Page, known: string) =>
  page.evaluate((text) => {
    const { sqlite, systemdb } = globalThis.$kavuni as NonNullable<typeof globalThis.$kavuni>;
    const sql = "SELECT instr(value, CAST($1 AS BLOB)) FROM blob_kv WHERE key = 'app-profile'";
    return Boolean(sqlite.query(systemdb ?? 0, sql, [text]).value?.[0]?.[0]);
  }, known);

/** Whether it has come, seen or not. */
export const hasNews = (page: Page) => isInProfile(page, NEWS.subtitle);
