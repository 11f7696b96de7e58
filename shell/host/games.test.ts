import { existsSync, readdirSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { zipSync } from 'fflate';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { installTestHost } from '../testing/host.ts';

const host = installTestHost();
const gamesDir = `${host.directories.documentDirectory}/games`;
const bytes = (text: string) => new TextEncoder().encode(text);
const whole = zipSync({ 'index.html': bytes('play'), 'kavuni.json': bytes('{}') });

let answer = (response: ServerResponse) => void response.end(whole);
let asked = 0;
const content = createServer((_request, response) => {
  asked += 1;
  answer(response);
});
let address = '';
beforeAll(async () => {
  await new Promise<void>((done) => content.listen(0, '127.0.0.1', done));
  address = `http://127.0.0.1:${(content.address() as AddressInfo).port}/`;
});
afterAll(() => content.close());

test('a package is there whole or not at all, and fetched once by all who ask', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const folder = `${gamesDir}/g1/1.0.0`;
  const evil = zipSync({ 'kavuni.json': bytes('{}'), '../../../out.txt': bytes('x') });
  const withoutManifest = zipSync({ 'index.html': bytes('play') });
  const answers: (typeof answer)[] = [
    (response) => {
      response.writeHead(200, { 'content-length': whole.length });
      response.write(whole.subarray(0, 60), () => response.destroy());
    },
    (response) => void response.end(evil),
    (response) => void response.end(withoutManifest),
    (response) => void response.writeHead(404).end(whole),
  ];
  for (const bad of answers) {
    answer = bad;
    host.game_download(address, folder);
    await expect(host.games.ready(folder)).rejects.toThrow();
    expect(existsSync(folder)).toBe(false);
  }
  expect(readdirSync(host.directories.temporaryDirectory)).toEqual([]);
  expect(warn).toHaveBeenCalledTimes(answers.length);
  warn.mockRestore();

  answer = (response) => void response.end(whole);
  asked = 0;
  host.game_download(address, folder);
  host.game_download(address, folder);
  await host.games.ready(folder);
  host.game_download(address, folder);
  expect(readdirSync(folder).sort()).toEqual(['index.html', 'kavuni.json']);
  expect(asked).toBe(1);
});

test('clearing keeps the newest whole version and the one that is played', async () => {
  for (const version of ['1.2.0', '1.9.0', '1.10.0']) {
    host.game_download(address, `${gamesDir}/g2/${version}`);
    await host.games.ready(`${gamesDir}/g2/${version}`);
  }
  host.fs_mkdir(`${gamesDir}/g2/2.0.0`);
  // No game's folder, as some computers leave in every one that was looked at.
  host.fs_createText(`${gamesDir}/.DS_Store`, '');
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  host.games.play(`${gamesDir}/g2/1.2.0`);
  host.game_garbage_collect(gamesDir, 'provisioner');
  expect(readdirSync(join(gamesDir, 'g2')).sort()).toEqual(['1.10.0', '1.2.0']);
  warn.mockRestore();
});

test('the game server gives the games and nothing else', async () => {
  host.fs_createText(`${host.directories.documentDirectory}/secret.txt`, 'secret');
  host.server_start('127.0.0.1:13470', gamesDir, `${address}p/`);
  expect(host.server_status()).toBe(true);
  const root = await host.games.address();
  const page = await fetch(`${root}/g1/1.0.0/index.html`);
  expect([page.status, await page.text()]).toEqual([200, 'play']);
  expect(page.headers.get('content-security-policy')).toContain(`default-src ${root} `);
  const range = 'bytes=1-2';
  const part = await fetch(`${root}/g1/1.0.0/index.html`, { headers: { range } });
  expect([part.status, part.headers.get('content-range')]).toEqual([206, 'bytes 1-2/4']);
  expect(await part.text()).toBe('la');

  answer = (response) => void response.end('from afar');
  asked = 0;
  expect(await (await fetch(`${root}/g3/1.0.0/icon.png`)).text()).toBe('from afar');
  for (const path of ['/..%2fsecret.txt', '/%2e%2e/secret.txt', '/g1/..%2f..%2f..%2fsecret.txt'])
    expect(await (await fetch(root + path)).text()).not.toBe('secret');

  expect((await fetch(`${root}//`)).status).toBe(404);

  host.server_stop();
  expect(host.server_status()).toBe(false);
  await expect(fetch(root)).rejects.toThrow();
});
