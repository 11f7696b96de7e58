import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('../..', import.meta.url));
const output = join(root, 'build', 'pages');
/** Tells of which sources the pages were made, once they are whole. */
const stamp = join(output, 'stamp');

/** What the pages are made of. */
const sources = [
  'src',
  'shell',
  'backend',
  'assets-src/pictures',
  'index.js',
  'package-lock.json',
].map((path) => join(root, path));

/** As ".page.ts.swp", "#page.ts#" and "page.ts~". */
const isLeftByEditor = (name: string) => /^[.#]|~$/.test(name);

/** Each file with the time of its last change, which may lie in the future: clocks differ. */
export function stateOf(path: string): string {
  // An editor may have taken it away by now.
  const entry = statSync(path, { throwIfNoEntry: false });
  if (!entry?.isDirectory()) return entry ? `${path} ${entry.mtimeMs}\n` : '';
  const names = readdirSync(path).filter((name) => !isLeftByEditor(name));
  return names.map((name) => stateOf(join(path, name))).join('');
}

const state = () => createHash('sha1').update(sources.map(stateOf).join('')).digest('hex');

const isStale = () => !existsSync(stamp) || readFileSync(stamp, 'utf8') !== state();

/** Whoever asks: a run of tests must not leave its pages to people and to later runs. */
async function buildPages(): Promise<void> {
  rmSync(stamp, { force: true });
  // What is saved from now on may not get in.
  const made = state();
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
  writeFileSync(stamp, made);
}

let running: Promise<void> | undefined;

/** Builds the pages again when a source has changed, so that reloading shows the latest code. */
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
