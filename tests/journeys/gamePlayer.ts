import { strFromU8, unzipSync } from 'fflate';
import type { Browser, Page } from 'playwright-core';
import type { FromGame, GameStart } from '../../games/protocol.ts';
import { playStep } from './playStep.ts';

export interface PlayedGame {
  page: Page;
  messages: FromGame[];
  errors: Error[];
  /** Makes the next correct move, once the game has started. */
  step(): Promise<void>;
}

/** Opens a game from its package, without the app. `setupScript` runs in the game's frame first. */
export async function openGame(
  browser: Browser,
  zip: Uint8Array,
  start: GameStart,
  viewport = { width: 390, height: 800 },
  setupScript = '',
): Promise<PlayedGame> {
  const script = strFromU8(unzipSync(zip)['game.js']).replaceAll('</script', '<\\/script');
  // Not Playwright's `addInitScript`, which may run too late in a sandboxed frame
  const html = `<!doctype html><meta charset="utf-8"><script>${setupScript}</script><body><script>${script}</script>`;
  const page = await browser.newPage({ viewport });
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  const messages: FromGame[] = [];
  await page.exposeFunction('hear', (message: FromGame) => messages.push(message));
  await page.setContent(
    '<body style="margin:0"><iframe sandbox="allow-scripts" style="border:0;width:100vw;height:100vh">',
  );
  await page.evaluate(
    ([source, gameStart]) => {
      const frame = document.querySelector('iframe') as HTMLIFrameElement;
      window.addEventListener('message', ({ data }) => {
        (window as unknown as { hear(message: unknown): void }).hear(data);
        const reply = {
          ready: { type: 'start', ...gameStart },
          speak: { type: 'spoken', id: data.id },
        }[data.type as string];
        if (reply) frame.contentWindow?.postMessage(reply, '*');
      });
      frame.srcdoc = source;
    },
    [html, start] as const,
  );
  const step = async () => {
    const frame = page.frames()[1];
    if (frame && messages.length) await playStep(frame);
    await page.waitForTimeout(50);
  };
  return { page, messages, errors, step };
}
