import { existsSync, readdirSync, readFileSync, statSync, utimesSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('../..', import.meta.url));
const output = join(root, 'build', 'pages');
const stamp = join(output, 'app.html');

/** What the pages are made of. */
const sources = [
  'src',
  'shell',
  'backend',
  'assets-src/pictures',
  'index.js',
  'package-lock.json',
].map((path) => join(root, path));

/** When a file or anything in a folder was changed last, but for what editors and systems hide there. */
export function changedAt(path: string): number {
  // An editor may have taken it away by now.
  const entry = statSync(path, { throwIfNoEntry: false });
  if (!entry?.isDirectory()) return entry?.mtimeMs ?? 0;
  const names = readdirSync(path).filter((name) => !name.startsWith('.'));
  return Math.max(0, ...names.map((name) => changedAt(join(path, name))));
}

const newest = () => Math.max(...sources.map(changedAt));

const isStale = () => !existsSync(stamp) || newest() > statSync(stamp).mtimeMs;

/** Whoever asks: a run of tests must not leave its pages to people and to later runs. */
async function buildPages(): Promise<void> {
  // What is saved from now on may not get in.
  const made = (Math.floor(newest()) + 1) / 1000;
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
  utimesSync(stamp, made, made);
}

let running: Promise<void> | undefined;

/** Builds the pages again when a source is newer, so that reloading shows the latest code. */
export async function upToDate(): Promise<void> {
  while (running || isStale()) {
    running ??= buildPages().finally(() => {
      running = undefined;
    });
    await running;
  }
}

export const readPage = (name: string) => readFileSync(join(output, `${name}.html`), 'utf8');
export const assetsFolder = join(output, 'assets');
