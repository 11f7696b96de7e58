import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey, openAnew, passGate } from './app.ts';
import { expired, keepSession, login, register } from './session.ts';

const held = journey();

/** Starts the app once more and gives the path of its first page, once that shows something. */
async function restart(page: Page): Promise<string | undefined> {
  let path: string | undefined;
  page.on('console', (line) => {
    path ??= /first page (\S+)/.exec(line.text())?.[1];
  });
  // The page before may still be starting, and then names its own first page.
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

test('a new phone leads to the sign-in, a known account to its first page in any language', async () => {
  const page = await held.open();
  expect(await restart(page)).toBe('/boarding');
  await keepSession(page, await login(held.system));
  expect(await restart(page)).toBe('/lp_prepare');
  expect(await restart(await held.open({ language: 'de' }))).toBe('/lp_prepare');
});

test('a token that has run out is renewed on the way', async () => {
  const page = await held.open({ form: 'tablet' });
  await keepSession(page, expired(await login(held.system)));
  expect(await restart(page)).toBe('/lp_prepare');
});

test('the cache of another account is not shown to the next', async () => {
  const page = await held.open({ edition: 'corvanta' });
  await keepSession(page, await login(held.system));
  expect(await restart(page)).toBe('/appselect');
  const other = { email: 'other@example.com', password: 'playtime' };
  await register(held.system, other);
  await keepSession(page, await login(held.system, other));
  held.system.backend.faults.set('kavuni.batcher.v1.BatchService/GetStream', { kind: 'drop' });
  expect(await restart(page)).toBe('/preflight');
  held.system.backend.faults.clear();
});

test('the loading animation keeps no slow phone from its first page', async () => {
  const page = await held.open({ edition: 'kid' });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  await keepSession(page, await login(held.system));
  await page.reload();
  await page.getByTestId('avatarsButton').waitFor();
});

test('after Back has closed its window, the app begins anew with the link of the next one', async () => {
  const family = await held.open({}, { signedIn: true });
  const catalog = 'kavunifamily://app/family/catalog';
  const isCatalog = () => family.getByText('Game of the Week').waitFor();
  await family.getByRole('button', { name: 'Family' }).click();
  await passGate(family);
  await family.getByTestId('tabGames').waitFor();
  // Whoever opens the app now may be the child.
  await openAnew(family, catalog);
  await passGate(family);
  await isCatalog();
  await openAnew(family);
  await family.getByRole('button', { name: 'Family' }).waitFor();

  const speech = await held.open({ app: 'speech', edition: 'speech' }, { signedIn: true });
  const isHome = () => speech.getByTestId('category-lips').waitFor();
  await isHome();
  for (const _ of ['first', 'second']) {
    await openAnew(speech, 'dodudavuvoda://gallery');
    await speech.getByText('0 Photos').waitFor();
  }
  await openAnew(speech);
  await isHome();
});

test('without the services a known account still gets its first page', async () => {
  const page = await held.open({ platform: 'ios' });
  const tokens = await login(held.system);
  await keepSession(page, tokens);
  expect(await restart(page)).toBe('/lp_prepare');
  await held.system.backend.stop();
  expect(await restart(page)).toBe('/lp_prepare');
  const unknown = await held.open({ platform: 'ios', form: 'tablet' });
  expect(await restart(unknown)).toBe('/boarding');
  await keepSession(unknown, tokens);
  expect(await restart(unknown)).toBe('/preflight');
});
