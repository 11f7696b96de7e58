import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

/**
 * @param {string} message
 * @returns {never}
 */
export function fail(message) {
  console.error(message);
  process.exit(1);
}

/** Runs a command in the project's folder. Returns its output, or prints it if `show` is set. */
export function run(command, args, { show = false, env = {} } = {}) {
  // Ctrl-C also reaches the command. Don't exit before the command has cleaned up, or its clean-up
  // could interfere with the next run.
  const ignoreSignal = () => {};
  process.on('SIGINT', ignoreSignal);
  const result = spawnSync(command, args, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: show ? 'inherit' : 'pipe',
    encoding: 'utf8',
    maxBuffer: 64 << 20,
  });
  process.off('SIGINT', ignoreSignal);
  if (result.signal === 'SIGINT' || result.status === 130) process.exit(130);
  const output = show ? '' : `${result.stdout ?? ''}${result.stderr ?? ''}`;
  return { ok: result.status === 0, output: result.error ? String(result.error) : output };
}

export const isRootOnDebian = () =>
  process.getuid?.() === 0 && existsSync('/usr/bin/apt-get') && existsSync('/etc/debian_version');

export function installDebianPackages(...packages) {
  console.log(`Installing ${packages.join(', ')} ...`);
  const env = { DEBIAN_FRONTEND: 'noninteractive' };
  run('apt-get', ['update'], { env });
  return run('apt-get', ['install', '-y', '--no-install-recommends', ...packages], { env });
}

/** Exits with an explanation if the project can't run on this system. */
export function checkSystem() {
  if (process.platform === 'win32')
    fail('On Windows this project runs in WSL: open a Linux terminal there and start it again.');
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19))
    fail(`This project needs Node 20.19 or newer; this is ${process.versions.node}.`);
}

const canLoadDatabase = () =>
  run(process.execPath, ['-e', "new (require('better-sqlite3'))(':memory:')"]).ok;

/** Downloads the binary of better-sqlite3, or compiles it if that fails. */
function buildDatabase() {
  const build = () => run('npm', ['rebuild', 'better-sqlite3'], { env: { JOBS: 'max' } });
  const findMissingTools = () =>
    ['python3', 'make', 'g++'].filter((tool) => !run(tool, ['--version']).ok);
  let result = build();
  if (!result.ok && findMissingTools().length && isRootOnDebian()) {
    installDebianPackages(...findMissingTools());
    result = build();
  }
  if (result.ok) return;
  const tools = findMissingTools().join(', ');
  if (tools) fail(`The database has to be compiled here. Install ${tools}, then try again.`);
  fail(`${result.output}\nThe database could not be compiled; see above.`);
}

const stampFile = `${root}node_modules/.installed`;
const hashPackages = () =>
  createHash('sha1')
    .update(readFileSync(`${root}package-lock.json`))
    .update(process.versions.modules)
    .digest('hex');

function installPackages() {
  if (existsSync(stampFile) && readFileSync(stampFile, 'utf8') === hashPackages()) return;
  const isUpdate = existsSync(stampFile);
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

/** Completes an installation by npm, and marks the packages as installed. */
export function finishInstall() {
  if (!canLoadDatabase()) buildDatabase();
  writeFileSync(stampFile, hashPackages());
}

/** Installs missing packages and generates the messages, so that every command can run. */
export function prepare() {
  checkSystem();
  installPackages();
  generateMessages();
}

export function generateMessages() {
  const generated = run(process.execPath, ['scripts/messages.mjs']);
  if (!generated.ok) fail(`${generated.output}\nThe messages could not be generated; see above.`);
}
