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
const completePackage = zipSync({ 'index.html': bytes('play'), 'kavuni.json': bytes('{}') });

let respond = (response: ServerResponse) => void response.end(completePackage);
let requestCount = 0;
const contentServer = createServer((_request, response) => {
  requestCount += 1;
  respond(response);
});
let contentUrl = '';
beforeAll(async () => {
  await new Promise<void>((done) => contentServer.listen(0, '127.0.0.1', done));
  contentUrl = `http://127.0.0.1:${(contentServer.address() as AddressInfo).port}/`;
});
afterAll(() => contentServer.close());

test('installs only complete packages, and shares a download between requests', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const folder = `${gamesDir}/g1/1.0.0`;
  const escapingPackage = zipSync({ 'kavuni.json': bytes('{}'), '../../../out.txt': bytes('x') });
  const packageWithoutManifest = zipSync({ 'index.html': bytes('play') });
  const badResponses: (typeof respond)[] = [
    (response) => {
      response.writeHead(200, { 'content-length': completePackage.length });
      response.write(completePackage.subarray(0, 60), () => response.destroy());
    },
    (response) => void response.end(escapingPackage),
    (response) => void response.end(packageWithoutManifest),
    (response) => void response.writeHead(404).end(completePackage),
  ];
  for (const sendBadResponse of badResponses) {
    respond = sendBadResponse;
    host.game_download(contentUrl, folder);
    await expect(host.games.ready(folder)).rejects.toThrow();
    expect(existsSync(folder)).toBe(false);
  }
  expect(readdirSync(host.directories.temporaryDirectory)).toEqual([]);
  expect(warn).toHaveBeenCalledTimes(badResponses.length);
  warn.mockRestore();

  respond = (response) => void response.end(completePackage);
  requestCount = 0;
  host.game_download(contentUrl, folder);
  host.game_download(contentUrl, folder);
  await host.games.ready(folder);
  host.game_download(contentUrl, folder);
  expect(readdirSync(folder).sort()).toEqual(['index.html', 'kavuni.json']);
  expect(requestCount).toBe(1);
});

test('keeps the newest complete version and the one being played when it deletes others', async () => {
  for (const version of ['1.2.0', '1.9.0', '1.10.0']) {
    host.game_download(contentUrl, `${gamesDir}/g2/${version}`);
    await host.games.ready(`${gamesDir}/g2/${version}`);
  }
  host.fs_mkdir(`${gamesDir}/g2/2.0.0`);
  // macOS creates this file in folders that are opened. It must not stop the deletion.
  host.fs_createText(`${gamesDir}/.DS_Store`, '');
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  host.games.play(`${gamesDir}/g2/1.2.0`);
  host.game_garbage_collect(gamesDir, 'provisioner');
  expect(readdirSync(join(gamesDir, 'g2')).sort()).toEqual(['1.10.0', '1.2.0']);
  warn.mockRestore();
});

test('serves game files, downloaded or from the proxy, but no files outside the games folder', async () => {
  host.fs_createText(`${host.directories.documentDirectory}/secret.txt`, 'secret');
  host.server_start('127.0.0.1:13470', gamesDir, `${contentUrl}p/`);
  expect(host.server_status()).toBe(true);
  const serverUrl = await host.games.address();
  const page = await fetch(`${serverUrl}/g1/1.0.0/index.html`);
  expect([page.status, await page.text()]).toEqual([200, 'play']);
  expect(page.headers.get('content-security-policy')).toContain(`default-src ${serverUrl} `);
  const range = 'bytes=1-2';
  const partial = await fetch(`${serverUrl}/g1/1.0.0/index.html`, { headers: { range } });
  expect([partial.status, partial.headers.get('content-range')]).toEqual([206, 'bytes 1-2/4']);
  expect(await partial.text()).toBe('la');

  respond = (response) => void response.end('from afar');
  requestCount = 0;
  expect(await (await fetch(`${serverUrl}/g3/1.0.0/icon.png`)).text()).toBe('from afar');
  for (const path of ['/..%2fsecret.txt', '/%2e%2e/secret.txt', '/g1/..%2f..%2f..%2fsecret.txt'])
    expect(await (await fetch(serverUrl + path)).text()).not.toBe('secret');

  expect((await fetch(`${serverUrl}//`)).status).toBe(404);

  host.server_stop();
  expect(host.server_status()).toBe(false);
  await expect(fetch(serverUrl)).rejects.toThrow();
});
