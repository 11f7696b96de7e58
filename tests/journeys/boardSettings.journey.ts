import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { DefaultOptions } from '#aac/options.ts';
import { TREMOR_MS } from '#common/pressGuard.ts';
import { BorderWidth, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { services } from '#messages/generated/services.ts';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { journey, passGate, pressTwice, receiveLink, takeUp } from './app.ts';
import { login } from './session.ts';

const held = journey();
afterEach(() => held.system.backend.faults.clear());

const BOARDS = 'kavunifamily://app/aac';
const TALKING_BOARD = 'kavunifamily://app/family/catalog/game/talking-board';
const LIGHT_RED = 'rgb(255, 216, 227)';
const DARK_PURPLE = 'rgb(110, 38, 173)';
const FITZ_YELLOW = 'rgb(255, 247, 191)';

/** Of the pages that lie over each other, the one on top. */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const back = (page: Page) => button(page, 'Go Back').click();
const firstCard = (page: Page) => page.getByTestId('cell-0').first();

async function openSettings(page: Page) {
  await page.getByTestId('bar-square-grid').click();
  await button(page, 'Settings').click();
}

/** How the board looks, or its small likeness in the settings. */
const look = (page: Page) =>
  firstCard(page).evaluate((cell) => {
    const card = getComputedStyle(cell.firstElementChild as Element);
    let board = cell.parentElement as Element;
    while (getComputedStyle(board).backgroundColor === 'rgba(0, 0, 0, 0)')
      board = board.parentElement as Element;
    return {
      card: card.backgroundColor,
      border: `${card.borderTopWidth} ${card.borderTopColor}`,
      background: getComputedStyle(board).backgroundColor,
      inset: Math.round(
        (100 * Number.parseFloat(getComputedStyle(cell).paddingLeft)) / cell.clientWidth,
      ),
      columns: cell.parentElement?.childElementCount,
      pictures: cell.querySelectorAll('svg[viewBox]').length,
    };
  });

const appearance = [
  ['Board', '5x4', { columns: 5 }],
  ['ButtonSpacing', 'Very Wide', { inset: 5 }],
  ['BackgroundColor', 'Black', { background: 'rgb(0, 0, 0)' }],
  ['Display', 'Label', { pictures: 0 }],
  ['CardColor', 'Light Red', { card: LIGHT_RED }],
  ['BorderColor', 'Dark Purple', { border: `3px ${DARK_PURPLE}` }],
  ['BorderWidth', 'Very Thick', { border: `5px ${DARK_PURPLE}` }],
] as const;

test('each option changes the board at once; without a network all of them outlast a restart and reach the service later', async () => {
  const { faults } = held.system.backend;
  const page = await held.open({}, { signedIn: true, link: BOARDS });
  const verb = button(page, 'want');
  await verb.waitFor();
  faults.set('*', { kind: 'drop' });

  await openSettings(page);
  await page.getByTestId('Appearance').click();
  for (const [route, choice, seen] of appearance) {
    await page.getByTestId(route).click();
    await button(page, choice).click();
    await expect.poll(() => look(page)).toMatchObject(seen);
    await back(page);
  }
  await back(page);

  await pressTwice(page, page.getByTestId('Grammar'));
  const pronouns = page.getByRole('switch', { name: 'Pronouns', exact: true });
  expect(await pronouns.getAttribute('aria-checked')).toBe('true');
  await page.getByRole('switch', { name: 'Verbs' }).click();
  await back(page);
  await page.getByTestId('ShortcutButton').click();
  await button(page, 'Clear').click();
  await back(page);

  await page.getByTestId('Voice').click();
  await button(page, 'British').click();
  await button(page, 'Voice 1').click();
  const spoken = async () => (await held.asked(page)).filter(({ kind }) => kind === 'speech');
  await expect
    .poll(async () => (await spoken()).at(-1))
    .toMatchObject({ what: 'Hi, my name is Voice 1', detail: { language: 'en-GB' } });
  await back(page);

  await page.getByTestId('AccessMethod').click();
  for (let step = 0; step < 8; step++) await button(page, 'Hold Duration +').click();
  await button(page, 'Hold Duration −').click();
  await back(page);
  await button(page, 'Done').click();
  await page.getByTestId('Appearance').waitFor({ state: 'detached' });
  await page.getByTestId('bar-trash').waitFor();
  // The other grid's first page is no way back
  expect(await page.getByTestId('bar-chevron-left').count()).toBe(0);
  await expect.poll(() => verb.count()).toBe(0);
  const forms = page.getByRole('button', { name: 'mine', exact: true });
  await firstCard(page).hover();
  const heldAt = performance.now();
  await page.mouse.down();
  await forms.waitFor();
  expect(performance.now() - heldAt).toBeGreaterThanOrEqual(1000);
  await page.mouse.up();
  await page.waitForTimeout(TREMOR_MS);
  await page.getByRole('button', { name: 'Close' }).first().click();
  await openSettings(page);
  await page.getByTestId('AccessMethod').click();
  await page.getByRole('switch', { name: 'Pop Ups' }).click();

  await page.reload();
  await firstCard(page).waitFor();
  expect(await look(page)).toEqual(Object.assign({}, ...appearance.map(([, , seen]) => seen)));
  expect(await verb.count()).toBe(0);
  await page.getByTestId('bar-trash').waitFor();
  await firstCard(page).click({ delay: 1500 });
  expect(await forms.count()).toBe(0);
  expect((await spoken()).at(-1)).toMatchObject({ what: 'I', detail: { language: 'en-GB' } });

  faults.clear();
  await page.reload();
  const tokens = await login(held.system);
  const caller = createCaller(held.system.backend.rpcAddress, tokens.access_token);
  const { getChildren } = services['kavuni.v2.ApiService'];
  const { children } = await caller.call(getChildren, { profileId: claimsOf(tokens).sub });
  const { getUser, updateUser } = services['kavuni.aac.v1.AACUserService'];
  const id = children[0]?.id;
  const stored = async () => (await caller.call(getUser, { id })).options;
  await expect.poll(stored).toMatchObject({
    cardColor: 'rgba(255, 216, 227, 1.0)',
    borderWidth: BorderWidth.VERY_THICK,
    holdDuration: 1000,
    popupsDisabled: true,
    locale: 'en-GB',
    other: { displayType: 'Label', shortcutButton: 'clear', buttonSpacing: 'veryWide' },
  });

  // Set on another device while this board is open
  const options = { cardColor: 'rgb(1, 2, 3)' };
  await caller.call(updateUser, {
    fields: { paths: ['options.card_color'] },
    user: { id, options },
  });
  await takeUp(page);
  await expect.poll(async () => (await look(page)).card).toBe(options.cardColor);

  // The settings show what is switched now, and switching something else leaves it as it is
  const { grammar = [] } = (await stored()) ?? {};
  await caller.call(updateUser, {
    fields: { paths: ['options.grammar'] },
    user: { id, options: { grammar: grammar.filter((type) => type !== WordType.NOUN) } },
  });
  await openSettings(page);
  await page.getByTestId('Grammar').click();
  const isOn = (name: string) =>
    page.getByRole('switch', { name, exact: true }).getAttribute('aria-checked');
  await expect.poll(() => isOn('Nouns')).toBe('false');
  await page.getByRole('switch', { name: 'Adverb', exact: true }).click();
  const left = [WordType.VERB, WordType.NOUN, WordType.ADVERB];
  await expect
    .poll(async () => (await stored())?.grammar)
    .toEqual(DefaultOptions.grammar.filter((type) => !left.includes(type)));
  caller.close();
});

test('each child has a board of its own, whichever was open before', async () => {
  const page = await held.open({ form: 'tablet' }, { signedIn: true, link: TALKING_BOARD });
  await passGate(page);
  const openOptions = async () => {
    await button(page, 'Options').click();
    await page.getByTestId('Appearance').waitFor();
    expect(await button(page, 'Privacy Policy').count()).toBe(0);
    await page.getByTestId('Appearance').click();
    await page.getByTestId('CardColor').click();
  };
  const paint = async (color: string) => {
    await button(page, color).click();
    await back(page);
    await page.getByTestId('CardColor').getByText(color).waitFor();
    await back(page);
    await button(page, 'Done').click();
    await page.getByTestId('Appearance').waitFor({ state: 'detached' });
  };
  const select = async (name: string) => {
    await receiveLink(page, 'kavunifamily://app/family/settings');
    await page.getByTestId('child-settings').click();
    await page.getByRole('button', { name }).click();
    await page.getByTestId('save').last().click();
    await page.getByRole('button', { name }).getByText('Active').waitFor();
    await receiveLink(page, TALKING_BOARD);
  };
  await openOptions();
  await paint('Dark Green');
  await select('Leo');
  await openOptions();
  await expect.poll(async () => (await look(page)).card).toBe(FITZ_YELLOW);
  await paint('Dark Blue');
  await select('Mi');
  await receiveLink(page, BOARDS);
  await expect.poll(async () => (await look(page)).card).toBe('rgb(46, 182, 96)');
});

test('the app of the boards keeps what is set without an account, and tells about itself', async () => {
  const page = await held.open({ app: 'aac', platform: 'ios' });
  await openSettings(page);
  await page.getByTestId('Appearance').click();
  await page.getByTestId('CardColor').click();
  await button(page, 'Light Red').click();
  await page.reload();
  await expect.poll(async () => (await look(page)).card).toBe(LIGHT_RED);

  await openSettings(page);
  await page.getByTestId('Appearance').click();
  await page.getByTestId('CardColor').click();
  await page.getByTestId('default').click();
  await expect.poll(async () => (await look(page)).card).toBe(FITZ_YELLOW);
  await back(page);
  await back(page);
  for (const [row, text] of [
    ['Privacy Policy', 'What we keep'],
    ['Open Source', 'licences'],
  ] as const) {
    await button(page, row).click();
    await page.locator('iframe').contentFrame().getByText(text).first().waitFor();
    await button(page, 'More').click();
    await page.locator('iframe').waitFor({ state: 'detached' });
  }
  await button(page, 'Feedback').click();
  await page.getByTestId('feedbackEmail').fill('someone@example.com');
  await page.getByTestId('feedbackMessage').fill('More colours, please.');
  await button(page, 'Send').click();
  await page.getByTestId('feedbackMessage').waitFor({ state: 'detached' });
});
