import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { journey, passGate, receiveLink } from './app.ts';

const phone = journey();
const { open } = phone;

interface Host {
  systemdb: unknown;
  sqlite: {
    execute(db: unknown, sql: string, params: unknown[]): { is_ok: boolean };
    query(db: unknown, sql: string, params: unknown[]): { value?: unknown[][] };
  };
}

test('what the app stores outlives a restart, apart for each installation', async () => {
  const page = await open();
  await page.evaluate(() => {
    const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
    sqlite.execute(systemdb, 'CREATE TABLE IF NOT EXISTS kept (value)', []);
    sqlite.execute(systemdb, 'INSERT INTO kept VALUES ($1)', [new Uint8Array([1, 0, 255])]);
  });
  const read = () => {
    const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
    const rows = sqlite.query(systemdb, 'SELECT value FROM kept', []).value;
    return rows?.map(([bytes]) => [...(bytes as Uint8Array)]);
  };
  await page.reload();
  expect(await page.evaluate(read)).toEqual([[1, 0, 255]]);
  const other = await open({ edition: 'kid' });
  expect(await other.evaluate(read)).toBeUndefined();
});

test('two pages of one installation write side by side and lose nothing', async () => {
  const pages = [await open(), await open()];
  const write = () => {
    const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
    sqlite.execute(systemdb, 'CREATE TABLE IF NOT EXISTS rivals (value)', []);
    let failures = 0;
    for (let i = 0; i < 40; i++)
      for (const sql of ['BEGIN', 'INSERT INTO rivals VALUES (1)', 'COMMIT'])
        if (!sqlite.execute(systemdb, sql, []).is_ok) failures++;
    return failures;
  };
  expect(await Promise.all(pages.map((page) => page.evaluate(write)))).toEqual([0, 0]);
  const count = await pages[0].evaluate(() => {
    const { sqlite, systemdb } = (globalThis as unknown as { $kavuni: Host }).$kavuni;
    return sqlite.query(systemdb, 'SELECT count(*) FROM rivals', []).value;
  });
  expect(count).toEqual([[80]]);
});

test('no page gets at the device without the secret of the run', async () => {
  const page = await open();
  const status = await page.evaluate(async () => {
    const response = await fetch('/device/call', { method: 'POST', body: '["host.fs_ls",["/"]]' });
    return response.status;
  });
  expect(status).toBe(403);
});

test('beside the phone stands what the app asked of it', async () => {
  const page = await open();
  await page.goto(phone.system.address);
  await page.getByRole('listitem').filter({ hasText: 'analytics' }).first().waitFor();
});

test('a page that slides in from below moves nothing under the finger', async () => {
  const page = await open();
  const moved = await page.evaluate(() => {
    const next = document.createElement('div');
    next.style.cssText = 'position: absolute; inset: 0; transform: translateY(80%)';
    document.getElementById('root')?.append(next);
    next.scrollIntoView();
    return next.getBoundingClientRect().top / innerHeight;
  });
  expect(moved).toBeCloseTo(0.8);
});

/** Draws the app below the system's bars, which are so high. */
async function barsOver(page: Page) {
  const system = await page.context().newCDPSession(page);
  return (insets: { top?: number; right?: number; bottom?: number }) =>
    system.send('Emulation.setSafeAreaInsetsOverride', { insets });
}

test('where Android draws a dialog below its bars, its buttons lie between them', async () => {
  const page = await open();
  await page.getByTestId('privacyLink').tap();
  const top = async () => (await page.getByTestId('closePrivacy').boundingBox())?.y;
  await expect.poll(top).toBeLessThan(24);
  await (await barsOver(page))({ top: 24 });
  await expect.poll(top).toBeGreaterThanOrEqual(24);
});

test('where Android draws the app below its bars, the pages lie between them, and child mode everywhere', async () => {
  const page = await open({}, { signedIn: true, link: 'kavunifamily://app/family/settings' });
  const cover = await barsOver(page);
  /** How far an element stays from each edge of the window. */
  const room = (name: string) =>
    page
      .getByRole('button', { name, exact: true })
      .last()
      .evaluate((button) => {
        const { top, right, bottom } = button.getBoundingClientRect();
        return { top, right: innerWidth - right, bottom: innerHeight - bottom };
      });
  const topOf = async (name: string) => (await room(name)).top;

  await passGate(page);
  await page.getByTestId('moreButton').waitFor();
  await page.getByText('Account', { exact: true }).tap();
  const back = await page.getByRole('button', { name: 'Go Back', exact: true }).elementHandle();
  await back?.waitForElementState('stable');
  const free = await topOf('Go Back');
  await cover({ top: 24, bottom: 48 });
  await expect.poll(() => topOf('Go Back')).toBe(free + 24);

  await receiveLink(page, 'kavunifamily://app/aac');
  await page.getByRole('button', { name: 'yes', exact: true }).waitFor();
  await expect.poll(async () => (await room('yes')).bottom).toBeGreaterThanOrEqual(48);
  await page.setViewportSize({ width: 800, height: 390 });
  await cover({ right: 48 });
  await expect.poll(async () => (await room('More')).right).toBeGreaterThanOrEqual(48);

  await receiveLink(page, 'kavunifamily://app/child?page=home');
  const row = page.getByTestId('homeRow');
  await expect.poll(async () => (await row.boundingBox())?.width).toBe(800);
});
