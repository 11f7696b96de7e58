import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { services } from '../../src/messages/generated/services.ts';
import { FIRST_PAGE, receiveLink, withApp } from './app.ts';
import { login, register, saveSession } from './session.ts';

const app = withApp();
const api = services['kavuni.v2.ApiService'];
const GET_CHILDREN = 'kavuni.v2.ApiService/GetChildren';
const ADD_CHILD = 'kavuni.v2.ApiService/AddChild';
const UPDATE_PROFILE = 'kavuni.v2.ApiService/UpdateProfile';
const LOAD_ACCOUNT = 'kavuni.batcher.v1.BatchService/GetStream';

let parentCount = 0;
beforeEach(() => app.system.backend.faults.clear());

/** The app uses the new parent's session after the next reload. */
async function signInNewParent(page: Page) {
  const account = { email: `parent${++parentCount}@example.com`, password: 'playtime' };
  await register(app.system, account);
  const tokens = await login(app.system, account);
  await saveSession(page, tokens);
  const caller = createCaller(app.system.backend.rpcAddress, tokens.access_token);
  const id = claimsOf(tokens).sub as string;
  return {
    children: async () => (await caller.call(api.getChildren, { profileId: id })).children,
    labels: async () => (await caller.call(api.getProfile, { id })).labels,
  };
}

const waitForFirstPage = (page: Page) => page.getByText(FIRST_PAGE).waitFor();

test('creates a single child for a new account', async () => {
  const page = await app.open();
  const parent = await signInNewParent(page);
  await page.reload();
  await waitForFirstPage(page);
  const [child, ...others] = await parent.children();
  expect(others).toEqual([]);
  expect(child).toMatchObject({ firstName: 'Child', lastName: 'B', active: true });
  await page.reload();
  await waitForFirstPage(page);
  expect(await parent.children()).toHaveLength(1);
});

test('creates the first child only after the account’s children could be loaded', async () => {
  const { faults } = app.system.backend;
  const page = await app.open();
  const parent = await signInNewParent(page);
  faults.set(LOAD_ACCOUNT, { kind: 'drop' });
  faults.set(GET_CHILDREN, { kind: 'drop' });
  await page.reload();
  const retry = page.getByTestId('preflightRetry');
  await retry.waitFor();
  faults.clear();
  expect(await parent.children()).toEqual([]);
  await retry.click();
  await waitForFirstPage(page);
  expect(await parent.children()).toHaveLength(1);
});

test('shows a connection error when a second account can’t be loaded either', async () => {
  const { faults } = app.system.backend;
  const page = await app.open({ platform: 'ios' });
  await signInNewParent(page);
  faults.set(LOAD_ACCOUNT, { kind: 'drop' });
  faults.set(GET_CHILDREN, { kind: 'drop' });
  await page.reload();
  await page.getByTestId('preflightBack').click();
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await page.getByTestId('seeOtherOptionsButton').click();
  await page.getByTestId('signinbutton-email').click();
  await page.getByRole('button', { name: 'Ask App Not to Track' }).click();
  await page.getByTestId('registerEmailInput').fill('next@example.com');
  await page.getByTestId('nextButton').click();
  await page.getByTestId('registerPasswordInput').fill('playtime');
  await page.getByTestId('registerButton').click();
  await page.getByText('Connection Error').waitFor();
});

test('creates no second child when the response to the first request is lost', async () => {
  const page = await app.open();
  const parent = await signInNewParent(page);
  app.system.backend.faults.set(ADD_CHILD, { kind: 'cut', times: 1 });
  await page.reload();
  await waitForFirstPage(page);
  expect(await parent.children()).toHaveLength(1);
});

test('retries a failed e-mail opt-out at the next start', async () => {
  const page = await app.open();
  const parent = await signInNewParent(page);
  await page.reload();
  await waitForFirstPage(page);
  const { faults } = app.system.backend;
  faults.set(UPDATE_PROFILE, { kind: 'drop', times: 1 });
  await receiveLink(page, 'kavunifamily://app.kavuni.com/preflight?unsubscribeEmails=true');
  await expect.poll(() => faults.list()).toEqual({});
  await page.reload();
  await expect
    .poll(parent.labels)
    .toMatchObject({ campaign_emails: 'false', announce_emails: 'false', report_emails: 'false' });
});

test('creates a single demo student for a school', async () => {
  const page = await app.open({ edition: 'school' });
  const parent = await signInNewParent(page);
  await page.reload();
  await page.getByText('No students added').waitFor();
  await page.reload();
  await page.getByText('No students added').waitFor();
  const students = await parent.children();
  expect(students.map(({ childInfo }) => childInfo.demo)).toEqual(['true']);
});
