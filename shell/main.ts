import { parseArgs } from 'node:util';
import { startShell } from './start.ts';

const { values } = parseArgs({
  options: { port: { type: 'string' }, data: { type: 'string' } },
});

const port = Number(values.port ?? process.env.PORT ?? 8474);
if (!Number.isInteger(port) || port < 0 || port > 65535) {
  console.error(`"${values.port ?? process.env.PORT}" is no port. Choose a number up to 65535.`);
  process.exit(1);
}

try {
  const shell = await startShell({ port, dataDir: values.data ?? 'data' });
  console.log(`\nKavuni is running. Open ${shell.address}\n`);
  const stop = () => shell.stop().then(() => process.exit(0));
  process.on('SIGINT', stop);
  process.on('SIGTERM', stop);
} catch (error) {
  const { code, message } = error as NodeJS.ErrnoException;
  console.error(
    code === 'EADDRINUSE'
      ? `Port ${port} is taken. Stop the program that uses it, or choose another: npm start -- --port ${port + 1}`
      : `The app did not start: ${message}`,
  );
  process.exit(1);
}
