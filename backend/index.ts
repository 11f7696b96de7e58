import { randomBytes } from 'node:crypto';
import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { AccountsApi, type Mail } from './accounts/api.ts';
import { Tokens } from './accounts/tokens.ts';
import { type Db, openDatabase, readSetting, writeSetting } from './database.ts';
import { Faults } from './faults.ts';
import { createHttpHandler } from './http.ts';

const host = '127.0.0.1';

export interface BackendOptions {
  /** Holds everything the backend remembers; one running backend to a folder. */
  dataDir: string;
  /** Of the HTTP side. Without one the port of the last run is taken again if it is free. */
  port?: number;
  accessTokenSeconds?: number;
  /** Opens the control endpoint. */
  controlSecret?: string;
}

export interface Backend {
  rpcAddress: string;
  httpAddress: string;
  controlSecret: string;
  faults: Faults;
  /** What the accounts service would have mailed, oldest first. */
  mails: Mail[];
  stop(): Promise<void>;
}

function listen(server: Server, port: number) {
  return new Promise<number>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, () => {
      server.off('error', reject);
      resolve((server.address() as AddressInfo).port);
    });
  });
}

/** Sessions name their issuer by address, so a port that changed would sign everybody out. */
async function listenAsBefore(server: Server, db: Db, wanted: number) {
  if (wanted) return listen(server, wanted);
  const last = Number(readSetting(db, 'http-port') ?? 0);
  const port = await listen(server, last).catch(() => listen(server, 0));
  writeSetting(db, 'http-port', String(port));
  return port;
}

export async function startBackend({
  dataDir,
  port = 0,
  accessTokenSeconds = 3600,
  controlSecret = randomBytes(24).toString('base64url'),
}: BackendOptions): Promise<Backend> {
  const db = openDatabase(dataDir);
  const faults = new Faults();
  let httpAddress = '';
  const tokens = new Tokens(db, () => `http://${httpAddress}`, accessTokenSeconds);
  const api = new AccountsApi(db, tokens, () => `http://${httpAddress}`);

  const handler: RequestListener = createHttpHandler({
    api,
    tokens,
    faults,
    controlSecret,
    folders: { pictures: fileURLToPath(new URL('./seed/pictures', import.meta.url)) },
  });
  const http = createServer(handler);
  httpAddress = `${host}:${await listenAsBefore(http, db, port)}`;

  return {
    rpcAddress: '',
    httpAddress,
    controlSecret,
    faults,
    mails: api.mails,
    async stop() {
      faults.stop();
      const closed = new Promise((resolve) => http.close(resolve));
      http.closeAllConnections();
      await closed;
      db.close();
    },
  };
}
