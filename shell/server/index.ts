import { randomBytes } from 'node:crypto';
import { createReadStream, mkdirSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { join } from 'node:path';
import { pipeline } from 'node:stream';
import { fileURLToPath } from 'node:url';
import { Ticket } from '#messages/generated/kavuni/ticket/v1/ticket.ts';
import type { Mail } from '../../backend/accounts/api.ts';
import { pack, unpack } from '../bytes.ts';
import { clockAhead, moveClock } from '../clock.ts';
import { contentTypeOf } from '../contentTypes.ts';
import { deviceFromQuery, deviceInfoOf } from '../device.ts';
import { createFence } from '../host/fence.ts';
import type { PageSetup, ShellSettings } from '../modules/bridge.ts';
import { assetsFolder, readPage, upToDate } from './pages.ts';
import { createVisits, type Visit } from './visits.ts';

// The app may reach this machine and nothing beyond it.
const LOOPBACK = 'http://127.0.0.1:*';
const POLICY = [
  `default-src 'self' ${LOOPBACK} data: blob:`,
  "script-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  "frame-ancestors 'self'",
].join('; ');

const FOR_EVER = 'public, max-age=31536000, immutable';

const inPackage = (path: string) =>
  fileURLToPath(new URL(`../../node_modules/${path}`, import.meta.url));

/** What finds a face in the camera's picture, by the beginning of the file's name. */
const faceModels: Record<string, string> = {
  blazeface: inPackage('@vladmandic/human/models'),
  facemesh: inPackage('@vladmandic/human/models'),
  tfjs: inPackage('@tensorflow/tfjs-backend-wasm/dist'),
};

/** A page may leave before a file is sent; `pipeline` has then closed both sides. */
const ended = () => {};

const MAX_BODY = 64 << 20;

async function readBody(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    if (size > MAX_BODY) throw new Error('the request is too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks).toString('utf8');
}

function sendJson(response: ServerResponse, answer: unknown): void {
  response.writeHead(200, { 'content-type': 'application/json' }).end(JSON.stringify(answer));
}

export interface ShellServer {
  address: string;
  /** Whoever knows it may act as the device. */
  secret: string;
  stop(): Promise<void>;
}

export async function startServer(options: {
  dataDir: string;
  port: number;
  /** What the services have sent, oldest first. */
  mails: readonly Mail[];
  /** What families have written to the support team. */
  tickets: () => Ticket[];
  settings: ShellSettings;
}): Promise<ShellServer> {
  const secret = randomBytes(24).toString('base64url');
  const devices = join(options.dataDir, 'devices');
  mkdirSync(devices, { recursive: true });
  const inDevices = createFence(devices);
  const visits = createVisits(devices);

  /**
   * The app shows pictures and films of its own folders by their paths. A malformed address names no
   * file, nor does one outside the devices' folders.
   */
  function pictureFile(pathname: string): string | undefined {
    try {
      const file = inDevices(decodeURIComponent(pathname));
      // What was downloaded there keeps the end of its address.
      const isPicture = /\/documents\/(.*\.(png|jpe?g|webp|mp4)|Videos\/[^/]+)$/.test(file);
      return isPicture ? file : undefined;
    } catch {
      return undefined;
    }
  }

  async function sendPage(response: ServerResponse, name: string, setup: object) {
    await upToDate();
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

  function sendFile(
    response: ServerResponse,
    path: string,
    range: string | undefined,
    lifetime: string,
  ) {
    const { size } = statSync(path);
    const headers = {
      'content-type': contentTypeOf(path),
      'cache-control': lifetime,
      'accept-ranges': 'bytes',
      'cross-origin-resource-policy': 'same-origin',
    };
    const wanted = /^bytes=(\d+)-(\d*)$/.exec(range ?? '');
    if (!wanted) {
      response.writeHead(200, { ...headers, 'content-length': size });
      pipeline(createReadStream(path), response, ended);
      return;
    }
    const start = Number(wanted[1]);
    const end = Math.min(wanted[2] ? Number(wanted[2]) : size - 1, size - 1);
    if (start > end) {
      response.writeHead(416, { 'content-range': `bytes */${size}` }).end();
      return;
    }
    response.writeHead(206, {
      ...headers,
      'content-length': end - start + 1,
      'content-range': `bytes ${start}-${end}/${size}`,
    });
    pipeline(createReadStream(path, { start, end }), response, ended);
  }

  function sendEvents(response: ServerResponse, visit: Visit) {
    response.writeHead(200, {
      'content-type': 'application/x-ndjson',
      'cache-control': 'no-store',
    });
    response.write('\n');
    visit.listen((name, payload) => response.write(`${pack([name, payload])}\n`));
    response.on('close', () => visit.end());
  }

  async function answerDevice(request: IncomingMessage, response: ServerResponse, url: URL) {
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
    let answer: string;
    if (method.startsWith('host.sqlite.')) await visits.turn(visit);
    try {
      answer = pack({ value: await visit.run(method, args) });
    } catch (error) {
      answer = pack({ error: error instanceof Error ? error.message : String(error) });
    }
    response.writeHead(200, { 'content-type': 'application/json' }).end(answer);
  }

  async function answer(request: IncomingMessage, response: ServerResponse) {
    // Another site's name that resolves to this machine must not get at the pages' secret.
    if (!/^(127\.0\.0\.1|localhost):\d+$/.test(request.headers.host ?? '')) {
      response.writeHead(403).end('Open this page by its loopback address.');
      return;
    }
    const url = new URL(`http://localhost${request.url}`);
    if (url.pathname.startsWith('/device/')) return answerDevice(request, response, url);
    const device = deviceFromQuery(url.searchParams);
    if (url.pathname === '/')
      return sendPage(response, 'index', { secret, device, ahead: clockAhead() });
    if (url.pathname === '/app') {
      // Each of these pages holds files open, and any website could ask for thousands.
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
        info: deviceInfoOf(device, {
          uniqueId,
          directories: visit.host.directories,
          isUITesting: url.searchParams.has('uitest'),
        }),
        settings: options.settings,
        systemdb: visit.host.systemdb,
        silent: url.searchParams.has('silent'),
      };
      return sendPage(response, 'app', setup);
    }
    if (url.pathname === '/gallery') return sendPage(response, 'gallery/index', { device });
    const { range } = request.headers;
    const asset = /^\/assets\/([\w.@-]+)$/.exec(url.pathname);
    if (asset) return sendFile(response, join(assetsFolder, asset[1]), range, FOR_EVER);
    const model = /^\/face-models\/((blazeface|facemesh|tfjs)[\w-]*\.(?:json|bin|wasm))$/.exec(
      url.pathname,
    );
    if (model) return sendFile(response, join(faceModels[model[2]], model[1]), range, 'no-cache');
    const file = pictureFile(url.pathname);
    if (file) return sendFile(response, file, range, 'no-cache');
    response.writeHead(404).end('There is no such page.');
  }

  const server = createServer((request, response) => {
    answer(request, response).catch((error: Error & { code?: string }) => {
      if (response.headersSent) return response.destroy();
      const missing = error.code === 'ENOENT';
      if (!missing) console.error(error);
      response
        .writeHead(missing ? 404 : 500)
        .end(missing ? 'There is no such file.' : error.message);
    });
  });
  server.keepAliveTimeout = 60_000;
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(options.port, '127.0.0.1', resolve);
  });
  const { port } = server.address() as { port: number };
  return {
    address: `http://127.0.0.1:${port}`,
    secret,
    async stop() {
      visits.endAll();
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
