import { cpSync, existsSync, mkdirSync, readFileSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { writeLicences } from './licences.mjs';
import { fail, prepare, root, run } from './prepare.mjs';

const HERMES = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' };

const formatSize = (path) => `${(statSync(path).size / 2 ** 20).toFixed(2)} MB`;

/**
 * Builds the script that the native shell of a phone loads, as text and as Hermes bytecode. Returns
 * the sizes of both and the paths of the bundled sources.
 */
export function bundle(platform) {
  const folder = `${root}build/${platform}`;
  const script = `${folder}/index.bundle`;
  mkdirSync(folder, { recursive: true });
  const built = run('npx', [
    'react-native',
    'bundle',
    `--platform=${platform}`,
    '--dev=false',
    '--entry-file=index.js',
    `--bundle-output=${script}`,
    `--assets-dest=${folder}`,
    `--sourcemap-output=${script}.map`,
  ]);
  if (!built.ok) fail(`${built.output}\nThe ${platform} bundle could not be built; see above.`);
  const packaged = `${root}src/assets/packaged`;
  if (existsSync(packaged)) cpSync(packaged, `${folder}/packaged`, { recursive: true });
  const hermes = `${root}node_modules/hermes-compiler/hermesc/${HERMES[process.platform]}/hermesc`;
  const compiled = run(hermes, ['-O', '-w', '-emit-binary', `-out=${script}.hbc`, script]);
  if (!compiled.ok)
    fail(`${compiled.output}\nHermes could not compile the ${platform} bundle; see above.`);
  const { sources } = JSON.parse(readFileSync(`${script}.map`, 'utf8'));
  return { script: formatSize(script), bytecode: formatSize(`${script}.hbc`), sources };
}

export function bundleBoth() {
  const allSources = [];
  for (const platform of ['android', 'ios']) {
    const { script, bytecode, sources } = bundle(platform);
    console.log(`${platform}: script ${script}, bytecode ${bytecode}`);
    allSources.push(...sources);
  }
  writeLicences(allSources);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  prepare();
  bundleBoth();
}
