import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { StartGame } from '#messages/generated/family/game_bridge.ts';
import { createContent } from '../../backend/seed/content.ts';
import { startShell } from '../../shell/start.ts';
import { findChromium } from '../chromium.mjs';
import { type Bench, median } from './bench.ts';

const ROUNDS = 20;

/** From the app's call to the game's first word, against its page in a frame and nothing else. */
const bench: Bench = async () => {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const shell = await startShell({ port: 0, dataDir });
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const [release] = createContent(`http://${shell.backend.httpAddress}`).games;
    const { gameId, version, gameManifest: manifest } = release;
    const start = StartGame.encode({ game: { gameId, version }, manifest });
    const page = await browser.newPage();
    await page.goto(`${shell.address}/app?silent`);
    await page.waitForFunction(() => window.kavuniApp);
    // tsx names functions by a helper of its own, which the page lacks.
    await page.evaluate('globalThis.__name = (work) => work');
    const times = await page.evaluate(
      async ({ message, rounds }) => {
        const ready = () =>
          new Promise<HTMLIFrameElement>((resolve) => {
            const listen = ({ data }: MessageEvent) => {
              if (data?.type !== 'ready') return;
              window.removeEventListener('message', listen);
              resolve(document.querySelector('.game-runner iframe') as HTMLIFrameElement);
            };
            window.addEventListener('message', listen);
          });
        const time = async (work: () => void) => {
          const isReady = ready();
          const from = performance.now();
          work();
          const frame = await isReady;
          return { took: performance.now() - from, frame };
        };
        const { games } = window.kavuniApp.shell;
        // The first start fetches the package.
        const { frame } = await time(() => games?.open(message, false));
        const address = frame.src;
        const runner: number[] = [];
        const bare: number[] = [];
        // Each start ends the game before it, since a second game would find its process warm.
        let alone: HTMLIFrameElement | undefined;
        for (let i = 0; i < rounds; i++) {
          const ofRunner = await time(() => {
            alone?.remove();
            games?.open(message, false);
          });
          runner.push(ofRunner.took);
          const ofPage = await time(() => {
            ofRunner.frame.remove();
            alone = document.createElement('iframe');
            alone.setAttribute('sandbox', 'allow-scripts');
            alone.style.cssText = 'position:fixed;inset:0;width:100%;height:100%;z-index:99999';
            alone.src = address;
            document.body.append(alone);
          });
          bare.push(ofPage.took);
        }
        return { runner, bare };
      },
      { message: Buffer.from(start).toString('base64'), rounds: ROUNDS },
    );
    const [runner, bare] = [median(times.runner), median(times.bare)];
    return [
      {
        name: 'second start of a fetched game',
        measured: `${runner.toFixed(1)} ms`,
        comparedWith: `its bare page, ${bare.toFixed(1)} ms`,
        ratio: runner / bare,
        aim: '1.3',
      },
    ];
  } finally {
    await browser.close();
    await shell.stop();
    rmSync(dataDir, { recursive: true, force: true });
  }
};

export default bench;
