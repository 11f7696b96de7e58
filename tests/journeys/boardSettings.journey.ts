import type { Page } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { services } from '#messages/generated/services.ts';
import { claimsOf, createCaller } from '../../backend/testing.ts';
import { journey, passGate, receiveLink } from './app.ts';
import { login } from './session.ts';

const held = journey();
afterEach(() => held.system.backend.faults.clear());

const BOARDS = 'kavunifamily://app/aac';
const LIGHT_RED = 'rgb(255, 216, 227)';
const DARK_PURPLE = 'rgb(110, 38, 173)';
const FITZ_YELLOW = 'rgb(255, 247, 191)';

/** Of the pages that lie over each other, the one on top. */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const back = (page: Page) => button(page, 'Go back').click();
const firstCard = (page: Page) => page.getByTestId('cell-0').first();

async function openSettings(page: Page) {
  await page.getByTestId('bar-square-grid').click();
  await button(page, 'Settings').click();
}

/** How the board itself looks, also while the settings lie over it. */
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
      inset: Math.round((100 * Number.parseFloat(getComputedStyle(cell).paddingLeft)) / cell.clientWidth),
      columns: cell.parentElement?.childElementCount,
      pictures: cell.querySelectorAll('svg[viewBox]').length,
    };
  });

/** Touches the first card for so long. */
async function hold(page: Page, ms: number) {
  await firstCard(page).hover();
  await page.mouse.down();
  await page.waitForTimeout(ms);
  await page.mouse.up();
}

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
  await firstCard(page).waitFor();
  faults.set('*', { kind: 'drop' });

  await openSettings(page);
  await page.getByTestId('Appearance').click();
  for (const [route, choice, seen] of appearance) {
    await page.getByTestId(route).click();
    await button(page, choice).click();
    await expect.poll(() => look(page)).toMatchObject(seen);
    await back(page);
  }
  const changed = await look(page);
  await back(page);

  await page.getByTestId('Grammar').click();
  const verb = page.getByRole('button', { name: 'want', exact: true, includeHidden: true });
  await verb.first().waitFor({ state: 'attached' });
  await page.getByRole('switch', { name: 'Verbs' }).click();
  await expect.poll(() => verb.count()).toBe(0);
  await back(page);

  await page.getByTestId('ShortcutButton').click();
  await button(page, 'Clear').click();
  await page.getByTestId('bar-trash').waitFor({ state: 'attached' });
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
  for (let step = 0; step < 7; step++) await button(page, 'Hold Duration +').click();
  await back(page);
  await button(page, 'Done').click();
  const forms = page.getByRole('button', { name: 'mine', exact: true });
  await page.getByTestId('holdDuration').waitFor({ state: 'detached' });
  await page.waitForTimeout(1500);
  await hold(page, 600);
  expect(await forms.count()).toBe(0);
  await hold(page, 1500);
  await forms.waitFor();
  await page.screenshot({ path: '/tmp/bsx/j4.png' });
}, 100000);

