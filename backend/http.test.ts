import { request } from 'node:http';
import { status } from '@grpc/grpc-js';
import { expect, test } from 'vitest';
import { sounds } from '#assets/sounds/index.ts';
import { privacyPages } from '#i18n/addresses.ts';
import { services } from '#messages/generated/services.ts';
import { createContent } from './seed/content.ts';
import { createCaller, postForm, withBackend } from './testing.ts';

const held = withBackend({ controlSecret: 'open sesame' });

/** A bare request: `fetch` would tidy up the path. */
const statusOf = (path: string) =>
  new Promise<number | undefined>((resolve, reject) => {
    const [host, port] = held.backend.httpAddress.split(':');
    request({ host, port, path }, (response) => {
      response.resume();
      resolve(response.statusCode);
    })
      .on('error', reject)
      .end();
  });

test('files are served from their folders alone', async () => {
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

test('a player may ask for a part of a film', async () => {
  const address = `http://${held.backend.httpAddress}/exercises/ma-wide.mp4`;
  const whole = Buffer.from(await (await fetch(address)).arrayBuffer());
  const part = await fetch(address, { headers: { range: 'bytes=100-199' } });
  expect(part.status).toBe(206);
  expect(part.headers.get('content-range')).toBe(`bytes 100-199/${whole.length}`);
  expect(Buffer.from(await part.arrayBuffer())).toEqual(whole.subarray(100, 200));
  const beyond = await fetch(address, { headers: { range: `bytes=${whole.length}-` } });
  expect(beyond.status).toBe(200);
});

test('the pages that the app shows of the website are there', async () => {
  for (const address of [privacyPages.main, privacyPages.speech, privacyPages.turkish])
    expect(await statusOf(new URL(address).pathname), address).toBe(200);
});

test('every picture, film and sound that the content names is there', async () => {
  const root = `http://${held.backend.httpAddress}`;
  const content = createContent(root);
  const addresses = [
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
  // Stickers and films lie deep in their records.
  const speech = JSON.stringify(content.speech, (_, value) =>
    typeof value === 'bigint' ? Number(value) : value,
  );
  const media = speech.match(/http:[^"]+/g) ?? [];
  expect(media.length).toBeGreaterThan(400);
  for (const { annotations } of content.speech.categories) {
    expect(Object.keys(sounds)).toContain(annotations.audio);
  }
  for (const address of new Set([...addresses, ...media])) {
    expect(await statusOf(address.slice(root.length)), address).toBe(200);
  }
});

test('faults are ordered over HTTP by the holder of the secret', async () => {
  const { httpAddress, rpcAddress } = held.backend;
  const order = (call: string, fault: unknown, secret = 'open sesame') =>
    fetch(`http://${httpAddress}/control/faults?call=${call}`, {
      method: 'PUT',
      headers: { 'x-control-secret': secret },
      body: JSON.stringify(fault),
    }).then((response) => response.status);
  const register = () => postForm(`http://${httpAddress}/accounts/shadowRegister`, {});

  expect(await order('*', { kind: 'drop' }, 'guess')).toBe(403);
  expect(await order('*', { kind: 'explode' })).toBe(400);
  expect(await register()).toHaveProperty('access_token');

  await order('/accounts/shadowRegister', { kind: 'fail', message: 'on strike', times: 1 });
  expect(await register()).toEqual({ error: 'on strike' });
  expect(await register()).toHaveProperty('access_token');

  const caller = createCaller(rpcAddress);
  const discover = () => caller.call(services['apipb.Discovery'].get, {});
  await order('apipb.Discovery/Get', { kind: 'fail', status: status.INTERNAL });
  await expect(discover()).rejects.toMatchObject({ code: status.INTERNAL });
  await order('apipb.Discovery/Get', { kind: 'delay', delay: 300 });
  const started = performance.now();
  await discover();
  expect(performance.now() - started).toBeGreaterThan(290);
  caller.close();
});
