import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { build } from 'vite';
import { createHost } from '../../shell/host/index.ts';
import { mockDevice } from '../../shell/testing/device.ts';
import { common } from '../../shell/vite/common.ts';

/** Bundles `records.ts`, and passes its exports to `work`. They run on a new pretend phone. */
export async function withApp<T>(
  work: (app: typeof import('./records.ts')) => Promise<T>,
): Promise<T> {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const host = createHost({ dataDir, device: 'bench' });
  globalThis.$kavuni = host;
  mockDevice();
  try {
    await build({
      ...common,
      configFile: false,
      logLevel: 'error',
      ssr: { noExternal: true, target: 'node', resolve: { mainFields: common.resolve.mainFields } },
      build: {
        outDir: dataDir,
        ssr: fileURLToPath(new URL('./records.ts', import.meta.url)),
      },
    });
    return await work(await import(pathToFileURL(join(dataDir, 'records.js')).href));
  } finally {
    globalThis.$kavuni = undefined;
    host.close();
    rmSync(dataDir, { recursive: true });
  }
}
