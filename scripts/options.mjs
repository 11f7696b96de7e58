import util from 'node:util';

export const HELP = `npm start -- [--port NUMBER] [--data FOLDER]

  --port NUMBER   where the page is served (8474)
  --data FOLDER   where the pretend phones and the services keep their data (data)`;

/** What `npm start` was asked for. Fails with a clear sentence. */
export function readOptions() {
  const { values } = util.parseArgs({
    options: {
      port: { type: 'string' },
      data: { type: 'string' },
      help: { type: 'boolean', short: 'h' },
    },
  });
  const wanted = values.port ?? process.env.PORT ?? 8474;
  const port = Number(wanted);
  if (wanted === '' || !Number.isInteger(port) || port < 0 || port > 65535)
    throw new Error(`"${wanted}" is no port. Choose a number up to 65535.`);
  return { port, dataDir: values.data ?? 'data', wantsHelp: values.help ?? false };
}
