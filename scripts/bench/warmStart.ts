import { createReadStream, existsSync, readFileSync } from 'node:fs';
import { createServer, type Server, request as sendRequest } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { build } from 'vite';
import { DEFAULT_DEVICE, type Device, deviceToQuery, SCREEN_SIZES } from '../../shell/device.ts';
import type { startShell } from '../../shell/start.ts';
import { login, saveSession } from '../../tests/journeys/session.ts';
import { median } from './bench.ts';
import { withBrowser } from './browser.ts';

const ROUNDS = 15;
const pathOf = (path: string) => fileURLToPath(new URL(path, import.meta.url));

type System = Awaited<ReturnType<typeof startShell>>;

interface WarmStart {
  device?: Partial<Device>;
  /** Code that replaces `src/start/index.ts` and only opens the first page. */
  idleStart: string;
  /** Adds content to the services, before the family signs in. */
  prepare?: (system: System) => void;
  /** Adds data to the pretend phone, after the family has signed in. */
  fill?: (devices: string) => void;
}

async function buildIdle(outDir: string, idleStart: string): Promise<void> {
  await build({
    configFile: pathOf('../../shell/vite/vite.config.ts'),
    logLevel: 'error',
    build: { outDir },
    plugins: [
      {
        name: 'idle-start',
        enforce: 'pre',
        load: (id) => (id === pathOf('../../src/start/index.ts') ? idleStart : undefined),
      },
    ],
  });
}

/** Serves the app that was built to `folder`, and forwards all other requests to the shell. */
async function serve(shell: string, folder: string): Promise<Server> {
  const server = createServer((request, response) => {
    const url = request.url ?? '/';
    const asset = join(folder, url);
    if (url.startsWith('/assets/') && existsSync(asset)) {
      response.writeHead(200, {
        'content-type': url.endsWith('.css') ? 'text/css' : 'text/javascript',
      });
      createReadStream(asset).pipe(response);
      return;
    }
    const { host: _, ...headers } = request.headers;
    const forward = sendRequest(
      shell + url,
      { method: request.method, headers },
      async (shellResponse) => {
        const { 'content-length': _length, ...headersToSend } = shellResponse.headers;
        response.writeHead(shellResponse.statusCode ?? 500, headersToSend);
        if (!url.startsWith('/app?')) {
          shellResponse.pipe(response);
          return;
        }
        const setup = /<script type="application\/json".*?<\/script>/s.exec(
          await text(shellResponse),
        );
        const html = readFileSync(join(folder, 'app.html'), 'utf8');
        response.end(html.replace('</head>', () => `${setup?.[0]}</head>`));
      },
    );
    response.on('close', () => forward.destroy());
    forward.on('error', () => response.destroy());
    request.pipe(forward);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return server;
}

async function measureFirstPage(page: Page): Promise<{ time: number; hostCalls: number }> {
  await page.waitForFunction(() => performance.getEntriesByName('first page').length > 0);
  return page.evaluate(() => {
    const time = performance.getEntriesByName('first page')[0]?.startTime ?? 0;
    const calls = performance
      .getEntriesByType('resource')
      .filter(({ name, startTime }) => name.endsWith('/device/call') && startTime < time);
    return { time, hostCalls: calls.length };
  });
}

/**
 * Returns the milliseconds until the first page is shown, with the app's start-up code and with
 * `idleStart`. `hostCalls` is the number of host calls before the app's first page.
 */
export const measureWarmStart = (options: WarmStart) =>
  withBrowser(async ({ shell, browser, dataDir }) => {
    const device = { ...DEFAULT_DEVICE, ...options.device };
    const servers: Server[] = [];
    const preparePage = async (folder: string) => {
      const server = await serve(shell.url, folder);
      servers.push(server);
      const { port } = server.address() as AddressInfo;
      const page = await browser.newPage({ viewport: SCREEN_SIZES[device.form] });
      return async () => {
        await page.goto(`http://127.0.0.1:${port}/app?${deviceToQuery(device)}&silent`);
        const start = await measureFirstPage(page);
        return { page, ...start, close: () => page.goto('about:blank') };
      };
    };
    try {
      options.prepare?.(shell);
      const openApp = await preparePage(pathOf('../../build/pages'));
      const { page } = await openApp();
      await saveSession(page, await login(shell));
      await (await openApp()).close();
      options.fill?.(join(dataDir, 'devices'));

      const idleBuildFolder = join(dataDir, 'idle');
      await buildIdle(idleBuildFolder, options.idleStart);
      const openIdle = await preparePage(idleBuildFolder);
      const startDurations = { app: [] as number[], idle: [] as number[] };
      let hostCalls = 0;
      for (let round = 0; round < ROUNDS; round++) {
        const idle = await openIdle();
        startDurations.idle.push(idle.time);
        await idle.close();
        const app = await openApp();
        startDurations.app.push(app.time);
        hostCalls = app.hostCalls;
        // Background work of this page would slow down the next one.
        await app.close();
      }
      return { app: median(startDurations.app), idle: median(startDurations.idle), hostCalls };
    } finally {
      for (const server of servers) {
        server.closeAllConnections();
        server.close();
      }
    }
  });
