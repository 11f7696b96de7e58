import { readdirSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { expect, test } from 'vitest';

const read = (path: string) => readFileSync(`src/${path}`, 'utf8');

test('whatever keeps something for the services is loaded by the start', () => {
  const keepers = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    (path) =>
      /^(?!messages|common).*(?<!\.test)\.tsx?$/.test(path) &&
      // Editors leave hidden ones.
      !basename(path).startsWith('.') &&
      /\bregisterSender\(/.test(read(path)),
  );
  const listed = [...read('root/waiting.ts').matchAll(/'#(.+?)'/g)].map(([, path]) => path);
  expect(listed.sort()).toEqual(keepers.sort());
});
