import { randomBytes } from 'node:crypto';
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
  /** What it has to show; a change holds from the next call. */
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
 * Takes the port of the last run again if it is free. Sessions name their issuer by address, and
 * the app starts with the addresses that it remembers.
 */
async function listenAsBefore(db: Db, key: string, listen: (port: number) => Promise<number>) {
  const last = Number(readSetting(db, key) ?? 0);
  const port = await listen(last).catch(() => listen(0));
  writeSetting(db, key, String(port));
  return port;
}

/** Since when the content lies where it does: phones that were used before keep older addresses. */
function contentRevision(db: Db, address: string): number {
  const [known, since] = readSetting(db, 'content')?.split(' ') ?? [];
  if (known === address) return Number(since);
  const revision = Math.max(Math.floor(Date.now() / 1000), Number(since ?? 0) + 1);
  writeSetting(db, 'content', `${address} ${revision}`);
  return revision;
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

  const kept = resolve(dataDir, 'kept');
  const seed = (folder: string) => fileURLToPath(new URL(`./seed/${folder}`, import.meta.url));
  const http = createServer(
    createHttpHandler({
      api,
      tokens,
      faults,
      controlSecret,
      search: (form) => search(content, form),
      folders: {
        ...Object.fromEntries(publicFolders.map((folder) => [folder, seed(folder)])),
        kept,
      },
      games: createGamePackages(() => content.games),
    }),
  );
  // Ended here, an idle connection may take a request with it that is just on its way.
  http.keepAliveTimeout = 0;
  const listen = (wanted: number) => listenHttp(http, wanted);
  httpAddress = `${host}:${await (port ? listen(port) : listenAsBefore(db, 'http-port', listen))}`;

  const addresses = { http: `http://${httpAddress}`, rpc: '' };
  const families = new Families(db, api.accounts);
  const plays = new Plays(db);
  const speechUsers = new SpeechUsers(db);
  const content = createContent(addresses.http, contentRevision(db, httpAddress));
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
      ...listenerServices(families, plays, new Files(db, kept)),
      ...supportServices(db, addresses.http),
      'kavuni.v2.ApiService': apiService(families),
      'kavuni.speech.v1.Speech': speechService(content, speechUsers),
    },
    faults,
    (authorization) => {
      const bearer = tokens.check(authorization);
      return bearer && api.accounts.byId(bearer.accountId);
    },
  );
  addresses.rpc = `${host}:${await listenAsBefore(db, 'rpc-port', (wanted) => rpc.listen(host, wanted))}`;

  return {
    rpcAddress: addresses.rpc,
    httpAddress,
    controlSecret,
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
