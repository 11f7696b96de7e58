import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { basename, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Zippable } from 'fflate';
import { GameManifest, type GameRelease } from '#messages/generated/apipb/game.ts';

const gamesDir = fileURLToPath(new URL('../games', import.meta.url));
const seedDir = fileURLToPath(new URL('./seed', import.meta.url));

const createIndexPage = (hasStyle: boolean) => `<!doctype html>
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

function listFiles(folder: string): string[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => join(entry.parentPath, entry.name));
}

/** The result differs if a file was changed or deleted. */
const modifiedTimes = (files: string[]) =>
  files.map((file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs).join();

/** The paths are relative to the package. */
function imagePathsOf({ metadata, options }: GameManifest): Set<string> {
  const paths = [
    ...metadata.flatMap(({ icon, logo, images }) => [icon, logo, ...images]),
    ...Object.values(options).map(({ image }) => image),
  ];
  return new Set(paths.filter(Boolean));
}

const createEntryPoint = (name: string) =>
  `import game from './${name}/game.ts';
  import { run } from './engine/index.ts';
  run(game);`;

async function bundleGame(name: string) {
  // Load the bundler only when a package has to be built.
  const { build } = await import('esbuild');
  const { outputFiles, metafile } = await build({
    stdin: { contents: createEntryPoint(name), resolveDir: gamesDir },
    absWorkingDir: gamesDir,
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
  return { files, inputs: inputs.map((path) => join(gamesDir, path)) };
}

interface GamePackage {
  zip: Uint8Array;
  /** Paths of the game's code and assets. */
  inputs: string[];
  /** Modification times of `inputs` after the build. */
  times: string;
}

export type GamePackages = ReturnType<typeof createGamePackages>;

export function createGamePackages(releases: () => readonly GameRelease[]) {
  const packages = new Map<string, Promise<GamePackage>>();

  const findManifest = (id: string, version: string) =>
    releases().find((game) => game.gameId === id && game.version === version)?.gameManifest;

  async function buildPackage(manifest: GameManifest): Promise<GamePackage> {
    const { zipSync } = await import('fflate');
    const name = manifest.uniqueName;
    const { files, inputs } = await bundleGame(name);
    const assets = join(gamesDir, name, 'assets');
    for (const file of listFiles(assets)) {
      files[`assets/${relative(assets, file)}`] = readFileSync(file);
      inputs.push(file);
    }
    for (const imagePath of imagePathsOf(manifest))
      files[imagePath] ??= readFileSync(join(seedDir, imagePath));
    files['index.html'] = Buffer.from(createIndexPage('game.css' in files));
    files['kavuni.json'] = Buffer.from(JSON.stringify(GameManifest.toJSON(manifest)));
    return { zip: zipSync(files, { level: 6 }), inputs, times: modifiedTimes(inputs) };
  }

  return {
    /** Returns the folder with the game's own images and sounds. */
    assetsOf(id: string, version: string): string | undefined {
      const manifest = findManifest(id, version);
      return manifest && join(gamesDir, manifest.uniqueName, 'assets');
    },

    /**
     * Returns the cached package if the game's code and assets are unchanged, and builds it
     * otherwise. `undefined` if there is no such game or version.
     */
    async zip(id: string, version: string): Promise<Uint8Array | undefined> {
      const manifest = findManifest(id, version);
      if (!manifest) return undefined;
      const cached = await packages.get(id)?.catch(() => undefined);
      if (cached && modifiedTimes(cached.inputs) === cached.times) return cached.zip;
      const newPackage = buildPackage(manifest);
      packages.set(id, newPackage);
      return (await newPackage).zip;
    },
  };
}
