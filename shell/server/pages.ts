import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('../..', import.meta.url));
const outputFolder = join(root, 'build', 'pages');
/** A hash of the sources' modification times at the last build. Missing until the build is complete. */
const stampFile = join(outputFolder, 'stamp');

const sourcePaths = [
  'src',
  'shell',
  'backend',
  'assets-src/pictures',
  'index.js',
  'package-lock.json',
].map((path) => join(root, path));

/** Such as ".page.ts.swp", "#page.ts#" and "page.ts~". */
const isEditorFile = (name: string) => /^[.#]|~$/.test(name);

/** Lists each file below the path with its modification time, as text to compare with an earlier one. */
export function modificationTimes(path: string): string {
  // An editor may have deleted the file since its folder was read.
  const entry = statSync(path, { throwIfNoEntry: false });
  if (!entry?.isDirectory()) return entry ? `${path} ${entry.mtimeMs}\n` : '';
  const names = readdirSync(path).filter((name) => !isEditorFile(name));
  return names.map((name) => modificationTimes(join(path, name))).join('');
}

const hashSources = () =>
  createHash('sha1').update(sourcePaths.map(modificationTimes).join('')).digest('hex');

const isStale = () => !existsSync(stampFile) || readFileSync(stampFile, 'utf8') !== hashSources();

/** Builds for production in tests too, since developers and later test runs use the same pages. */
async function buildPages(): Promise<void> {
  rmSync(stampFile, { force: true });
  // Hash the sources first: the build may miss files that are saved while it runs.
  const sourcesHash = hashSources();
  // Loading Vite takes a second, and most starts need no build.
  const { build } = await import('vite');
  // If `NODE_ENV` is "test", react-native-web leaves out its animations.
  const { NODE_ENV } = process.env;
  process.env.NODE_ENV = 'production';
  try {
    await build({ configFile: join(root, 'shell/vite/vite.config.ts'), logLevel: 'warn' });
  } finally {
    if (NODE_ENV === undefined) delete process.env.NODE_ENV;
    else process.env.NODE_ENV = NODE_ENV;
  }
  writeFileSync(stampFile, sourcesHash);
}

let currentBuild: Promise<void> | undefined;

/** Builds the pages if a source has changed, so that a reload shows the latest code. */
export async function updatePages(): Promise<void> {
  while (currentBuild || isStale()) {
    currentBuild ??= buildPages().finally(() => {
      currentBuild = undefined;
    });
    await currentBuild;
  }
}

export const readPage = (name: string) => readFileSync(join(outputFolder, `${name}.html`), 'utf8');
export const assetsFolder = join(outputFolder, 'assets');
