import { mkdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { contentTypeOf } from '../../backend/contentTypes.ts';
import { type CheckPath, createPathCheck } from './checkPath.ts';

/** Games may load files from the game server only. */
const securityPolicy = (origin: string) =>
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

/** Serves a device's game files over HTTP, since games are web pages. */
export function createGameServer(checkPath: CheckPath) {
  let server: Server | undefined;
  let serverUrl: Promise<string> = Promise.reject(new Error('the game server was not started'));
  serverUrl.catch(() => {});

  async function readGameFile(
    checkGamePath: CheckPath,
    gamesDir: string,
    path: string,
    proxy?: string,
  ) {
    const file = checkGamePath(gamesDir + decodeURIComponent(path));
    try {
      return await readFile(file);
    } catch (error) {
      // Images of games that are not downloaded yet come from `proxy`.
      const remoteUrl = proxy && new URL(path.slice(1), proxy).href;
      if (!remoteUrl?.startsWith(proxy as string)) throw error;
      const remoteResponse = await fetch(remoteUrl, { redirect: 'error' });
      if (!remoteResponse.ok) throw error;
      return Buffer.from(await remoteResponse.arrayBuffer());
    }
  }

  function start(address: string, gamesDir: string, proxy?: string): void {
    if (server) return;
    mkdirSync(checkPath(gamesDir), { recursive: true });
    const checkGamePath = createPathCheck(checkPath(gamesDir));
    const newServer = createServer((request: IncomingMessage, response: ServerResponse) => {
      const [pathname = '/'] = (request.url ?? '/').split(/[?#]/);
      readGameFile(checkGamePath, gamesDir, pathname, proxy).then(
        (content) => {
          const { range, host } = request.headers;
          const [byteRange, first, last] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? [];
          const body = content.subarray(Number(first ?? 0), last ? Number(last) + 1 : undefined);
          const end = Number(first) + body.length - 1;
          response.writeHead(byteRange ? 206 : 200, {
            'content-type': contentTypeOf(pathname),
            'content-length': body.length,
            // iPhones load videos and sounds in byte ranges.
            'accept-ranges': 'bytes',
            ...(byteRange && { 'content-range': `bytes ${first}-${end}/${content.length}` }),
            'content-security-policy': securityPolicy(`http://${host}`),
            // The game's frame is sandboxed: without an origin, all its requests are cross-origin.
            'access-control-allow-origin': '*',
            'cache-control': 'no-cache',
            'x-content-type-options': 'nosniff',
          });
          response.end(body);
        },
        () => response.writeHead(404).end(),
      );
    });
    server = newServer;
    const [host, port] = address.split(':') as [string, string];
    serverUrl = listen(newServer, host, Number(port))
      // Another pretend phone may use the port: take any free one.
      .catch(() => listen(newServer, host, 0))
      .then(() => `http://${host}:${(newServer.address() as AddressInfo).port}`);
    serverUrl.catch((error) => {
      console.error('the game server did not start:', error);
      if (server === newServer) server = undefined;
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
    /** The URL's port may differ from the requested one. */
    address: () => serverUrl,
  };
}
