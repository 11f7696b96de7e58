import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/**
 * Ends the program with one clear sentence.
 * @param {string} message
 * @returns {never}
 */
export function fail(message) {
  console.error(message);
  process.exit(1);
}

/** Runs a command in the project's folder; its output is shown only when it fails or is wanted. */
export function run(command, args, { show = false, env = {} } = {}) {
  const result = spawnSync(command, args, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: show ? 'inherit' : 'pipe',
    encoding: 'utf8',
    maxBuffer: 64 << 20,
  });
  const output = show ? '' : `${result.stdout ?? ''}${result.stderr ?? ''}`;
  return { ok: result.status === 0, output: result.error ? String(result.error) : output };
}

export const isRootOnDebian = () =>
  process.getuid?.() === 0 && existsSync('/usr/bin/apt-get') && existsSync('/etc/debian_version');

export function installDebian(...packages) {
  const env = { DEBIAN_FRONTEND: 'noninteractive' };
  run('apt-get', ['update'], { env });
  return run('apt-get', ['install', '-y', '--no-install-recommends', ...packages], { env });
}

function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19))
    fail(`This project needs Node 20.19 or newer; this is ${process.versions.node}.`);
}

function installPackages() {
  const stamp = `${root}node_modules/.installed`;
  const wanted = createHash('sha1')
    .update(readFileSync(`${root}package-lock.json`))
    .update(process.versions.modules)
    .digest('hex');
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) return;
  console.log('Installing packages (the first time this takes two or three minutes) ...');
  // What is there already is brought up to date; only a fresh checkout installs everything.
  const command = existsSync(`${root}node_modules/.installed`) ? 'install' : 'ci';
  const install = () => run('npm', [command, '--no-audit', '--no-fund', '--loglevel=error']);
  let result = install();
  // The database package is compiled where no ready-made binary can be had.
  if (!result.ok && /gyp/.test(result.output) && isRootOnDebian()) {
    installDebian('python3', 'make', 'g++');
    result = install();
  }
  if (!result.ok) fail(`${result.output}\nThe packages could not be installed; see above.`);
  writeFileSync(stamp, wanted);
}

/** Brings a checkout to where everything can run. */
export function prepare() {
  checkNode();
  installPackages();
  const generated = run('npm', ['run', '--silent', 'generate']);
  if (!generated.ok) fail(`${generated.output}\nThe messages could not be generated; see above.`);
}
