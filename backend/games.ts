import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Zippable } from 'fflate';
import { GameManifest, type GameRelease } from '#messages/generated/apipb/game.ts';

const gamesDir = fileURLToPath(new URL('../games', import.meta.url));
const seedDir = fileURLToPath(new URL('./seed', import.meta.url));

const INDEX_PAGE = `<!doctype html>
<html lang="en">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no" />
  </head>
  <body>
    <script src="game.js"></script>
  </body>
</html>
`;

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
  import { run } from './engine/play.ts';
  run(game);`;

async function bundleGame(name: string) {
  // Load the bundler only when a package has to be built.
  const { build } = await import('esbuild');
  const { outputFiles, metafile } = await build({
    stdin: { contents: createEntryPoint(name), resolveDir: gamesDir },
    absWorkingDir: gamesDir,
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
  const inputs = Object.keys(metafile.inputs).filter((path) => path !== '<stdin>');
  return { script: outputFiles[0].contents, inputs: inputs.map((path) => join(gamesDir, path)) };
}

interface GamePackage {
  zip: Uint8Array;
  /** Paths of the game's code. */
  inputs: string[];
  /** Modification times of `inputs` after the build. */
  times: string;
}

export type GamePackages = ReturnType<typeof createGamePackages>;

export function createGamePackages(releases: () => readonly GameRelease[]) {
  const packages = new Map<string, Promise<GamePackage>>();

  async function buildPackage(manifest: GameManifest): Promise<GamePackage> {
    const { zipSync } = await import('fflate');
    const { script, inputs } = await bundleGame(manifest.uniqueName);
    const files: Zippable = {
      'game.js': script,
      'index.html': Buffer.from(INDEX_PAGE),
      'kavuni.json': Buffer.from(JSON.stringify(GameManifest.toJSON(manifest))),
    };
    for (const imagePath of imagePathsOf(manifest))
      files[imagePath] = readFileSync(join(seedDir, imagePath));
    return { zip: zipSync(files, { level: 6 }), inputs, times: modifiedTimes(inputs) };
  }

  return {
    /**
     * Returns the cached package if the game's code is unchanged, and builds it otherwise.
     * `undefined` if there is no such game or version.
     */
    async zip(id: string, version: string): Promise<Uint8Array | undefined> {
      const manifest = releases().find(
        (game) => game.gameId === id && game.version === version,
      )?.gameManifest;
      if (!manifest) return undefined;
      const cachedPackage = await packages.get(id)?.catch(() => undefined);
      if (cachedPackage && modifiedTimes(cachedPackage.inputs) === cachedPackage.times)
        return cachedPackage.zip;
      const newPackage = buildPackage(manifest);
      packages.set(id, newPackage);
      return (await newPackage).zip;
    },
  };
}
