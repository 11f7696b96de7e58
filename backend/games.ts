import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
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

/** When each was changed, if it is still there. */
const timesOf = (files: string[]) =>
  files.map((file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs).join();

/** The pictures that the manifest names, as the app asks for them by their place in the package. */
function picturesOf({ metadata, options }: GameManifest): Set<string> {
  const named = [
    ...metadata.flatMap(({ icon, logo, images }) => [icon, logo, ...images]),
    ...Object.values(options).map(({ image }) => image),
  ];
  return new Set(named.filter(Boolean));
}

const entryOf = (name: string) =>
  `import game from './${name}/game.ts';
  import { run } from './engine/index.ts';
  run(game);`;

async function bundle(name: string) {
  // Only the first download needs the bundler.
  const { build } = await import('esbuild');
  const { outputFiles, metafile } = await build({
    stdin: { contents: entryOf(name), resolveDir: sources },
    absWorkingDir: sources,
    outfile: 'game.js',
    bundle: true,
    minify: true,
    write: false,
    metafile: true,
    format: 'iife',
    target: 'es2022',
    charset: 'utf8',
    legalComments: 'none',
    logLevel: 'silent',
  });
  const files: Zippable = {};
  for (const { path, contents } of outputFiles) files[basename(path)] = contents;
  const inputs = Object.keys(metafile.inputs).filter((path) => path !== '<stdin>');
  return { files, inputs: inputs.map((path) => join(sources, path)) };
}

interface Built {
  zip: Uint8Array;
  /** What it was made of, and when each of that had been changed. */
  inputs: string[];
  times: string;
}

export type GamePackages = ReturnType<typeof createGamePackages>;

/** Where the files of a game come from, and the packages that are made of them. */
export function createGamePackages(releases: () => readonly GameRelease[]) {
  const built = new Map<string, Promise<Built>>();

  const find = (id: string, version: string) =>
    releases().find((game) => game.gameId === id && game.version === version)?.gameManifest;

  async function pack(manifest: GameManifest): Promise<Built> {
    const { zipSync } = await import('fflate');
    const name = manifest.uniqueName;
    const { files, inputs } = await bundle(name);
    const assets = join(sources, name, 'assets');
    for (const file of filesIn(assets)) {
      files[`assets/${relative(assets, file)}`] = readFileSync(file);
      inputs.push(file);
    }
    for (const picture of picturesOf(manifest))
      files[picture] ??= readFileSync(join(seed, picture));
    files['index.html'] = Buffer.from(page('game.css' in files));
    files['kavuni.json'] = Buffer.from(JSON.stringify(GameManifest.toJSON(manifest)));
    return { zip: zipSync(files, { level: 6 }), inputs, times: timesOf(inputs) };
  }

  return {
    /** The folder of the pictures and sounds that only this game has. */
    assetsOf(id: string, version: string): string | undefined {
      const manifest = find(id, version);
      return manifest && join(sources, manifest.uniqueName, 'assets');
    },

    /** Made anew when a source has changed. */
    async zip(id: string, version: string): Promise<Uint8Array | undefined> {
      const manifest = find(id, version);
      if (!manifest) return undefined;
      const held = await built.get(id)?.catch(() => undefined);
      if (held && timesOf(held.inputs) === held.times) return held.zip;
      const making = pack(manifest);
      built.set(id, making);
      return (await making).zip;
    },
  };
}
