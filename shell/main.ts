import { parseArgs } from 'node:util';
import { startShell } from './start.ts';

function readSettings() {
  const { values } = parseArgs({
    options: { port: { type: 'string' }, data: { type: 'string' } },
  });
  const wanted = values.port ?? process.env.PORT ?? 8474;
  const port = Number(wanted);
  if (wanted === '' || !Number.isInteger(port) || port < 0 || port > 65535)
    throw new Error(`"${wanted}" is no port. Choose a number up to 65535.`);
  return { port, dataDir: values.data ?? 'data' };
}

function explain({ code, message, port }: NodeJS.ErrnoException & { port?: number }) {
  return code === 'EADDRINUSE' && port
    ? `Port ${port} is taken. Stop the program that uses it, or choose another: npm start -- --port ${port + 1}`
    : `The app did not start: ${message}\nAnother port or folder for its data: npm start -- --port NUMBER --data FOLDER`;
}

try {
  const shell = await startShell(readSettings());
  console.log(`\nKavuni is running. Open ${shell.address}\n`);
  const stop = () => shell.stop().then(() => process.exit(0));
  process.on('SIGINT', stop);
  process.on('SIGTERM', stop);
} catch (error) {
  console.error(explain(error as Error));
  process.exit(1);
}
