import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { passGate, withApp } from './app.ts';
import { registerAs } from './forms.ts';
import { pauseGame, playToEnd } from './playStep.ts';

const app = withApp();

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

async function openGamesForStudent(page: Page) {
  await page.getByTestId('playButton').click();
  await page.getByTestId('category-basic-skills').click();
  return page.getByTestId(/^game-/).and(page.getByLabel(GAME));
}

test('keeps separate games and reports for the students of a class', async () => {
  const page = await app.open({ edition: 'school', form: 'tablet' });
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
  const { faults } = app.system.backend;
  faults.set('kavuni.v2.ApiService/UpdateGameEntry', { kind: 'fail', status: 13 });
  await page.getByRole('button', { name: 'Remove' }).click();
  await page.getByText(/^Please check your internet connection: /).waitFor();
  faults.clear();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Remove' }).click();
  // The same button in the top bar is hidden until the page scrolls
  await page
    .getByRole('button', { name: `Add ${GAME}` })
    .filter({ visible: true })
    .first()
    .waitFor();
  await page.getByTestId('closeStudent').click();

  await openStudent(page, 'Ada');
  await (await openGamesForStudent(page)).click();
  await playToEnd(page);
  await pauseGame(page);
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
  const removedGame = await openGamesForStudent(page);
  await page
    .getByTestId(/^game-/)
    .first()
    .waitFor();
  expect(await removedGame.count()).toBe(0);
  // Students may restart the app, which must not open the classroom without the gate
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
