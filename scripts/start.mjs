import { spawn } from 'node:child_process';
import { HELP, readOptions } from './options.mjs';
import { checkSystem, fail, prepare, root } from './prepare.mjs';

checkSystem();
try {
  if (readOptions().wantsHelp) {
    console.log(HELP);
    process.exit();
  }
} catch (error) {
  fail(`${error.message}\n\n${HELP}`);
}
prepare();
const shell = spawn(
  process.execPath,
  ['--import', 'tsx', 'shell/main.ts', ...process.argv.slice(2)],
  { cwd: root, stdio: 'inherit' },
);
// The terminal sends Ctrl-C to both processes. This one only waits until the shell has stopped.
for (const signal of ['SIGINT', 'SIGTERM'])
  process.on(signal, () => signal === 'SIGTERM' && shell.kill(signal));
shell.on('exit', (code) => process.exit(code ?? 0));
