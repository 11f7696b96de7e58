import { mkdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { contentTypeOf } from '../contentTypes.ts';
import { createFence, type Fence } from './fence.ts';

/** A game's page reaches its own files, and nothing else on this machine or beyond it. */
const policyFor = (origin: string) =>
  [
    `default-src ${origin} data: blob:`,
    `script-src ${origin}`,
    `style-src ${origin} 'unsafe-inline'`,
    "frame-src 'none'",
    "form-action 'none'",
  ].join('; ');

function listen(server: Server, host: string, port: number): Promise<void> {
  return new Promise((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, () => {
      server.off('error', reject);
      resolve();
    });
  });
}

/** Serves the games of one device to the pages they run in. */
export function createGameServer(fence: Fence) {
  let server: Server | undefined;
  let ready: Promise<string> = Promise.reject(new Error('the game server was not started'));
  ready.catch(() => {});

  async function read(inGames: Fence, gamesDir: string, path: string, proxy?: string) {
    const file = inGames(gamesDir + decodeURIComponent(path));
    try {
      return await readFile(file);
    } catch (error) {
      // Pictures of a game that is not on the device yet.
      const upstream = proxy && new URL(path.slice(1), proxy).href;
      if (!upstream?.startsWith(proxy as string)) throw error;
      const answer = await fetch(upstream, { redirect: 'error' });
      if (!answer.ok) throw error;
      return Buffer.from(await answer.arrayBuffer());
    }
  }

  function start(address: string, gamesDir: string, proxy?: string): void {
    if (server) return;
    mkdirSync(fence(gamesDir), { recursive: true });
    const inGames = createFence(fence(gamesDir));
    const started = createServer((request: IncomingMessage, response: ServerResponse) => {
      const [pathname = '/'] = (request.url ?? '/').split(/[?#]/);
      read(inGames, gamesDir, pathname, proxy).then(
        (content) => {
          const { range, host } = request.headers;
          const [part, first, last] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
          const body = content.subarray(Number(first ?? 0), last ? Number(last) + 1 : undefined);
          const end = Number(first) + body.length - 1;
          response.writeHead(part ? 206 : 200, {
            'content-type': contentTypeOf(pathname),
            'content-length': body.length,
            // An iPhone fetches films and sounds piece by piece.
            'accept-ranges': 'bytes',
            ...(part && { 'content-range': `bytes ${first}-${end}/${content.length}` }),
            'content-security-policy': policyFor(`http://${host}`),
            // The frame has no origin, yet must read its own files.
            'access-control-allow-origin': '*',
            'cache-control': 'no-cache',
            'x-content-type-options': 'nosniff',
          });
          response.end(body);
        },
        () => response.writeHead(404).end(),
      );
    });
    server = started;
    const [host, port] = address.split(':') as [string, string];
    ready = listen(started, host, Number(port))
      // Several pretend devices share this machine; the next ones take any free port.
      .catch(() => listen(started, host, 0))
      .then(() => `http://${host}:${(started.address() as AddressInfo).port}`);
    ready.catch((error) => {
      console.error('the game server did not start:', error);
      if (server === started) server = undefined;
    });
  }

  function stop(): void {
    server?.close();
    server?.closeAllConnections();
    server = undefined;
  }

  return {
    server_start: start,
    server_status: () => server !== undefined,
    server_stop: stop,
    /** Where the games are served; on a phone the port is always the one asked for. */
    address: () => ready,
  };
}
