import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { passGate, receiveLink, withApp } from './app.ts';

const app = withApp();
const { open } = app;

interface Host {
  systemdb: unknown;
  sqlite: {
    execute(db: unknown, sql: string, params: unknown[]): { is_ok: boolean };
    query(db: unknown, sql: string, params: unknown[]): { value?: unknown[][] };
  };
}

test('keeps stored data across restarts, separately for each installation', async () => {
  const page = await open();
  await page.evaluate(() => {
    const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
    sqlite.execute(systemdb, 'CREATE TABLE IF NOT EXISTS kept (value)', []);
    sqlite.execute(systemdb, 'INSERT INTO kept VALUES ($1)', [new Uint8Array([1, 0, 255])]);
  });
  const readStored = () => {
    const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
    const rows = sqlite.query(systemdb, 'SELECT value FROM kept', []).value;
    return rows?.map(([bytes]) => [...(bytes as Uint8Array)]);
  };
  await page.reload();
  expect(await page.evaluate(readStored)).toEqual([[1, 0, 255]]);
  const otherEdition = await open({ edition: 'kid' });
  expect(await otherEdition.evaluate(readStored)).toBeUndefined();
});

test('stores all rows that two pages of one installation write at the same time', async () => {
  const pages = [await open(), await open()];
  const insertRows = () => {
    const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
    sqlite.execute(systemdb, 'CREATE TABLE IF NOT EXISTS rivals (value)', []);
    let failures = 0;
    for (let i = 0; i < 40; i++)
      for (const sql of ['BEGIN', 'INSERT INTO rivals VALUES (1)', 'COMMIT'])
        if (!sqlite.execute(systemdb, sql, []).is_ok) failures++;
    return failures;
  };
  expect(await Promise.all(pages.map((page) => page.evaluate(insertRows)))).toEqual([0, 0]);
  const count = await pages[0].evaluate(() => {
    const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
    return sqlite.query(systemdb, 'SELECT count(*) FROM rivals', []).value;
  });
  expect(count).toEqual([[80]]);
});

test('rejects device calls without the secret of the current run', async () => {
  const page = await open();
  const status = await page.evaluate(async () => {
    const response = await fetch('/device/call', { method: 'POST', body: '["host.fs_ls",["/"]]' });
    return response.status;
  });
  expect(status).toBe(403);
});

test('lists the app’s device calls beside the pretend phone', async () => {
  const page = await open();
  await page.goto(app.system.url);
  await page.getByRole('listitem').filter({ hasText: 'analytics' }).first().waitFor();
});

test('does not scroll to a page that is still sliding in from below', async () => {
  const page = await open();
  const relativeTop = await page.evaluate(() => {
    const incomingPage = document.createElement('div');
    incomingPage.style.cssText = 'position: absolute; inset: 0; transform: translateY(80%)';
    document.getElementById('root')?.append(incomingPage);
    incomingPage.scrollIntoView();
    return incomingPage.getBoundingClientRect().top / innerHeight;
  });
  expect(relativeTop).toBeCloseTo(0.8);
});

/** Returns a function that sets the size of the system bars, behind which the app is drawn. */
async function createInsetsSetter(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  return (insets: { top?: number; right?: number; bottom?: number }) =>
    devtools.send('Emulation.setSafeAreaInsetsOverride', { insets });
}

test('moves the buttons of a dialog out of the status bar when Android draws the dialog behind it', async () => {
  const page = await open();
  await page.getByTestId('privacyLink').tap();
  const top = async () => (await page.getByTestId('closePrivacy').boundingBox())?.y;
  await expect.poll(top).toBeLessThan(24);
  await (await createInsetsSetter(page))({ top: 24 });
  await expect.poll(top).toBeGreaterThanOrEqual(24);
});

test('keeps pages, but not child mode, clear of the system bars when Android draws the app behind them', async () => {
  const page = await open({}, { signedIn: true, link: 'kavunifamily://app/family/settings' });
  const setInsets = await createInsetsSetter(page);
  const edgeDistances = (name: string) =>
    page
      .getByRole('button', { name, exact: true })
      .last()
      .evaluate((button) => {
        const { top, right, bottom } = button.getBoundingClientRect();
        return { top, right: innerWidth - right, bottom: innerHeight - bottom };
      });
  const topOf = async (name: string) => (await edgeDistances(name)).top;

  await passGate(page);
  await page.getByTestId('moreButton').waitFor();
  await page.getByText('Account', { exact: true }).tap();
  await expect.poll(() => topOf('Go Back')).toBe(16);
  await setInsets({ top: 24, bottom: 48 });
  await expect.poll(() => topOf('Go Back')).toBe(16 + 24);

  await receiveLink(page, 'kavunifamily://app/aac');
  await page.getByRole('button', { name: 'yes', exact: true }).waitFor();
  await expect.poll(async () => (await edgeDistances('yes')).bottom).toBeGreaterThanOrEqual(48);
  await page.setViewportSize({ width: 800, height: 390 });
  await setInsets({ right: 48 });
  await expect.poll(async () => (await edgeDistances('More')).right).toBeGreaterThanOrEqual(48);

  await receiveLink(page, 'kavunifamily://app/child?page=home');
  const row = page.getByTestId('homeRow');
  await expect.poll(async () => (await row.boundingBox())?.width).toBe(800);
});
