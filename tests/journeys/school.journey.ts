import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey, passGate } from './app.ts';
import { registerAs } from './forms.ts';
import { holdCorner, playToEnd } from './playStep.ts';

const started = journey();

const GAME = 'Sort the Shapes';

async function addStudent(page: Page, name: string): Promise<void> {
  await page.getByTestId('addStudent').click();
  await page.getByTestId('childName').click();
  await page.keyboard.type(name);
  await page.getByTestId('add').click();
  await page.getByTestId('childName').waitFor({ state: 'detached' });
}

const openStudent = (page: Page, name: string) =>
  page
    .getByTestId('student')
    .and(page.getByLabel(name, { exact: true }))
    .click();

/** What the student finds among the games that they are handed. */
async function handOver(page: Page) {
  await page.getByTestId('playButton').click();
  await page.getByTestId('category-basic-skills').click();
  return page.getByTestId(/^game-/).and(page.getByLabel(GAME));
}

test('a school morning: a class, a game less for one, the tablet out and back, the right report', async () => {
  const page = await started.open({ edition: 'school', form: 'tablet' });
  await page.getByTestId('signinbutton-email').click();
  await registerAs(page, 'teacher@example.com');
  await page.getByText('No students added').waitFor();
  for (const name of ['Ada', 'Bo', 'Cem']) await addStudent(page, name);
  await page.getByText('You have 3 students').waitFor();

  await openStudent(page, 'Bo');
  await page.getByTestId('tabGames').click();
  // A category lists all of its games, not only the first
  await page.getByLabel('View Colour Pots').waitFor();
  await page.getByLabel(`View ${GAME}`).click();
  const { faults } = started.system.backend;
  faults.set('kavuni.v2.ApiService/UpdateGameEntry', { kind: 'fail', status: 13 });
  await page.getByRole('button', { name: 'Remove' }).click();
  await page.getByText(/^Please check your internet connection: /).waitFor();
  faults.clear();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Remove' }).click();
  // The bar's own button shows only once the page has scrolled.
  await page
    .getByRole('button', { name: `Add ${GAME}` })
    .filter({ visible: true })
    .first()
    .waitFor();
  await page.getByTestId('closeStudent').click();

  await openStudent(page, 'Ada');
  await (await handOver(page)).click();
  await playToEnd(page);
  await holdCorner(page);
  await page.locator('.game-paused').getByRole('button', { name: 'Go Back' }).click();
  await page.getByTestId('backButton').click();
  await page.getByTestId('studentButton').first().click();
  await passGate(page);
  await page.getByRole('heading', { name: 'Ada' }).waitFor();
  await page.getByText('Played Today').waitFor();
  await page.getByLabel(`View ${GAME}`).click();
  await page.getByRole('button', { name: 'Remove' }).waitFor();
  await page.getByTestId('closeStudent').click();

  await openStudent(page, 'Bo');
  await page.getByText('No playing report yet').waitFor();
  await page.getByText('Today, 0 minutes were played').waitFor();
  const offered = await handOver(page);
  await page
    .getByTestId(/^game-/)
    .first()
    .waitFor();
  expect(await offered.count()).toBe(0);
  // A student finds out how to start an app anew, which must not open the class.
  await page.reload();
  await page.getByTestId('closeParentalGate').click();
  await page.getByText('Classroom').click();
  await passGate(page);
  await page.getByText('You have 3 students').waitFor();

  await page.getByTestId('settings').click();
  await page.getByTestId('language').click();
  await page.getByTestId('save').click();
  await page.getByTestId('save').waitFor({ state: 'detached' });
  await page.getByText('You have 3 students').waitFor();
});
