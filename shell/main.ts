import { readOptions } from '../scripts/options.mjs';
import { startShell } from './start.ts';

function describeError({ code, message, port }: NodeJS.ErrnoException & { port?: number }) {
  return code === 'EADDRINUSE' && port
    ? `Port ${port} is taken. Stop the program that uses it, or choose another: npm start -- --port ${port + 1}`
    : `The app did not start: ${message}\nAnother port or folder for its data: npm start -- --port NUMBER --data FOLDER`;
}

try {
  const shell = await startShell(readOptions());
  console.log(`\nKavuni is running. Open ${shell.url}\n`);
  const stop = () => shell.stop().then(() => process.exit(0));
  process.on('SIGINT', stop);
  process.on('SIGTERM', stop);
} catch (error) {
  console.error(describeError(error as Error));
  process.exit(1);
}
