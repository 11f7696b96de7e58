import { request } from 'node:http';
import { status } from '@grpc/grpc-js';
import { expect, test } from 'vitest';
import { sounds } from '#assets/sounds/index.ts';
import { privacyPages } from '#i18n/addresses.ts';
import { services } from '#messages/generated/services.ts';
import { createContent } from './seed/content.ts';
import { createCaller, postForm, withBackend } from './testing.ts';

const fixture = withBackend();

/** Requests exactly this path: `fetch` would resolve parts such as "..". */
const statusOf = (path: string) =>
  new Promise<number | undefined>((resolve, reject) => {
    const [host, port] = fixture.backend.httpAddress.split(':');
    request({ host, port, path }, (response) => {
      response.resume();
      resolve(response.statusCode);
    })
      .on('error', reject)
      .end();
  });

test('serves no files from outside the public folders', async () => {
  expect(await statusOf('/pictures/picture-schedules.png')).toBe(200);
  for (const path of [
    '/pictures/../games.ts',
    '/pictures/%2e%2e/pictures/../../README.md',
    '/pictures/..%2F..%2FREADME.md',
    '/pictures/%00.md',
    '/pictures/%',
    '/pictures',
    '/constructor/x.md',
    '/games/a/b/../../README.md',
  ]) {
    expect(await statusOf(path), path).toBe(404);
  }
});

test('sends the part of a video that a player requests, and all of it for an invalid range', async () => {
  const url = `http://${fixture.backend.httpAddress}/exercises/ma-wide.mp4`;
  const wholeFile = Buffer.from(await (await fetch(url)).arrayBuffer());
  const response = await fetch(url, { headers: { range: 'bytes=100-199' } });
  expect(response.status).toBe(206);
  expect(response.headers.get('content-range')).toBe(`bytes 100-199/${wholeFile.length}`);
  expect(Buffer.from(await response.arrayBuffer())).toEqual(wholeFile.subarray(100, 200));
  const invalidRange = await fetch(url, { headers: { range: `bytes=${wholeFile.length}-` } });
  expect(invalidRange.status).toBe(200);
});

test('serves privacy pages at the paths that the app opens', async () => {
  for (const url of [privacyPages.main, privacyPages.speech, privacyPages.turkish])
    expect(await statusOf(new URL(url).pathname), url).toBe(200);
});

test('serves the images and videos of the sample content, and names sounds that the app has', async () => {
  const baseUrl = `http://${fixture.backend.httpAddress}`;
  const content = createContent(baseUrl);
  const urls = [
    ...content.games.flatMap(({ packageUrl, gameManifest }) => {
      const paths = [
        ...(gameManifest?.metadata ?? []).flatMap(({ icon, logo, images }) => [
          icon,
          logo,
          ...images,
        ]),
        ...Object.values(gameManifest?.options ?? {}).map(({ image }) => image),
      ];
      return paths.filter(Boolean).map((path) => packageUrl.replace('package.zip', path));
    }),
    ...content.categories.flatMap(({ locales }) => locales.map(({ image }) => image)),
    ...content.articles.map(({ thumbnail }) => `${thumbnail}?q=80&w=300`),
    ...Object.values(content.catalog.groups?.[3].thumbnail?.text ?? {}).map(String),
  ];
  // The URLs of the speech app's media are deeply nested, so search for them in the JSON text.
  const speech = JSON.stringify(content.speech, (_, value) =>
    typeof value === 'bigint' ? Number(value) : value,
  );
  const media = speech.match(/http:[^"]+/g) ?? [];
  expect(media.length).toBeGreaterThan(400);
  for (const { annotations } of content.speech.categories) {
    expect(Object.keys(sounds)).toContain(annotations.audio);
  }
  for (const url of new Set([...urls, ...media])) {
    expect(await statusOf(url.slice(baseUrl.length)), url).toBe(200);
  }
});

test('simulates failures of HTTP and gRPC calls', async () => {
  const { faults, httpAddress, rpcAddress } = fixture.backend;
  const register = () => postForm(`http://${httpAddress}/accounts/shadowRegister`, {});
  faults.set('/accounts/shadowRegister', { kind: 'fail', message: 'on strike', times: 1 });
  expect(await register()).toEqual({ error: 'on strike' });
  expect(await register()).toHaveProperty('access_token');

  const caller = createCaller(rpcAddress);
  const callDiscovery = () => caller.call(services['apipb.Discovery'].get, {});
  faults.set('apipb.Discovery/Get', { kind: 'fail', status: status.INTERNAL });
  await expect(callDiscovery()).rejects.toMatchObject({ code: status.INTERNAL });
  faults.set('apipb.Discovery/Get', { kind: 'delay', delay: 300 });
  const startedAt = performance.now();
  await callDiscovery();
  expect(performance.now() - startedAt).toBeGreaterThan(290);
  caller.close();
});
