import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { resolve } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Ticket } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import { AccountsApi, type Mail } from './accounts/api.ts';
import { Tokens } from './accounts/tokens.ts';
import { type Db, openDatabase, readSetting, writeSetting } from './database.ts';
import { Faults } from './faults.ts';
import { createGamePackages } from './games.ts';
import { createHttpHandler } from './http.ts';
import { createRpcServer } from './rpc.ts';
import { createContent, type SeedContent } from './seed/content.ts';
import { addSampleFamily } from './seed/family.ts';
import { addSampleSpeechChildren } from './seed/speech/children.ts';
import { analyticsServices } from './services/analytics.ts';
import { apiService } from './services/api.ts';
import { boardServices } from './services/boards.ts';
import { Families } from './services/families.ts';
import { Files } from './services/files.ts';
import { goalServices } from './services/goals.ts';
import { learningPathServices } from './services/learningPath.ts';
import { libraryServices } from './services/library.ts';
import { listenerServices } from './services/listener.ts';
import { Plays } from './services/plays.ts';
import { search } from './services/search.ts';
import { speechService } from './services/speech.ts';
import { SpeechUsers } from './services/speechUsers.ts';
import { startupServices } from './services/startup.ts';
import { supportServices, ticketsIn } from './services/support.ts';

const host = '127.0.0.1';
const publicFolders = ['pictures', 'words', 'drawings', 'screens', 'exercises', 'stickers'];

export interface Backend {
  rpcAddress: string;
  httpAddress: string;
  faults: Faults;
  /** Mails that a real accounts service would have sent, oldest first. */
  mails: Mail[];
  /** Sample content. Tests can change it while the backend runs. */
  content: SeedContent;
  tickets(): Ticket[];
  stop(): Promise<void>;
}

function listenHttp(server: Server, port: number) {
  return new Promise<number>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, () => {
      server.off('error', reject);
      resolve((server.address() as AddressInfo).port);
    });
  });
}

/**
 * With another port than in the last run, access tokens would be refused, since they contain the
 * issuer's URL, and the app would start with outdated cached URLs.
 */
async function listenOnLastPort(db: Db, key: string, listen: (port: number) => Promise<number>) {
  const lastPort = Number(readSetting(db, key) ?? 0);
  const port = await listen(lastPort).catch(() => listen(0));
  writeSetting(db, key, String(port));
  return port;
}

/**
 * Increases the revision if the backend's address has changed. Phones then replace their cached
 * content, whose URLs contain the old address.
 */
function updateContentRevision(db: Db, address: string): number {
  const [lastAddress, lastRevision] = readSetting(db, 'content')?.split(' ') ?? [];
  if (lastAddress === address) return Number(lastRevision);
  const revision = Math.max(Math.floor(Date.now() / 1000), Number(lastRevision ?? 0) + 1);
  writeSetting(db, 'content', `${address} ${revision}`);
  return revision;
}

/**
 * `dataDir` is the folder of the database and uploaded files. Each running backend needs a folder of its own.
 */
export async function startBackend({ dataDir }: { dataDir: string }): Promise<Backend> {
  const db = openDatabase(dataDir);
  const faults = new Faults();
  let httpAddress = '';
  const tokens = new Tokens(db, () => `http://${httpAddress}`);
  const api = new AccountsApi(db, tokens, () => `http://${httpAddress}`);

  const uploadsDir = resolve(dataDir, 'kept');
  const seedDir = (folder: string) => fileURLToPath(new URL(`./seed/${folder}`, import.meta.url));
  const http = createServer(
    createHttpHandler({
      api,
      tokens,
      faults,
      search: (form) => search(content, form),
      folders: {
        ...Object.fromEntries(publicFolders.map((folder) => [folder, seedDir(folder)])),
        kept: uploadsDir,
      },
      games: createGamePackages(() => content.games),
    }),
  );
  // Never close idle connections: a request that arrives at the same moment would be lost.
  http.keepAliveTimeout = 0;
  httpAddress = `${host}:${await listenOnLastPort(db, 'http-port', (port) => listenHttp(http, port))}`;

  const addresses = { httpUrl: `http://${httpAddress}`, rpc: '' };
  const families = new Families(db, api.accounts);
  const plays = new Plays(db);
  const speechUsers = new SpeechUsers(db);
  const content = createContent(addresses.httpUrl, updateContentRevision(db, httpAddress));
  await addSampleFamily(db, api.accounts, families, plays, (account) =>
    addSampleSpeechChildren(account, speechUsers, content.speech),
  );
  const rpc = createRpcServer(
    {
      ...startupServices(addresses, content, families),
      ...libraryServices(content),
      ...learningPathServices(db, families),
      ...boardServices(db, families),
      ...goalServices(db, families, plays),
      ...analyticsServices(families, plays, speechUsers),
      ...listenerServices(families, plays, new Files(db, uploadsDir)),
      ...supportServices(db, addresses.httpUrl),
      'kavuni.v2.ApiService': apiService(families),
      'kavuni.speech.v1.Speech': speechService(content, speechUsers),
    },
    faults,
    (authorization) => {
      const bearer = tokens.readBearer(authorization);
      return bearer && api.accounts.byId(bearer.accountId);
    },
  );
  addresses.rpc = `${host}:${await listenOnLastPort(db, 'rpc-port', (port) => rpc.listen(host, port))}`;

  return {
    rpcAddress: addresses.rpc,
    httpAddress,
    faults,
    mails: api.mails,
    content,
    tickets: () => ticketsIn(db),
    async stop() {
      faults.stop();
      rpc.stop();
      const closed = new Promise((resolve) => http.close(resolve));
      http.closeAllConnections();
      await closed;
      db.close();
    },
  };
}
