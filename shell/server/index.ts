import { randomBytes } from 'node:crypto';
import { mkdirSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { Ticket } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import type { Mail } from '../../backend/accounts/api.ts';
import { streamFile } from '../../backend/streamFile.ts';
import { pack, unpack } from '../bytes.ts';
import { clockAhead, moveClock } from '../clock.ts';
import { deviceFromQuery, deviceInfoOf } from '../device.ts';
import { createPathCheck } from '../host/checkPath.ts';
import type { PageSetup, ShellSettings } from '../modules/bridge.ts';
import { assetsFolder, readPage, updatePages } from './pages.ts';
import { createVisits, type Visit } from './visits.ts';

// The app may connect to this machine only.
const LOOPBACK = 'http://127.0.0.1:*';
const POLICY = [
  `default-src 'self' ${LOOPBACK} data: blob:`,
  "script-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  "frame-ancestors 'self'",
].join('; ');

const CACHE_FOREVER = 'public, max-age=31536000, immutable';

const packagePath = (path: string) =>
  fileURLToPath(new URL(`../../node_modules/${path}`, import.meta.url));

/** Folders with the face detection models and their runtime, by the first part of the file name. */
const faceModels: Record<string, string> = {
  blazeface: packagePath('@vladmandic/human/models'),
  facemesh: packagePath('@vladmandic/human/models'),
  tfjs: packagePath('@tensorflow/tfjs-backend-wasm/dist'),
};

const MAX_BODY_BYTES = 64 << 20;

async function readBody(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    if (size > MAX_BODY_BYTES) throw new Error('the request is too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks).toString('utf8');
}

function sendJson(response: ServerResponse, body: unknown): void {
  response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify(body));
}

interface ShellServer {
  url: string;
  /** Sent by pages with each request to `/device/`, which is rejected without it. */
  secret: string;
  stop(): Promise<void>;
}

export async function startServer(options: {
  dataDir: string;
  port: number;
  /** E-mails sent by the services, oldest first. */
  mails: readonly Mail[];
  tickets: () => Ticket[];
  settings: ShellSettings;
}): Promise<ShellServer> {
  const secret = randomBytes(24).toString('base64url');
  const devicesFolder = join(options.dataDir, 'devices');
  mkdirSync(devicesFolder, { recursive: true });
  const checkDevicePath = createPathCheck(devicesFolder);
  const visits = createVisits(devicesFolder);

  /** Returns the file if it is an image or video in a device's documents. */
  function mediaFile(pathname: string): string | undefined {
    try {
      const file = checkDevicePath(decodeURIComponent(pathname));
      // The names of downloaded videos end like their URLs, which may lack an extension.
      const isMedia = /\/documents\/(.*\.(png|jpe?g|webp|mp4)|Videos\/[^/]+)$/.test(file);
      return isMedia ? file : undefined;
    } catch {
      return undefined;
    }
  }

  async function sendPage(response: ServerResponse, name: string, setup: object) {
    await updatePages();
    const data = JSON.stringify(setup).replaceAll('<', '\\u003c');
    response.writeHead(200, {
      'content-type': 'text/html; charset=utf-8',
      'cache-control': 'no-store',
      'content-security-policy': POLICY,
    });
    response.end(
      readPage(name).replace(
        '</head>',
        () => `<script type="application/json" id="setup">${data}</script></head>`,
      ),
    );
  }

  function sendEvents(response: ServerResponse, visit: Visit) {
    response.writeHead(200, {
      'content-type': 'application/x-ndjson',
      'cache-control': 'no-store',
    });
    response.write('\n');
    visit.subscribe((name, payload) => response.write(`${pack([name, payload])}\n`));
    response.on('close', () => visit.end());
  }

  async function handleDeviceRequest(request: IncomingMessage, response: ServerResponse, url: URL) {
    if (request.headers['x-run'] !== secret) {
      response.writeHead(403).end('This page does not belong to the running shell.');
      return;
    }
    if (url.pathname === '/device/erase' && request.method === 'POST') {
      visits.erase(deviceFromQuery(url.searchParams));
      response.writeHead(204).end();
      return;
    }
    if (url.pathname === '/device/clock' && request.method === 'POST') {
      const ahead = Number(url.searchParams.get('ahead'));
      if (!Number.isSafeInteger(ahead) || ahead < clockAhead()) {
        response.writeHead(400).end('The clock can only be set forward.');
        return;
      }
      moveClock(ahead);
      response.writeHead(204).end();
      return;
    }
    if (url.pathname === '/device/mails') return sendJson(response, options.mails);
    if (url.pathname === '/device/tickets')
      return sendJson(
        response,
        options.tickets().map((ticket) => Ticket.toJSON(ticket)),
      );
    const visit = visits.get(String(request.headers['x-visit']));
    if (!visit) {
      response.writeHead(410).end('The device was restarted or erased. Reload the page.');
      return;
    }
    if (url.pathname === '/device/events') {
      sendEvents(response, visit);
      return;
    }
    const [method, args] = unpack(await readBody(request)) as [string, unknown[]];
    let body: string;
    if (method.startsWith('host.sqlite.')) await visits.waitForTurn(visit);
    try {
      body = pack({ value: await visit.run(method, args) });
    } catch (error) {
      body = pack({ error: error instanceof Error ? error.message : String(error) });
    }
    response.writeHead(200, { 'content-type': 'application/json' }).end(body);
  }

  async function handleRequest(request: IncomingMessage, response: ServerResponse) {
    // Another website could make its host name resolve to this machine, and read the secret from the page.
    if (!/^(127\.0\.0\.1|localhost):\d+$/.test(request.headers.host ?? '')) {
      response.writeHead(403).end('Open this page by its loopback address.');
      return;
    }
    const url = new URL(`http://localhost${request.url}`);
    if (url.pathname.startsWith('/device/')) return handleDeviceRequest(request, response, url);
    const device = deviceFromQuery(url.searchParams);
    if (url.pathname === '/')
      return sendPage(response, 'index', { secret, device, ahead: clockAhead() });
    if (url.pathname === '/app') {
      // The server keeps files open for each page, and another website could open thousands of pages.
      if (/^(cross|same)-site$/.test(String(request.headers['sec-fetch-site']))) {
        response.writeHead(403).end('Other sites cannot open this page.');
        return;
      }
      const uniqueId = visits.uniqueId(device);
      const visit = visits.open(device);
      const setup: PageSetup = {
        secret,
        visit: visit.id,
        ahead: clockAhead(),
        device,
        info: {
          ...deviceInfoOf(device, { uniqueId, directories: visit.host.directories }),
          isUITesting: url.searchParams.has('uitest'),
        },
        settings: options.settings,
        systemdb: visit.host.systemdb,
        silent: url.searchParams.has('silent'),
      };
      return sendPage(response, 'app', setup);
    }
    if (url.pathname === '/gallery') return sendPage(response, 'gallery/index', { device });
    const sendFile = (path: string, cacheControl: string) =>
      streamFile(request, response, path, {
        'cache-control': cacheControl,
        'cross-origin-resource-policy': 'same-origin',
      });
    const assetMatch = /^\/assets\/([\w.@-]+)$/.exec(url.pathname);
    if (assetMatch) return sendFile(join(assetsFolder, assetMatch[1]), CACHE_FOREVER);
    const modelMatch = /^\/face-models\/((blazeface|facemesh|tfjs)[\w-]*\.(?:json|bin|wasm))$/.exec(
      url.pathname,
    );
    if (modelMatch) return sendFile(join(faceModels[modelMatch[2]], modelMatch[1]), 'no-cache');
    const file = mediaFile(url.pathname);
    if (file) return sendFile(file, 'no-cache');
    response.writeHead(404).end('There is no such page.');
  }

  const server = createServer((request, response) => {
    handleRequest(request, response).catch((error: Error & { code?: string }) => {
      if (response.headersSent) return response.destroy();
      const isMissing = error.code === 'ENOENT';
      if (!isMissing) console.error(error);
      response
        .writeHead(isMissing ? 404 : 500)
        .end(isMissing ? 'There is no such file.' : error.message);
    });
  });
  server.keepAliveTimeout = 60_000;
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(options.port, '127.0.0.1', resolve);
  });
  const { port } = server.address() as { port: number };
  return {
    url: `http://127.0.0.1:${port}`,
    secret,
    async stop() {
      visits.endAll();
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
