import { mkdirSync, mkdtempSync, rmSync, symlinkSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, afterEach, expect, test, vi } from 'vitest';
import { DEFAULT_DEVICE } from '../device.ts';
import type { ShellSettings } from '../modules/bridge.ts';
import { startServer } from './index.ts';
import { stateOf } from './pages.ts';
import { createVisits } from './visits.ts';

const dataDir = mkdtempSync(join(tmpdir(), 'server-'));
afterAll(() => rmSync(dataDir, { recursive: true }));
afterEach(() => {
  vi.useRealTimers();
});

test('a page that never asks for its events is closed', () => {
  vi.useFakeTimers();
  const visits = createVisits(dataDir);
  const [left, used] = [visits.open(DEFAULT_DEVICE), visits.open(DEFAULT_DEVICE)];
  used.listen(() => {});
  vi.advanceTimersByTime(600_000);
  expect(visits.get(left.id)).toBeUndefined();
  expect(visits.get(used.id)).toBe(used);
  visits.endAll();
});

const start = () =>
  startServer({
    dataDir,
    port: 0,
    mails: [],
    tickets: () => [],
    settings: {} as ShellSettings,
  });

test('other sites cannot open the app', async () => {
  const server = await start();
  for (const site of ['cross-site', 'same-site']) {
    const answer = await fetch(`${server.address}/app`, { headers: { 'sec-fetch-site': site } });
    expect(answer.status).toBe(403);
  }
  await server.stop();
});

test('a change is noticed anywhere in a folder, whatever editors leave there', () => {
  const sources = mkdtempSync(join(dataDir, 'sources-'));
  const file = join(sources, 'rooms', 'page.ts');
  mkdirSync(dirname(file));
  writeFileSync(file, '');
  // Copied from a machine whose clock is ahead.
  writeFileSync(join(sources, 'ahead.ts'), '');
  utimesSync(join(sources, 'ahead.ts'), 3e9, 3e9);
  const before = stateOf(sources);
  for (const name of ['.page.ts.swp', '#page.ts#', 'page.ts~'])
    writeFileSync(join(sources, name), '');
  // The lock of an unsaved file names nothing that exists.
  symlinkSync('nobody@nowhere.1', join(sources, '.#page.ts'));
  symlinkSync('gone', join(sources, 'gone.ts'));
  expect(stateOf(sources)).toBe(before);
  utimesSync(file, 2e9, 2e9);
  expect(stateOf(sources)).not.toBe(before);
});

test('an address that names no file is answered, and nothing is logged', async () => {
  const logged = vi.spyOn(console, 'error');
  const server = await start();
  for (const path of ['/%ff/documents/a.png', '/etc/documents/a.png', '/%ff/', '//'])
    expect((await fetch(server.address + path)).status, path).toBe(404);
  expect(logged).not.toHaveBeenCalled();
  await server.stop();
});
