import { readdirSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { expect, test } from 'vitest';

const readSource = (path: string) => readFileSync(`src/${path}`, 'utf8');

test('imports every module that registers a sender for unsent data', () => {
  const senderModules = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
    (path) =>
      /^(?!messages|common).*(?<!\.test)\.tsx?$/.test(path) &&
      // Skip hidden files, which editors may create.
      !basename(path).startsWith('.') &&
      /\bregisterSender\(/.test(readSource(path)),
  );
  const importedModules = [...readSource('root/senders.ts').matchAll(/'#(.+?)'/g)].map(
    ([, path]) => path,
  );
  expect(importedModules.sort()).toEqual(senderModules.sort());
});
