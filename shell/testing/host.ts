import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll } from 'vitest';
import { createHost, type DeviceHost } from '../host/index.ts';

/** Gives the test file a device of its own: a real `$kavuni` over an empty folder. */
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
