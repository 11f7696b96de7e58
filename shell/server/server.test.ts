import { mkdirSync, mkdtempSync, rmSync, symlinkSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, afterEach, expect, test, vi } from 'vitest';
import { DEFAULT_DEVICE } from '../device.ts';
import type { ShellSettings } from '../modules/bridge.ts';
import { startServer } from './index.ts';
import { modificationTimes } from './pages.ts';
import { createVisits } from './visits.ts';

const dataDir = mkdtempSync(join(tmpdir(), 'server-'));
afterAll(() => rmSync(dataDir, { recursive: true }));
afterEach(() => {
  vi.useRealTimers();
});

test('closes a page that does not subscribe to its events', () => {
  vi.useFakeTimers();
  const visits = createVisits(dataDir);
  const [abandoned, connected] = [visits.open(DEFAULT_DEVICE), visits.open(DEFAULT_DEVICE)];
  connected.subscribe(() => {});
  vi.advanceTimersByTime(600_000);
  expect(visits.get(abandoned.id)).toBeUndefined();
  expect(visits.get(connected.id)).toBe(connected);
  visits.endAll();
});

const startTestServer = () =>
  startServer({
    dataDir,
    port: 0,
    mails: [],
    tickets: () => [],
    settings: {} as ShellSettings,
  });

test('rejects requests for the app that come from other websites', async () => {
  const server = await startTestServer();
  for (const site of ['cross-site', 'same-site']) {
    const response = await fetch(`${server.url}/app`, { headers: { 'sec-fetch-site': site } });
    expect(response.status).toBe(403);
  }
  await server.stop();
});

test('detects a changed file in a subfolder, and ignores temporary files of editors', () => {
  const sources = mkdtempSync(join(dataDir, 'sources-'));
  const file = join(sources, 'rooms', 'page.ts');
  mkdirSync(dirname(file));
  writeFileSync(file, '');
  // A file with a later time than the changed one, as if copied from a machine whose clock is ahead.
  writeFileSync(join(sources, 'ahead.ts'), '');
  utimesSync(join(sources, 'ahead.ts'), 3e9, 3e9);
  const oldTimes = modificationTimes(sources);
  for (const name of ['.page.ts.swp', '#page.ts#', 'page.ts~'])
    writeFileSync(join(sources, name), '');
  // Emacs marks an unsaved file with a broken symbolic link.
  symlinkSync('nobody@nowhere.1', join(sources, '.#page.ts'));
  symlinkSync('gone', join(sources, 'gone.ts'));
  expect(modificationTimes(sources)).toBe(oldTimes);
  utimesSync(file, 2e9, 2e9);
  expect(modificationTimes(sources)).not.toBe(oldTimes);
});

test('responds with 404 to URLs without a file, and logs no error', async () => {
  const logError = vi.spyOn(console, 'error');
  const server = await startTestServer();
  for (const path of ['/%ff/documents/a.png', '/etc/documents/a.png', '/%ff/', '//'])
    expect((await fetch(server.url + path)).status, path).toBe(404);
  expect(logError).not.toHaveBeenCalled();
  await server.stop();
});
