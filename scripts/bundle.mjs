import { cpSync, existsSync, mkdirSync, readFileSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { writeLicences } from './licences.mjs';
import { fail, prepare, root, run } from './prepare.mjs';

const HERMES = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' };

const size = (path) => `${(statSync(path).size / 2 ** 20).toFixed(2)} MB`;

/** Makes the script that a phone's native shell loads, as text and as Hermes bytecode; tells both sizes. */
export function bundle(platform) {
  const folder = `${root}build/${platform}`;
  const script = `${folder}/index.bundle`;
  mkdirSync(folder, { recursive: true });
  const made = run('npx', [
    'react-native',
    'bundle',
    `--platform=${platform}`,
    '--dev=false',
    '--entry-file=index.js',
    `--bundle-output=${script}`,
    `--assets-dest=${folder}`,
    `--sourcemap-output=${script}.map`,
  ]);
  if (!made.ok) fail(`${made.output}\nThe ${platform} bundle could not be made; see above.`);
  const packaged = `${root}src/assets/packaged`;
  if (existsSync(packaged)) cpSync(packaged, `${folder}/packaged`, { recursive: true });
  const hermes = `${root}node_modules/hermes-compiler/hermesc/${HERMES[process.platform]}/hermesc`;
  const compiled = run(hermes, ['-O', '-w', '-emit-binary', `-out=${script}.hbc`, script]);
  if (!compiled.ok) fail(`${compiled.output}\nHermes refused the ${platform} bundle; see above.`);
  const { sources } = JSON.parse(readFileSync(`${script}.map`, 'utf8'));
  return { script: size(script), bytecode: size(`${script}.hbc`), sources };
}

export function bundleBoth() {
  const bundled = [];
  for (const platform of ['android', 'ios']) {
    const { script, bytecode, sources } = bundle(platform);
    console.log(`${platform}: script ${script}, bytecode ${bytecode}`);
    bundled.push(...sources);
  }
  writeLicences(bundled);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  prepare();
  bundleBoth();
}
