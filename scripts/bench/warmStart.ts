import { createReadStream, existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { request as ask, createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { fileURLToPath } from 'node:url';
import { type Browser, chromium, type Page } from 'playwright-core';
import { build } from 'vite';
import { DEFAULT_DEVICE, type Device, deviceToQuery, SCREENS } from '../../shell/device.ts';
import { startShell } from '../../shell/start.ts';
import { keepSession, login } from '../../tests/journeys/session.ts';
import { findChromium } from '../chromium.mjs';
import { median } from './bench.ts';

const ROUNDS = 15;
const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));

type System = Awaited<ReturnType<typeof startShell>>;

export interface WarmStart {
  device?: Partial<Device>;
  /** The code of a start that does nothing but open the first page. */
  idleStart: string;
  /** Fills the services, before anybody has signed in. */
  prepare?: (system: System) => void;
  /** Fills the phone, once it knows the family. */
  fill?: (devices: string) => void;
}

/** The app's pages with another start. */
async function buildIdle(outDir: string, idleStart: string): Promise<void> {
  await build({
    configFile: at('../../shell/vite/vite.config.ts'),
    logLevel: 'error',
    build: { outDir },
    plugins: [
      {
        name: 'idle-start',
        enforce: 'pre',
        load: (id) => (id === at('../../src/start/index.ts') ? idleStart : undefined),
      },
    ],
  });
}

/** The shell, with the pages of a folder in the place of its own. */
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
    const forward = ask(shell + url, { method: request.method, headers }, async (answer) => {
      const { 'content-length': _length, ...kept } = answer.headers;
      response.writeHead(answer.statusCode ?? 500, kept);
      if (!url.startsWith('/app?')) {
        answer.pipe(response);
        return;
      }
      const setup = /<script type="application\/json".*?<\/script>/s.exec(await text(answer));
      const html = readFileSync(join(folder, 'app.html'), 'utf8');
      response.end(html.replace('</head>', () => `${setup?.[0]}</head>`));
    });
    response.on('close', () => forward.destroy());
    forward.on('error', () => response.destroy());
    request.pipe(forward);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return server;
}

async function firstPage(page: Page): Promise<{ time: number; hostCalls: number }> {
  await page.waitForFunction(() => performance.getEntriesByName('first page').length > 0);
  return page.evaluate(() => {
    const time = performance.getEntriesByName('first page')[0]?.startTime ?? 0;
    const calls = performance
      .getEntriesByType('resource')
      .filter(({ name, startTime }) => name.endsWith('/device/call') && startTime < time);
    return { time, hostCalls: calls.length };
  });
}

async function measure(browser: Browser, dataDir: string, options: WarmStart) {
  const device = { ...DEFAULT_DEVICE, ...options.device };
  const system = await startShell({ port: 0, dataDir });
  const servers: Server[] = [];
  const pageOf = async (folder: string) => {
    const server = await serve(system.address, folder);
    servers.push(server);
    const { port } = server.address() as AddressInfo;
    const page = await browser.newPage({ viewport: SCREENS[device.form] });
    return async () => {
      await page.goto(`http://127.0.0.1:${port}/app?${deviceToQuery(device)}&silent`);
      const start = await firstPage(page);
      return { page, ...start, close: () => page.goto('about:blank') };
    };
  };
  try {
    options.prepare?.(system);
    const openApp = await pageOf(at('../../build/pages'));
    const { page } = await openApp();
    await keepSession(page, await login(system));
    await (await openApp()).close();
    options.fill?.(join(dataDir, 'devices'));

    const idleFolder = join(dataDir, 'idle');
    await buildIdle(idleFolder, options.idleStart);
    const openIdle = await pageOf(idleFolder);
    const times = { app: [] as number[], idle: [] as number[] };
    let hostCalls = 0;
    for (let round = 0; round < ROUNDS; round++) {
      const idle = await openIdle();
      times.idle.push(idle.time);
      await idle.close();
      const app = await openApp();
      times.app.push(app.time);
      hostCalls = app.hostCalls;
      // What goes on behind the first page must not slow the other one down.
      await app.close();
    }
    return { app: median(times.app), idle: median(times.idle), hostCalls };
  } finally {
    for (const server of servers) {
      server.closeAllConnections();
      server.close();
    }
    await system.stop();
  }
}

/** Milliseconds from a family's own start to its first page, and those of an idle start. */
export async function measureWarmStart(options: WarmStart) {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    return await measure(browser, dataDir, options);
  } finally {
    await browser.close();
    rmSync(dataDir, { recursive: true, force: true });
  }
}
