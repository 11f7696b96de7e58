import type { Page } from 'playwright-core';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { services } from '../../src/messages/generated/services.ts';
import type { TestApp } from './app.ts';
import { login } from './session.ts';

/** Adds an action, such as an alert, to the profile of the sample family. */
export async function addProfileAction(
  system: TestApp['system'],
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
    pendingActions: async () => (await caller.call(api.getProfile, { id: profileId })).actions,
    close: () => caller.close(),
  };
}

const NEWS = { title: 'News', subtitle: 'Read more' };

/** Adds an alert that the app shows some time after it has started. */
export const addNewsAlert = (system: TestApp['system'], payload: Record<string, string> = {}) =>
  addProfileAction(system, 'startup-alert', { ...NEWS, ...payload });

export const isInProfile = (page: Page, value: string) =>
  page.evaluate((text) => {
    const { sqlite, systemdb } = globalThis.$kavuni as NonNullable<typeof globalThis.$kavuni>;
    const sql = "SELECT instr(value, CAST($1 AS BLOB)) FROM blob_kv WHERE key = 'app-profile'";
    return Boolean(sqlite.query(systemdb ?? 0, sql, [text]).value?.[0]?.[0]);
  }, value);

/** Whether the phone has received the news alert, shown or not. */
export const hasNewsAlert = (page: Page) => isInProfile(page, NEWS.subtitle);
