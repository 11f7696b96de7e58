import { StartGame } from '#messages/generated/family/game_bridge.ts';
import { createContent } from '../../backend/seed/content.ts';
import { type Bench, median } from './bench.ts';
import { withBrowser } from './browser.ts';

const ROUNDS = 20;

/**
 * Measures the time from opening a game until it reports that it is ready. Compares it with the
 * time that the game's page takes alone in an iframe.
 */
const bench: Bench = () =>
  withBrowser(async ({ shell, browser }) => {
    const [release] = createContent(`http://${shell.backend.httpAddress}`).games;
    const { gameId, version, gameManifest: manifest } = release;
    const start = StartGame.encode({ game: { gameId, version }, manifest });
    const page = await browser.newPage();
    await page.goto(`${shell.url}/app?silent`);
    await page.waitForFunction(() => window.kavuniApp);
    // tsx inserts calls of its helper `__name`, which the page does not have.
    await page.evaluate('globalThis.__name = (work) => work');
    const startDurations = await page.evaluate(
      async ({ message, rounds }) => {
        const whenReady = () =>
          new Promise<HTMLIFrameElement>((resolve) => {
            const listen = ({ data }: MessageEvent) => {
              if (data?.type !== 'ready') return;
              window.removeEventListener('message', listen);
              resolve(document.querySelector('.game-runner iframe') as HTMLIFrameElement);
            };
            window.addEventListener('message', listen);
          });
        const measure = async (work: () => void) => {
          const ready = whenReady();
          const startedAt = performance.now();
          work();
          const frame = await ready;
          return { took: performance.now() - startedAt, frame };
        };
        const { games } = window.kavuniApp.shell;
        // The first start also downloads the package, so it is not measured.
        const { frame } = await measure(() => games?.open(message, false));
        const url = frame.src;
        const runner: number[] = [];
        const bare: number[] = [];
        // Each start first removes the previous game. Otherwise the next one could use its process.
        let bareFrame: HTMLIFrameElement | undefined;
        for (let i = 0; i < rounds; i++) {
          const runnerStart = await measure(() => {
            bareFrame?.remove();
            games?.open(message, false);
          });
          runner.push(runnerStart.took);
          const bareStart = await measure(() => {
            runnerStart.frame.remove();
            bareFrame = document.createElement('iframe');
            bareFrame.setAttribute('sandbox', 'allow-scripts');
            bareFrame.style.cssText = 'position:fixed;inset:0;width:100%;height:100%;z-index:99999';
            bareFrame.src = url;
            document.body.append(bareFrame);
          });
          bare.push(bareStart.took);
        }
        return { runner, bare };
      },
      { message: Buffer.from(start).toString('base64'), rounds: ROUNDS },
    );
    const [runner, bare] = [median(startDurations.runner), median(startDurations.bare)];
    return [
      {
        name: 'start a downloaded game',
        measured: `${runner.toFixed(1)} ms`,
        comparedWith: `its page alone, ${bare.toFixed(1)} ms`,
        ratio: runner / bare,
        aim: '1.3',
      },
    ];
  });

export default bench;
