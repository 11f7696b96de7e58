import { createReadStream, existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { request as ask, createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { text } from 'node:stream/consumers';
import { fileURLToPath } from 'node:url';
import { type Browser, chromium, type Page } from 'playwright-core';
import { build } from 'vite';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { cacheGames } from '#sdk/storage/index.ts';
import { DEFAULT_DEVICE, deviceToQuery, installationOf, SCREENS } from '../../shell/device.ts';
import { createHost } from '../../shell/host/index.ts';
import { startShell } from '../../shell/start.ts';
import { keepSession, login } from '../../tests/journeys/session.ts';
import { findChromium } from '../chromium.mjs';
import { type Bench, median } from './bench.ts';
import { sampleGames } from './sample.ts';

const ROUNDS = 15;
const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** The app's pages with a start that does nothing but open the first page. */
async function buildIdle(outDir: string): Promise<void> {
  const idle = `
    import { changePage } from '#app/actions.ts';
    import { store } from '#app/store/index.ts';
    export async function start(onReady) {
      onReady();
      store.dispatch(changePage('lp_prepare', 'bootstrap'));
    }`;
  await build({
    configFile: at('../../shell/vite/vite.config.ts'),
    logLevel: 'error',
    build: { outDir },
    plugins: [
      {
        name: 'idle-start',
        enforce: 'pre',
        load: (id) => (id === at('../../src/start/index.ts') ? idle : undefined),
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

async function measure(browser: Browser, dataDir: string) {
  const system = await startShell({ port: 0, dataDir });
  const servers: Server[] = [];
  const pageOf = async (folder: string) => {
    const server = await serve(system.address, folder);
    servers.push(server);
    const { port } = server.address() as AddressInfo;
    const page = await browser.newPage({ viewport: SCREENS.phone });
    return async () => {
      await page.goto(`http://127.0.0.1:${port}/app?${deviceToQuery(DEFAULT_DEVICE)}&silent`);
      const start = await firstPage(page);
      return { page, ...start, close: () => page.goto('about:blank') };
    };
  };
  try {
    const openApp = await pageOf(at('../../build/pages'));
    const { page } = await openApp();
    await keepSession(page, await login(system));
    await (await openApp()).close();

    const host = createHost({
      dataDir: join(dataDir, 'devices'),
      device: installationOf(DEFAULT_DEVICE),
    });
    globalThis.$kavuni = host;
    cacheGames(sampleGames(500).map((game) => GameRelease.create(game)));
    host.close();

    const idleFolder = join(dataDir, 'idle');
    await buildIdle(idleFolder);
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

const bench: Bench = async () => {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const { app, idle, hostCalls } = await measure(browser, dataDir);
    return [
      {
        name: 'warm start with 500 games to the first page',
        measured: `${app.toFixed(0)} ms`,
        comparedWith: `without start-up work, ${idle.toFixed(0)} ms`,
        ratio: app / idle,
        aim: '1.5',
      },
      { name: 'host calls before the first page', measured: `${hostCalls} calls`, aim: '40 calls' },
    ];
  } finally {
    await browser.close();
    rmSync(dataDir, { recursive: true, force: true });
  }
};

export default bench;
