import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll } from 'vitest';
import { createHost, type DeviceHost } from '../host/index.ts';

/** Installs a real `$kavuni` for the tests of one file, with its data in a new folder. */
export function installTestHost(): DeviceHost {
  const dataDir = mkdtempSync(join(tmpdir(), 'device-'));
  const host = createHost({ dataDir, device: 'test' });
  globalThis.$kavuni = host;
  afterAll(() => {
    host.close();
    globalThis.$kavuni = undefined;
    rmSync(dataDir, { recursive: true, force: true });
  });
  return host;
}
