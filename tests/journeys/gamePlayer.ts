import { strFromU8, unzipSync } from 'fflate';
import type { Browser, Page } from 'playwright-core';
import type { FromGame, GameStart } from '../../games/protocol.ts';
import { playStep } from './playStep.ts';

export interface PlayedGame {
  page: Page;
  /** What the game has said so far. */
  heard: FromGame[];
  errors: Error[];
  /** Does the next right thing, once the game has begun. */
  step(): Promise<void>;
}

/** Opens a game from its package, with nothing of the app around it; `before` changes its browser first. */
export async function openGame(
  browser: Browser,
  zip: Uint8Array,
  start: GameStart,
  viewport = { width: 390, height: 800 },
  before = '',
): Promise<PlayedGame> {
  const script = strFromU8(unzipSync(zip)['game.js']).replaceAll('</script', '<\\/script');
  // An init script of the browser may come too late for a frame in a sandbox
  const html = `<!doctype html><meta charset="utf-8"><script>${before}</script><body><script>${script}</script>`;
  const page = await browser.newPage({ viewport });
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  const heard: FromGame[] = [];
  await page.exposeFunction('hear', (message: FromGame) => heard.push(message));
  await page.setContent(
    '<body style="margin:0"><iframe sandbox="allow-scripts" style="border:0;width:100vw;height:100vh">',
  );
  await page.evaluate(
    ([source, begin]) => {
      const frame = document.querySelector('iframe') as HTMLIFrameElement;
      window.addEventListener('message', ({ data }) => {
        (window as unknown as { hear(message: unknown): void }).hear(data);
        const answer = {
          ready: { type: 'start', ...begin },
          speak: { type: 'spoken', id: data.id },
        }[data.type as string];
        if (answer) frame.contentWindow?.postMessage(answer, '*');
      });
      frame.srcdoc = source;
    },
    [html, start] as const,
  );
  const step = async () => {
    const frame = page.frames()[1];
    if (frame && heard.length) await playStep(frame);
    await page.waitForTimeout(50);
  };
  return { page, heard, errors, step };
}
