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
  // Ctrl-C reaches the command too: what it tidies up must not meet the next start.
  const wait = () => {};
  process.on('SIGINT', wait);
  const result = spawnSync(command, args, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: show ? 'inherit' : 'pipe',
    encoding: 'utf8',
    maxBuffer: 64 << 20,
  });
  process.off('SIGINT', wait);
  if (result.signal === 'SIGINT' || result.status === 130) process.exit(130);
  const output = show ? '' : `${result.stdout ?? ''}${result.stderr ?? ''}`;
  return { ok: result.status === 0, output: result.error ? String(result.error) : output };
}

export const isRootOnDebian = () =>
  process.getuid?.() === 0 && existsSync('/usr/bin/apt-get') && existsSync('/etc/debian_version');

export function installDebian(...packages) {
  console.log(`Installing ${packages.join(', ')} ...`);
  const env = { DEBIAN_FRONTEND: 'noninteractive' };
  run('apt-get', ['update'], { env });
  return run('apt-get', ['install', '-y', '--no-install-recommends', ...packages], { env });
}

/** Ends where the project can't run, before anything is installed. */
export function checkSystem() {
  if (process.platform === 'win32')
    fail('On Windows this project runs in WSL: open a Linux terminal there and start it again.');
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19))
    fail(`This project needs Node 20.19 or newer; this is ${process.versions.node}.`);
}

const databaseLoads = () =>
  run(process.execPath, ['-e', "new (require('better-sqlite3'))(':memory:')"]).ok;

/** The database package is compiled where no ready-made binary can be had. */
function buildDatabase() {
  const build = () => run('npm', ['rebuild', 'better-sqlite3'], { env: { JOBS: 'max' } });
  const missing = () => ['python3', 'make', 'g++'].filter((tool) => !run(tool, ['--version']).ok);
  let built = build();
  if (!built.ok && missing().length && isRootOnDebian()) {
    installDebian(...missing());
    built = build();
  }
  if (built.ok) return;
  const tools = missing().join(', ');
  if (tools) fail(`The database has to be compiled here. Install ${tools}, then try again.`);
  fail(`${built.output}\nThe database could not be compiled; see above.`);
}

const stamp = `${root}node_modules/.installed`;
const wantedPackages = () =>
  createHash('sha1')
    .update(readFileSync(`${root}package-lock.json`))
    .update(process.versions.modules)
    .digest('hex');

function installPackages() {
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wantedPackages()) return;
  const isUpdate = existsSync(stamp);
  console.log(
    isUpdate
      ? 'Updating packages ...'
      : 'Installing packages (the first time this takes two or three minutes) ...',
  );
  const command = isUpdate ? ['install', '--no-save'] : ['ci'];
  const options = ['--include=dev', '--ignore-scripts', '--no-audit', '--no-fund'];
  const installed = run('npm', [...command, ...options, '--loglevel=error']);
  if (!installed.ok) fail(`${installed.output}\nThe packages could not be installed; see above.`);
  finishInstall();
}

/** What packages need once npm has put them there; none is installed again after it. */
export function finishInstall() {
  if (!databaseLoads()) buildDatabase();
  writeFileSync(stamp, wantedPackages());
}

/** Brings a checkout to where everything can run. */
export function prepare() {
  checkSystem();
  installPackages();
  generateMessages();
}

export function generateMessages() {
  const generated = run(process.execPath, ['scripts/messages.mjs']);
  if (!generated.ok) fail(`${generated.output}\nThe messages could not be generated; see above.`);
}
