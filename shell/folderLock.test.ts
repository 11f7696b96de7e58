import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { lockFolder } from './folderLock.ts';

test('does not lock a folder again until it is unlocked', () => {
  const folder = mkdtempSync(join(tmpdir(), 'lock-'));
  const unlock = lockFolder(folder);
  expect(() => lockFolder(folder)).toThrow('running already');
  unlock();
  lockFolder(folder)();
  rmSync(folder, { recursive: true });
});
