import util from 'node:util';

export const HELP = `npm start -- [--port NUMBER] [--data FOLDER]

  --port NUMBER   port of the page (default: 8474)
  --data FOLDER   where the pretend phones and the services store their data (default: data)`;

/** Reads the options of `npm start`. Throws if one is invalid, with a message for the user. */
export function readOptions() {
  const { values } = util.parseArgs({
    options: {
      port: { type: 'string' },
      data: { type: 'string' },
      help: { type: 'boolean', short: 'h' },
    },
  });
  const portText = values.port ?? process.env.PORT ?? 8474;
  const port = Number(portText);
  if (portText === '' || !Number.isInteger(port) || port < 0 || port > 65535)
    throw new Error(`"${portText}" is not a port. Choose a number up to 65535.`);
  return { port, dataDir: values.data ?? 'data', wantsHelp: values.help ?? false };
}
