import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { TicketType } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import { services } from '#messages/generated/services.ts';
import { createContent } from '../../backend/seed/content.ts';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { passGate, pressBack, receiveLink, withApp } from './app.ts';
import { login, SAMPLE_FAMILY } from './session.ts';

const app = withApp();
const api = services['kavuni.v2.ApiService'];
const SETTINGS = 'kavunifamily://app/family/settings';
afterEach(() => app.system.backend.faults.clear());

async function openSettings(device = {}) {
  const page = await app.open(device, { signedIn: true, link: SETTINGS });
  await passGate(page);
  await page.getByTestId('about').waitFor();
  return page;
}

/** Connects to the service, as another phone of the sample family would. */
async function connectToService() {
  const tokens = await login(app.system);
  const caller = createCaller(app.system.backend.rpcAddress, tokens.access_token);
  const profileId = claimsOf(tokens).sub;
  const children = async () => (await caller.call(api.getChildren, { profileId })).children;
  return { caller, children };
}

async function expectFailure(page: Page, call: string, press: () => Promise<void>) {
  const { faults } = app.system.backend;
  faults.set(call, { kind: 'drop' });
  await press();
  await page.getByText('Failed to process request').waitFor();
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  faults.clear();
}

const game = createContent('').games.find(
  ({ gameManifest }) => gameManifest?.uniqueName === 'shapes-sorting',
);

/** Returns the game's card in child mode, found by its name in this language. */
async function openCategoryOfGame(page: Page, language: string) {
  await receiveLink(page, 'kavunifamily://app/child?page=home');
  await page.getByTestId('category-basic-skills').click();
  const translation = game?.gameManifest?.metadata.find((entry) => entry.language === language);
  const card = page.getByRole('button', { name: translation?.visibleName });
  await card.waitFor();
  return card;
}

test('saves the name, colour and sounds of a single child, and shows an alert when saving fails', async () => {
  const { caller, children } = await connectToService();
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
  // Wait until the colour page is unmounted, since it has a Save button, too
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
  // The app uses the parent's language, not Leo's, which is Turkish
  await openCategoryOfGame(page, 'en');
});

test('scrolls a long list of children to the selected one', async () => {
  const { caller, children } = await connectToService();
  const parentId = claimsOf(await login(app.system)).sub;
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
  const readTileX = async () => (await tile.boundingBox())?.x;
  await page.getByTestId('child-settings').click();
  await tile.waitFor();
  expect(await readTileX()).toBeGreaterThan(390);
  await tile.click();
  await page.getByTestId('save').click();
  await tile.getByText('Active').waitFor();

  await page.reload();
  await passGate(page);
  await page.getByTestId('child-settings').click();
  await expect.poll(readTileX).toBeLessThan(300);

  const addedChildren = (await children()).filter(({ firstName }) => names.includes(firstName));
  for (const child of addedChildren)
    await caller.call(api.updateChild, {
      child: { ...child, active: false },
      fields: { paths: ['active'] },
    });
  caller.close();
});

test('removes and adds a child only when the service has confirmed it', async () => {
  const { children } = await connectToService();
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

const readDatabase = (page: Page) =>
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

test('sends a message to support, and deletes the family’s data from the phone at the sign-out', async () => {
  const { children } = await connectToService();
  const page = await openSettings({ platform: 'ios' });
  await page.getByTestId('about').click();
  for (const [row, urlPattern] of [
    ['FAQ', /\/en\/frequently-asked/],
    ['Privacy', /\/en\/legal\/privacy/],
  ] as const) {
    await page.getByTestId(row).click();
    await page.getByTitle(urlPattern).waitFor();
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
  expect(app.system.backend.tickets()).toMatchObject([
    { email: SAMPLE_FAMILY.email, message: 'The bubbles are too fast.', type: TicketType.BUG },
  ]);

  const familyValues = (await children()).flatMap(({ id, parentId }) => [id, parentId]);
  familyValues.push(SAMPLE_FAMILY.email);
  const findStoredValues = async () => {
    const database = await readDatabase(page);
    return familyValues.filter((value) => database.includes(value));
  };
  expect(new Set(await findStoredValues())).toEqual(new Set(familyValues));
  await page.getByTestId('signOut').click();
  await page.getByRole('button', { name: 'Yes' }).click();
  await page.getByTestId('signOut').waitFor({ state: 'detached' });
  // Requests that were running at the sign-out must not store anything afterwards
  await page.waitForTimeout(3000);
  expect(await findStoredValues()).toEqual([]);
  const listReminders = () =>
    page.evaluate(() => window.kavuniApp.shell.bridge.request('notifications.list', []));
  await expect.poll(listReminders).toEqual([]);
});

/** Sends a link as soon as the loading overlay appears, which may be visible only for a moment. */
const sendLinkWhileLoading = (page: Page, link: string) =>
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

test('sends unsent changes before a sign-out, and asks the parent if that fails', async () => {
  const { caller, children } = await connectToService();
  const { getUser } = services['kavuni.aac.v1.AACUserService'];
  const { faults } = app.system.backend;
  const page = await app.open({}, { signedIn: true, link: 'kavunifamily://app/aac' });
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await button('help').tap();
  await page.getByTestId('sentence').tap();
  faults.set('*', { kind: 'drop' });
  await page.getByTestId('bar-square-grid').tap();
  await button('Recent Phrases').tap();
  await page.getByTestId('star').first().tap();
  await receiveLink(page, SETTINGS);
  await passGate(page);

  const signOut = async () => {
    await page.getByTestId('signOut').click();
    await page.getByRole('button', { name: 'Yes' }).click();
  };
  await signOut();
  await page.getByRole('button', { name: 'Stay signed in' }).click();
  faults.set('*', { kind: 'delay', delay: 1500 });
  // A link that arrives during the sign-out must not open its page
  const linkSent = sendLinkWhileLoading(page, 'kavunifamily://app/family/wiki');
  await signOut();
  await linkSent;
  await page.getByTestId('signOut').waitFor({ state: 'detached' });
  expect(JSON.stringify(await app.deviceCalls(page))).not.toContain('"to":"/family/wiki');
  faults.clear();
  const [firstChild] = await children();
  const { favoritePhrases } = await caller.call(getUser, { id: firstChild?.id });
  expect(favoritePhrases).toHaveLength(1);
  caller.close();
});

test('changes the language while a game is downloading, and then opens the game', async () => {
  const { faults } = app.system.backend;
  const packagePath = `/games/${game?.gameId}/${game?.version}/package.zip`;
  const slowDownload = { kind: 'delay', delay: 10_000, times: 1 } as const;
  faults.set(packagePath, slowDownload);
  // No game has been downloaded on this device yet
  const page = await openSettings({ form: 'tablet' });
  await page.getByTestId('language').click();
  await page.getByTestId('de').click();
  await expect.poll(() => faults.list()[packagePath]).not.toEqual(slowDownload);
  const save = () => page.getByTestId('save').click();
  await expectFailure(page, 'kavuni.v2.ApiService/UpdateProfile', save);
  await save();
  // The mode selection opens twice, in any order: after the change of language, and through
  // `/lp_prepare` when the account has been reloaded
  const readDeviceCalls = async () => JSON.stringify(await app.deviceCalls(page));
  await expect.poll(readDeviceCalls).toMatch(/"\/lp_prepare","from":"\/(family|appselect)/);
  // Wait until the buttons of the mode selection are in view. By then, the mode selection has opened twice
  const child = page.getByTestId('appSelectChild');
  await expect.poll(async () => (await child.boundingBox())?.y).toBeLessThan(800);
  await (await openCategoryOfGame(page, 'de')).click();
  await page.locator('.game-runner iframe').contentFrame().locator('main').waitFor();
});
