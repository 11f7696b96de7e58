import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('../..', import.meta.url));
const output = join(root, 'build', 'pages');
const stamp = join(output, 'app.html');

function newest(folder: string): number {
  let time = 0;
  for (const entry of readdirSync(folder, { withFileTypes: true })) {
    const path = join(folder, entry.name);
    const changed = entry.isDirectory() ? newest(path) : statSync(path).mtimeMs;
    if (changed > time) time = changed;
  }
  return time;
}

function isStale() {
  if (!existsSync(stamp)) return true;
  const sources = ['src', 'shell'].map((folder) => newest(join(root, folder)));
  const packages = statSync(join(root, 'package-lock.json')).mtimeMs;
  return Math.max(...sources, packages) > statSync(stamp).mtimeMs;
}

/** Whoever asks: a run of tests must not leave its pages to people and to later runs. */
async function buildPages(): Promise<void> {
  // Loading the builder takes a second, which most starts can do without.
  const { build } = await import('vite');
  // Under the name "test" packages leave out their animations.
  const { NODE_ENV } = process.env;
  process.env.NODE_ENV = 'production';
  try {
    await build({ configFile: join(root, 'shell/vite/vite.config.ts'), logLevel: 'warn' });
  } finally {
    if (NODE_ENV === undefined) delete process.env.NODE_ENV;
    else process.env.NODE_ENV = NODE_ENV;
  }
}

let running: Promise<void> | undefined;

/** Builds the pages again when a source is newer, so that reloading shows the latest code. */
export function upToDate(): Promise<void> {
  running ??= (isStale() ? buildPages() : Promise.resolve()).finally(() => {
    running = undefined;
  });
  return running;
}

export const readPage = (name: string) => readFileSync(join(output, `${name}.html`), 'utf8');
export const assetsFolder = join(output, 'assets');
