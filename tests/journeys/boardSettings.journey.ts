import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { DefaultOptions } from '#aac/options.ts';
import { TREMOR_MS } from '#common/pressGuard.ts';
import { BorderWidth, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { services } from '#messages/generated/services.ts';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { passGate, pressTwice, receiveLink, resumeApp, withApp } from './app.ts';
import { login } from './session.ts';

const app = withApp();
afterEach(() => app.system.backend.faults.clear());

const BOARDS_LINK = 'kavunifamily://app/aac';
const GAME_LINK = 'kavunifamily://app/family/catalog/game/talking-board';
const LIGHT_RED = 'rgb(255, 216, 227)';
const DARK_PURPLE = 'rgb(110, 38, 173)';
const FITZ_YELLOW = 'rgb(255, 247, 191)';

/** Finds a button on the topmost page. The pages underneath stay mounted. */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const goBack = (page: Page) => button(page, 'Go Back').click();
const firstCard = (page: Page) => page.getByTestId('cell-0').first();

async function openSettings(page: Page) {
  await page.getByTestId('bar-square-grid').click();
  await button(page, 'Settings').click();
}

/** Returns the style of the board, or of its preview in the settings. */
const readBoardStyle = (page: Page) =>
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

const APPEARANCE_CHOICES = [
  ['Board', '5x4', { columns: 5 }],
  ['ButtonSpacing', 'Very Wide', { inset: 5 }],
  ['BackgroundColor', 'Black', { background: 'rgb(0, 0, 0)' }],
  ['Display', 'Label', { pictures: 0 }],
  ['CardColor', 'Light Red', { card: LIGHT_RED }],
  ['BorderColor', 'Dark Purple', { border: `3px ${DARK_PURPLE}` }],
  ['BorderWidth', 'Very Thick', { border: `5px ${DARK_PURPLE}` }],
] as const;

test('applies board settings at once, keeps them offline across a restart and sends them later', async () => {
  const { faults } = app.system.backend;
  const page = await app.open({}, { signedIn: true, link: BOARDS_LINK });
  const wantCard = button(page, 'want');
  await wantCard.waitFor();
  faults.set('*', { kind: 'drop' });

  await openSettings(page);
  await page.getByTestId('Appearance').click();
  for (const [route, choice, expectedStyle] of APPEARANCE_CHOICES) {
    await page.getByTestId(route).click();
    await button(page, choice).click();
    await expect.poll(() => readBoardStyle(page)).toMatchObject(expectedStyle);
    await goBack(page);
  }
  await goBack(page);

  await pressTwice(page, page.getByTestId('Grammar'));
  const pronouns = page.getByRole('switch', { name: 'Pronouns', exact: true });
  expect(await pronouns.getAttribute('aria-checked')).toBe('true');
  await page.getByRole('switch', { name: 'Verbs' }).click();
  await goBack(page);
  await page.getByTestId('ShortcutButton').click();
  await button(page, 'Clear').click();
  await goBack(page);

  await page.getByTestId('Voice').click();
  await button(page, 'British').click();
  await button(page, 'Voice 1').click();
  const speechCalls = async () =>
    (await app.deviceCalls(page)).filter(({ kind }) => kind === 'speech');
  await expect
    .poll(async () => (await speechCalls()).at(-1))
    .toMatchObject({ what: 'Hi, my name is Voice 1', detail: { language: 'en-GB' } });
  await goBack(page);

  await page.getByTestId('AccessMethod').click();
  for (let step = 0; step < 8; step++) await button(page, 'Hold Duration +').click();
  await button(page, 'Hold Duration −').click();
  await goBack(page);
  await button(page, 'Done').click();
  await page.getByTestId('Appearance').waitFor({ state: 'detached' });
  await page.getByTestId('bar-trash').waitFor();
  // There is no back button to the home page of the previous grid
  expect(await page.getByTestId('bar-chevron-left').count()).toBe(0);
  await expect.poll(() => wantCard.count()).toBe(0);
  const wordForm = page.getByRole('button', { name: 'mine', exact: true });
  await firstCard(page).hover();
  const pressedAt = performance.now();
  await page.mouse.down();
  await wordForm.waitFor();
  expect(performance.now() - pressedAt).toBeGreaterThanOrEqual(1000);
  await page.mouse.up();
  await page.waitForTimeout(TREMOR_MS);
  await page.getByRole('button', { name: 'Close' }).first().click();
  await openSettings(page);
  await page.getByTestId('AccessMethod').click();
  await page.getByRole('switch', { name: 'Pop Ups' }).click();

  await page.reload();
  await firstCard(page).waitFor();
  expect(await readBoardStyle(page)).toEqual(
    Object.assign({}, ...APPEARANCE_CHOICES.map(([, , expectedStyle]) => expectedStyle)),
  );
  expect(await wantCard.count()).toBe(0);
  await page.getByTestId('bar-trash').waitFor();
  await firstCard(page).click({ delay: 1500 });
  expect(await wordForm.count()).toBe(0);
  expect((await speechCalls()).at(-1)).toMatchObject({ what: 'I', detail: { language: 'en-GB' } });

  faults.clear();
  await page.reload();
  const tokens = await login(app.system);
  const caller = createCaller(app.system.backend.rpcAddress, tokens.access_token);
  const { getChildren } = services['kavuni.v2.ApiService'];
  const { children } = await caller.call(getChildren, { profileId: claimsOf(tokens).sub });
  const { getUser, updateUser } = services['kavuni.aac.v1.AACUserService'];
  const id = children[0]?.id;
  const storedOptions = async () => (await caller.call(getUser, { id })).options;
  await expect.poll(storedOptions).toMatchObject({
    cardColor: 'rgba(255, 216, 227, 1.0)',
    borderWidth: BorderWidth.VERY_THICK,
    holdDuration: 1000,
    popupsDisabled: true,
    locale: 'en-GB',
    other: { displayType: 'Label', shortcutButton: 'clear', buttonSpacing: 'veryWide' },
  });

  // Another device changes an option while this board is open
  const options = { cardColor: 'rgb(1, 2, 3)' };
  await caller.call(updateUser, {
    fields: { paths: ['options.card_color'] },
    user: { id, options },
  });
  await resumeApp(page);
  await expect.poll(async () => (await readBoardStyle(page)).card).toBe(options.cardColor);

  // A switch that another device has turned off stays off when a different switch is pressed here
  const { grammar = [] } = (await storedOptions()) ?? {};
  await caller.call(updateUser, {
    fields: { paths: ['options.grammar'] },
    user: { id, options: { grammar: grammar.filter((type) => type !== WordType.NOUN) } },
  });
  await openSettings(page);
  await page.getByTestId('Grammar').click();
  const switchState = (name: string) =>
    page.getByRole('switch', { name, exact: true }).getAttribute('aria-checked');
  await expect.poll(() => switchState('Nouns')).toBe('false');
  await page.getByRole('switch', { name: 'Adverb', exact: true }).click();
  const disabledTypes = [WordType.VERB, WordType.NOUN, WordType.ADVERB];
  await expect
    .poll(async () => (await storedOptions())?.grammar)
    .toEqual(DefaultOptions.grammar.filter((type) => !disabledTypes.includes(type)));
  caller.close();
});

test('keeps separate board settings for each child', async () => {
  const page = await app.open({ form: 'tablet' }, { signedIn: true, link: GAME_LINK });
  await passGate(page);
  const openCardColors = async () => {
    await button(page, 'Options').click();
    await page.getByTestId('Appearance').waitFor();
    expect(await button(page, 'Privacy Policy').count()).toBe(0);
    await page.getByTestId('Appearance').click();
    await page.getByTestId('CardColor').click();
  };
  const chooseCardColor = async (color: string) => {
    await button(page, color).click();
    await goBack(page);
    await page.getByTestId('CardColor').getByText(color).waitFor();
    await goBack(page);
    await button(page, 'Done').click();
    await page.getByTestId('Appearance').waitFor({ state: 'detached' });
  };
  const selectChild = async (name: string) => {
    await receiveLink(page, 'kavunifamily://app/family/settings');
    await page.getByTestId('child-settings').click();
    await page.getByRole('button', { name }).click();
    await page.getByTestId('save').last().click();
    await page.getByRole('button', { name }).getByText('Active').waitFor();
    await receiveLink(page, GAME_LINK);
  };
  await openCardColors();
  await chooseCardColor('Dark Green');
  await selectChild('Leo');
  await openCardColors();
  await expect.poll(async () => (await readBoardStyle(page)).card).toBe(FITZ_YELLOW);
  await chooseCardColor('Dark Blue');
  await selectChild('Mi');
  await receiveLink(page, BOARDS_LINK);
  await expect.poll(async () => (await readBoardStyle(page)).card).toBe('rgb(46, 182, 96)');
});

test('keeps settings, shows legal texts and sends feedback in the boards app without an account', async () => {
  const page = await app.open({ app: 'aac', platform: 'ios' });
  await openSettings(page);
  await page.getByTestId('Appearance').click();
  await page.getByTestId('CardColor').click();
  await button(page, 'Light Red').click();
  await page.reload();
  await expect.poll(async () => (await readBoardStyle(page)).card).toBe(LIGHT_RED);

  await openSettings(page);
  await page.getByTestId('Appearance').click();
  await page.getByTestId('CardColor').click();
  await page.getByTestId('default').click();
  await expect.poll(async () => (await readBoardStyle(page)).card).toBe(FITZ_YELLOW);
  await goBack(page);
  await goBack(page);
  for (const [row, text] of [
    ['Privacy Policy', 'What we keep'],
    ['Open Source', 'licences'],
  ] as const) {
    await button(page, row).click();
    await page.locator('iframe').contentFrame().getByText(text).first().waitFor();
    await goBack(page);
    await page.locator('iframe').waitFor({ state: 'detached' });
  }
  await button(page, 'Feedback').click();
  await page.getByTestId('feedbackEmail').fill('someone@example.com');
  await page.getByTestId('feedbackMessage').fill('More colours, please.');
  await button(page, 'Send').click();
  // The form closes only once the service has accepted the message
  await page.getByTestId('feedbackMessage').waitFor({ state: 'detached' });
});
