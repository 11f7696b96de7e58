import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Zippable } from 'fflate';
import { GameManifest, type GameRelease } from '#messages/generated/apipb/game.ts';

const sources = fileURLToPath(new URL('../games', import.meta.url));
const seed = fileURLToPath(new URL('./seed', import.meta.url));

const page = (hasStyle: boolean) => `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no" />
    ${hasStyle ? '<link rel="stylesheet" href="game.css" />' : ''}
  </head>
  <body>
    <script src="game.js"></script>
  </body>
</html>
`;

function filesIn(folder: string): string[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));
}

const newest = (files: string[]) => Math.max(0, ...files.map((file) => statSync(file).mtimeMs));

/** The pictures that the manifest names, as the app asks for them by their place in the package. */
function picturesOf({ metadata, options }: GameManifest): Set<string> {
  const named = [
    ...metadata.flatMap(({ icon, logo, images }) => [icon, logo, ...images]),
    ...Object.values(options).map(({ image }) => image),
  ];
  return new Set(named.filter(Boolean));
}

const entryOf = (name: string) =>
  existsSync(join(sources, name, 'game.ts'))
    ? `import game from './${name}/game.ts';
      import { run } from './engine/index.ts';
      run(game);`
    : `import './placeholder.ts';`;

async function bundle(name: string): Promise<Zippable> {
  // Only the first download needs the bundler.
  const { build } = await import('esbuild');
  const { outputFiles } = await build({
    stdin: { contents: entryOf(name), resolveDir: sources },
    bundle: true,
    minify: true,
    write: false,
    format: 'iife',
    target: 'es2022',
    charset: 'utf8',
    outfile: 'game.js',
    legalComments: 'none',
    logLevel: 'silent',
  });
  return Object.fromEntries(
    outputFiles.map(({ path, contents }) => [
      path.endsWith('.css') ? 'game.css' : 'game.js',
      contents,
    ]),
  );
}

export type GamePackages = ReturnType<typeof createGamePackages>;

/** Where the files of a game come from, and the packages that are made of them. */
export function createGamePackages(releases: () => readonly GameRelease[]) {
  const built = new Map<string, { stamp: number; zip: Promise<Uint8Array> }>();

  const find = (id: string, version: string) =>
    releases().find((game) => game.gameId === id && game.version === version)?.gameManifest;

  async function pack(manifest: GameManifest): Promise<Uint8Array> {
    const { zipSync } = await import('fflate');
    const name = manifest.uniqueName;
    const files = await bundle(name);
    const root = join(sources, name);
    for (const file of filesIn(join(root, 'assets')))
      files[file.slice(root.length + 1)] = readFileSync(file);
    for (const picture of picturesOf(manifest))
      files[picture] ??= readFileSync(join(seed, picture));
    files['index.html'] = Buffer.from(page('game.css' in files));
    files['kavuni.json'] = Buffer.from(JSON.stringify(GameManifest.toJSON(manifest)));
    return zipSync(files, { level: 6 });
  }

  return {
    /** The folder of the pictures and sounds that only this game has. */
    assetsOf(id: string, version: string): string | undefined {
      const manifest = find(id, version);
      return manifest && join(sources, manifest.uniqueName, 'assets');
    },

    /** Built anew when a source is newer. */
    zip(id: string, version: string): Promise<Uint8Array> | undefined {
      const manifest = find(id, version);
      if (!manifest) return undefined;
      const name = manifest.uniqueName;
      const stamp = newest([...filesIn(join(sources, 'engine')), ...filesIn(join(sources, name))]);
      let held = built.get(name);
      if (held?.stamp !== stamp) {
        held = { stamp, zip: pack(manifest) };
        built.set(name, held);
        held.zip.catch(() => built.delete(name));
      }
      return held.zip;
    },
  };
}
