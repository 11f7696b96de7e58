import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { TicketType } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import { services } from '#messages/generated/services.ts';
import { createContent } from '../../backend/seed/content.ts';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { journey, passGate, pressBack, receiveLink } from './app.ts';
import { login, SAMPLE_FAMILY } from './session.ts';

const held = journey();
const api = services['kavuni.v2.ApiService'];
const SETTINGS = 'kavunifamily://app/family/settings';
afterEach(() => held.system.backend.faults.clear());

async function openSettings(device = {}) {
  const page = await held.open(device, { signedIn: true, link: SETTINGS });
  await passGate(page);
  await page.getByTestId('about').waitFor();
  return page;
}

/** The service as the sample family's other phone would ask it. */
async function service() {
  const tokens = await login(held.system);
  const caller = createCaller(held.system.backend.rpcAddress, tokens.access_token);
  const profileId = claimsOf(tokens).sub;
  const children = async () => (await caller.call(api.getChildren, { profileId })).children;
  return { caller, children };
}

async function expectFailure(page: Page, call: string, press: () => Promise<void>) {
  const { faults } = held.system.backend;
  faults.set(call, { kind: 'drop' });
  await press();
  await page.getByText('Failed to process request').waitFor();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  faults.clear();
}

const game = createContent('').games.find(
  ({ gameManifest }) => gameManifest?.uniqueName === 'shapes-sorting',
);

/** The child's way to the game, which has its name in the child's language. */
async function findGame(page: Page, language: string) {
  await receiveLink(page, 'kavunifamily://app/child?page=home');
  await page.getByTestId('category-basic-skills').click();
  const texts = game?.gameManifest?.metadata.find((entry) => entry.language === language);
  const card = page.getByRole('button', { name: texts?.visibleName });
  await card.waitFor();
  return card;
}

test('two children keep their own names and colours and share a language; what was not saved is told', async () => {
  const { caller, children } = await service();
  const [, leo] = await children();
  await caller.call(api.updateChild, {
    child: { ...leo, language: 'tr' },
    fields: { paths: ['language'] },
  });
  const page = await openSettings();
  const save = () => page.getByTestId('save').last().click();
  const field = page.getByTestId('firstName');
  await page.getByTestId('child-settings').click();

  await field.fill('Mira');
  await page.getByRole('switch').click();
  await page.getByTestId('setColor').click();
  await page.getByRole('radio', { name: 'Red' }).click();
  await save();
  await page.getByTestId('setColor').getByText('Red').waitFor();
  // The page of colours has a Save too, and is hidden a moment before it has gone.
  await expect.poll(() => page.getByTestId('save').count()).toBe(1);
  await expectFailure(page, 'kavuni.v2.ApiService/UpdateChild', save);
  expect(await field.inputValue()).toBe('Mira');
  await save();
  await expect
    .poll(async () =>
      (await children()).map((child) => [
        child.firstName,
        child.childInfo.color,
        child.soundsEnabled,
      ]),
    )
    .toEqual([
      ['Mira', 'rgba(255, 99, 142, 1.0)', false],
      ['Leo', 'rgba(73, 215, 105, 1.0)', true],
    ]);

  await page.getByRole('button', { name: 'Leo' }).click();
  await save();
  await page.getByRole('button', { name: 'Leo' }).getByText('Active').waitFor();
  await findGame(page, 'en');
});

test('of many children the selected one is in sight', async () => {
  const { caller, children } = await service();
  const parentId = claimsOf(await login(held.system)).sub;
  const names = ['Ada', 'Bo', 'Cem', 'Emil'];
  for (const firstName of names)
    await caller.call(api.addChild, {
      parentId,
      firstName,
      active: true,
      childInfo: { flowState: 'switchModeButton' },
    });
  const page = await openSettings({ platform: 'ios' });
  const tile = page.getByRole('button', { name: 'Emil' });
  const place = async () => (await tile.boundingBox())?.x;
  await page.getByTestId('child-settings').click();
  await tile.waitFor();
  expect(await place()).toBeGreaterThan(390);
  await tile.click();
  await page.getByTestId('save').click();
  await tile.getByText('Active').waitFor();

  await page.reload();
  await passGate(page);
  await page.getByTestId('child-settings').click();
  await expect.poll(place).toBeLessThan(300);

  const added = (await children()).filter(({ firstName }) => names.includes(firstName));
  for (const child of added)
    await caller.call(api.updateChild, {
      child: { ...child, active: false },
      fields: { paths: ['active'] },
    });
  caller.close();
});

test('a child is removed and another one added, once the service has agreed', async () => {
  const { children } = await service();
  const page = await openSettings();
  await page.getByTestId('child-settings').click();
  const leo = page.getByRole('button', { name: 'Leo' });
  const remove = async () => {
    await leo.click();
    await page.getByTestId('removeChild').click();
    await page.getByText('Do you want to remove Leo?').waitFor();
    await page.getByRole('button', { name: 'Yes' }).click();
  };
  await leo.click();
  await page.getByTestId('save').click();
  await leo.getByText('Active').waitFor();
  await page.getByTestId('removeChild').click();
  await page.getByRole('button', { name: 'No', exact: true }).click();
  await expectFailure(page, 'kavuni.v2.ApiService/UpdateChild', remove);
  await leo.getByText('Active').waitFor();
  await remove();
  await leo.waitFor({ state: 'detached' });

  await page.getByTestId('addChild').click();
  const name = page.getByTestId('childName');
  await name.click();
  await page.keyboard.type('Noor');
  await page.getByRole('radio', { name: 'Orange' }).click();
  const add = () => page.getByTestId('add').click();
  await expectFailure(page, 'kavuni.v2.ApiService/AddChild', add);
  expect(await name.inputValue()).toBe('Noor');
  await add();
  await page.getByRole('button', { name: 'Noor' }).waitFor();
  expect(await page.getByTestId('firstName').inputValue()).toBe('Noor');
  expect(await page.getByRole('switch').isChecked()).toBe(true);
  expect((await children()).map(({ firstName }) => firstName)).toContain('Noor');

  await page.reload();
  await passGate(page);
  await page.getByTestId('child-settings').click();
  await page.getByRole('button', { name: /^Mi/ }).getByText('Active').waitFor();
});

/** Every row of every table on the phone, as text. */
const databaseOf = (page: Page) =>
  page.evaluate(() => {
    const { sqlite, systemdb } = globalThis.$kavuni as NonNullable<typeof globalThis.$kavuni>;
    const rows = (sql: string) => sqlite.query(systemdb ?? 0, sql, []).value ?? [];
    const text = (value: unknown) =>
      ArrayBuffer.isView(value) || value instanceof ArrayBuffer
        ? new TextDecoder().decode(value)
        : String(value);
    return rows("SELECT name FROM sqlite_master WHERE type = 'table'")
      .flatMap(([table]) => rows(`SELECT * FROM ${table}`))
      .flatMap((row) => row.map(text))
      .join('\n');
  });

test('a message reaches the support team, and a sign-out leaves nothing of the family', async () => {
  const { children } = await service();
  const page = await openSettings({ platform: 'ios' });
  await page.getByTestId('about').click();
  for (const [row, address] of [
    ['FAQ', /\/en\/frequently-asked/],
    ['Privacy', /\/en\/legal\/privacy/],
  ] as const) {
    await page.getByTestId(row).click();
    await page.getByTitle(address).waitFor();
    await pressBack(page);
  }
  await pressBack(page);
  await page.getByTestId('support').click();
  const message = page.getByTestId('message');
  await message.fill('The bubbles are too fast.');
  await page.getByTestId('bug-inactive').click();
  const send = () => page.getByTestId('send').click();
  await expectFailure(page, 'kavuni.ticket.v1.TicketService/Create', send);
  expect(await message.inputValue()).toBe('The bubbles are too fast.');
  await send();
  await message.waitFor({ state: 'detached' });
  expect(held.system.backend.tickets()).toMatchObject([
    { email: SAMPLE_FAMILY.email, message: 'The bubbles are too fast.', type: TicketType.BUG },
  ]);

  const traces = (await children()).flatMap(({ id, parentId }) => [id, parentId]);
  traces.push(SAMPLE_FAMILY.email);
  const found = async () => {
    const database = await databaseOf(page);
    return traces.filter((trace) => database.includes(trace));
  };
  expect(new Set(await found())).toEqual(new Set(traces));
  await page.getByTestId('signOut').click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await page.getByTestId('signOut').waitFor({ state: 'detached' });
  // What was under way at the sign-out must not come back later.
  await page.waitForTimeout(3000);
  expect(await found()).toEqual([]);
  const reminders = () =>
    page.evaluate(() => window.kavuniApp.shell.bridge.request('notifications.list', []));
  await expect.poll(reminders).toEqual([]);
});

/** The link comes in the moment in which the app begins to wait, however short the wait is. */
const linkWhileLoading = (page: Page, link: string) =>
  page.evaluate(
    (url) =>
      new Promise<void>((resolve) => {
        new MutationObserver((_, observer) => {
          if (!document.querySelector('[data-testid="loadingLayer"]')) return;
          observer.disconnect();
          window.kavuniApp.receiveLink(url);
          resolve();
        }).observe(document.body, { childList: true, subtree: true });
      }),
    link,
  );

test('a sign-out asks before it loses something, and else waits for a slow service', async () => {
  const { caller, children } = await service();
  const { getUser } = services['kavuni.aac.v1.AACUserService'];
  const { faults } = held.system.backend;
  const page = await held.open({}, { signedIn: true, link: 'kavunifamily://app/aac' });
  const word = (name: string) => page.getByRole('button', { name, exact: true });
  await word('help').tap();
  await page.getByTestId('sentence').tap();
  faults.set('*', { kind: 'drop' });
  await page.getByTestId('bar-square-grid').tap();
  await word('Recent Phrases').tap();
  await page.getByTestId('star').first().tap();
  await receiveLink(page, SETTINGS);
  await passGate(page);

  const leave = async () => {
    await page.getByTestId('signOut').click();
    await page.getByRole('button', { name: 'Yes' }).click();
  };
  await leave();
  await page.getByRole('button', { name: 'Stay signed in' }).click();
  faults.set('*', { kind: 'delay', delay: 1500 });
  const isLinked = linkWhileLoading(page, 'kavunifamily://app/family/wiki');
  await leave();
  await isLinked;
  await page.getByTestId('signOut').waitFor({ state: 'detached' });
  expect(JSON.stringify(await held.asked(page))).not.toContain('"to":"/family/wiki');
  faults.clear();
  const [first] = await children();
  const { favoritePhrases } = await caller.call(getUser, { id: first?.id });
  expect(favoritePhrases).toHaveLength(1);
  caller.close();
});

test('the language is changed while a game downloads, which then plays in it', async () => {
  const { faults } = held.system.backend;
  const address = `/games/${game?.gameId}/${game?.version}/package.zip`;
  const slow = { kind: 'delay', delay: 10_000, times: 1 } as const;
  faults.set(address, slow);
  // A device that has no packages yet.
  const page = await openSettings({ form: 'tablet' });
  await page.getByTestId('language').click();
  await page.getByTestId('de').click();
  await expect.poll(() => faults.list()[address]).not.toEqual(slow);
  const save = () => page.getByTestId('save').click();
  await expectFailure(page, 'kavuni.v2.ApiService/UpdateProfile', save);
  await save();
  // The account that is loaded anew and the new language both lead to the crossroads.
  const opened = async () => JSON.stringify(await held.asked(page));
  await expect.poll(opened).toMatch(/"\/lp_prepare","from":"\/(family|appselect)/);
  // Once the buttons have come in, both are through.
  const child = page.getByTestId('appSelectChild');
  await expect.poll(async () => (await child.boundingBox())?.y).toBeLessThan(800);
  await (await findGame(page, 'de')).click();
  await page.locator('.game-runner iframe').contentFrame().locator('main').waitFor();
});
