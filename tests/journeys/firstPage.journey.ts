import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { services } from '../../src/messages/generated/services.ts';
import { FIRST_PAGE, journey, receiveLink } from './app.ts';
import { keepSession, login, register } from './session.ts';

const held = journey();
const api = services['kavuni.v2.ApiService'];
const CHILDREN = 'kavuni.v2.ApiService/GetChildren';
const ADDING = 'kavuni.v2.ApiService/AddChild';
const PROFILE = 'kavuni.v2.ApiService/UpdateProfile';
const LOADING = 'kavuni.batcher.v1.BatchService/GetStream';

let families = 0;
beforeEach(() => held.system.backend.faults.clear());

/** A parent who has just registered, on a phone that is about to start the app. */
async function newParent(page: Page) {
  const account = { email: `parent${++families}@example.com`, password: 'playtime' };
  await register(held.system, account);
  const tokens = await login(held.system, account);
  await keepSession(page, tokens);
  const caller = createCaller(held.system.backend.rpcAddress, tokens.access_token);
  const id = claimsOf(tokens).sub as string;
  return {
    children: async () => (await caller.call(api.getChildren, { profileId: id })).children,
    labels: async () => (await caller.call(api.getProfile, { id })).labels,
  };
}

const firstTest = (page: Page) => page.getByText(FIRST_PAGE).waitFor();

test('a new account gets its first child once', async () => {
  const page = await held.open();
  const parent = await newParent(page);
  await page.reload();
  await firstTest(page);
  const [child, ...others] = await parent.children();
  expect(others).toEqual([]);
  expect(child).toMatchObject({ firstName: 'Child', lastName: 'B', active: true });
  await page.reload();
  await firstTest(page);
  expect(await parent.children()).toHaveLength(1);
});

test('no child is made while the children of the account cannot be read', async () => {
  const { faults } = held.system.backend;
  const page = await held.open();
  const parent = await newParent(page);
  faults.set(LOADING, { kind: 'drop' });
  faults.set(CHILDREN, { kind: 'drop' });
  await page.reload();
  const retry = page.getByTestId('preflightRetry');
  await retry.waitFor();
  faults.clear();
  expect(await parent.children()).toEqual([]);
  await retry.click();
  await firstTest(page);
  expect(await parent.children()).toHaveLength(1);
});

test('an account that is left stuck opens no door for the next', async () => {
  const { faults } = held.system.backend;
  const page = await held.open({ platform: 'ios' });
  await newParent(page);
  faults.set(LOADING, { kind: 'drop' });
  faults.set(CHILDREN, { kind: 'drop' });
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

test('a child whose making was not confirmed is found again', async () => {
  const page = await held.open();
  const parent = await newParent(page);
  held.system.backend.faults.set(ADDING, { kind: 'cut', times: 1 });
  await page.reload();
  await firstTest(page);
  expect(await parent.children()).toHaveLength(1);
});

test('a refusal of e-mails that the service did not hear reaches it at the next start', async () => {
  const page = await held.open();
  const parent = await newParent(page);
  await page.reload();
  await firstTest(page);
  const { faults } = held.system.backend;
  faults.set(PROFILE, { kind: 'drop', times: 1 });
  await receiveLink(page, 'kavunifamily://app.kavuni.com/preflight?unsubscribeEmails=true');
  await expect.poll(() => faults.list()).toEqual({});
  await page.reload();
  await expect
    .poll(parent.labels)
    .toMatchObject({ campaign_emails: 'false', announce_emails: 'false', report_emails: 'false' });
});

test('a school gets a student to show, once', async () => {
  const page = await held.open({ edition: 'school' });
  const parent = await newParent(page);
  await page.reload();
  await page.getByText('No students added').waitFor();
  await page.reload();
  await page.getByText('No students added').waitFor();
  const students = await parent.children();
  expect(students.map(({ childInfo }) => childInfo.demo)).toEqual(['true']);
});
