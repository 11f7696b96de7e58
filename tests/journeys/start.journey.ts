import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { passGate, reopenAfterBack, withApp } from './app.ts';
import { expired, login, register, saveSession } from './session.ts';

const app = withApp();

/** Returns the path of the app's first page once that shows a text. */
async function restart(page: Page): Promise<string | undefined> {
  let path: string | undefined;
  page.on('console', (message) => {
    path ??= /first page (\S+)/.exec(message.text())?.[1];
  });
  // Ignore the path that the previous launch may still log
  page.once('framenavigated', () => {
    path = undefined;
  });
  await page.reload();
  // The loading animation has no text.
  await page.waitForFunction(() => document.getElementById('root')?.textContent.trim());
  await expect.poll(() => path).toBeDefined();
  page.removeAllListeners('console');
  return path;
}

test('opens the sign-in on a new phone, and the first page of a stored account, also in another language', async () => {
  const page = await app.open();
  expect(await restart(page)).toBe('/boarding');
  await saveSession(page, await login(app.system));
  expect(await restart(page)).toBe('/lp_prepare');
  expect(await restart(await app.open({ language: 'de' }))).toBe('/lp_prepare');
});

test('refreshes an expired token during the start', async () => {
  const page = await app.open({ form: 'tablet' });
  await saveSession(page, expired(await login(app.system)));
  expect(await restart(page)).toBe('/lp_prepare');
});

test('ignores cached data of another account', async () => {
  const page = await app.open({ edition: 'corvanta' });
  await saveSession(page, await login(app.system));
  expect(await restart(page)).toBe('/appselect');
  const otherAccount = { email: 'other@example.com', password: 'playtime' };
  await register(app.system, otherAccount);
  await saveSession(page, await login(app.system, otherAccount));
  app.system.backend.faults.set('kavuni.batcher.v1.BatchService/GetStream', { kind: 'drop' });
  expect(await restart(page)).toBe('/preflight');
  app.system.backend.faults.clear();
});

test('opens the first page on a slow phone in spite of the loading animation', async () => {
  const page = await app.open({ edition: 'kid' });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await saveSession(page, await login(app.system));
  await page.reload();
  await page.getByTestId('avatarsButton').waitFor();
});

test('opens the page of a link when Android reopens the app after the back key closed it', async () => {
  const familyPage = await app.open({}, { signedIn: true });
  const catalog = 'kavunifamily://app/family/catalog';
  const waitForCatalog = () => familyPage.getByText('Game of the Week').waitFor();
  await familyPage.getByRole('button', { name: 'Family' }).click();
  await passGate(familyPage);
  await familyPage.getByTestId('tabGames').waitFor();
  // A child may have reopened the app, so the parental gate is shown again
  await reopenAfterBack(familyPage, catalog);
  await passGate(familyPage);
  await waitForCatalog();
  await reopenAfterBack(familyPage);
  await familyPage.getByRole('button', { name: 'Family' }).waitFor();

  const speechPage = await app.open({ app: 'speech', edition: 'speech' }, { signedIn: true });
  const waitForHome = () => speechPage.getByTestId('category-lips').waitFor();
  await waitForHome();
  for (const _ of ['first', 'second']) {
    await reopenAfterBack(speechPage, 'dodudavuvoda://gallery');
    await speechPage.getByText('0 Photos').waitFor();
  }
  await reopenAfterBack(speechPage);
  await waitForHome();
});

test('opens the first page of a stored account without the services', async () => {
  const page = await app.open({ platform: 'ios' });
  const tokens = await login(app.system);
  await saveSession(page, tokens);
  expect(await restart(page)).toBe('/lp_prepare');
  await app.system.backend.stop();
  expect(await restart(page)).toBe('/lp_prepare');
  const newPhone = await app.open({ platform: 'ios', form: 'tablet' });
  expect(await restart(newPhone)).toBe('/boarding');
  await saveSession(newPhone, tokens);
  expect(await restart(newPhone)).toBe('/preflight');
});
