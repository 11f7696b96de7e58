import { readdirSync } from 'node:fs';
import { setTimeout } from 'node:timers/promises';
import type { GameManifest } from '#messages/generated/apipb/game.ts';
import { CatalogItemType, ViewStyle } from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import type { SeedContent } from '../../backend/seed/content.ts';
import { SCREEN_SIZES } from '../../shell/device.ts';
import { passGate } from '../../tests/journeys/app.ts';
import { login, saveSession } from '../../tests/journeys/session.ts';
import type { Bench } from './bench.ts';
import { withBrowser } from './browser.ts';
import { describeFrames, LONG_FRAME_MS } from './frames.ts';
import { scrollThrough } from './scroll.ts';

const GAMES = 500;
const GROUP_SIZE = 20;

const styles = [
  ViewStyle.HORIZONTAL_SCROLL,
  ViewStyle.VERTICAL_LIST,
  ViewStyle.HUGE_HORIZONTAL_SCROLL,
];

/** Lists each game once in the catalogue. */
function fillCatalogue(content: SeedContent): void {
  const { games } = content;
  const originals = [...games];
  for (let i = games.length; i < GAMES; i++) {
    const original = originals[i % originals.length];
    const manifest = original.gameManifest as GameManifest;
    games.push({
      ...original,
      gameId: (0x60000000 + i).toString(16).padEnd(24, '0'),
      gameManifest: { ...manifest, uniqueName: `${manifest.uniqueName}-${i}` },
    });
  }
  content.catalog = {
    groups: Array.from({ length: GAMES / GROUP_SIZE }, (_, index) => ({
      index,
      title: { text: { en: `Group ${index + 1}` } },
      style: styles[index % styles.length],
      items: games
        .slice(index * GROUP_SIZE, (index + 1) * GROUP_SIZE)
        .map(({ gameId }) => ({ id: gameId, type: CatalogItemType.GAME })),
    })),
  };
}

const bench: Bench = () =>
  withBrowser(async ({ shell, browser, dataDir }) => {
    fillCatalogue(shell.backend.content);
    const page = await browser.newPage({ viewport: SCREEN_SIZES.phone });
    await page.goto(`${shell.url}/app?silent&link=kavunifamily://app/family/catalog`);
    await saveSession(page, await login(shell));
    await page.reload();
    await passGate(page);
    await page.getByText(`Group ${GAMES / GROUP_SIZE}`, { exact: true }).waitFor();
    // The catalogue is fully open when all images have loaded.
    await page.waitForFunction(() => [...document.images].every(({ complete }) => complete));
    // The process that serves the page also builds, downloads and unpacks the game packages. Wait
    // until it adds no more files.
    const countFiles = () => readdirSync(dataDir, { recursive: true }).length;
    for (let previousCount = 0; previousCount < countFiles(); await setTimeout(1000))
      previousCount = countFiles();
    const catalogueScroll = await scrollThrough(page);

    const emptyPage = await browser.newPage({ viewport: SCREEN_SIZES.phone });
    await emptyPage.setContent(`<div style="height:${catalogueScroll.height}px"></div>`);
    const emptyScroll = await scrollThrough(emptyPage);
    return [
      {
        name: `scroll through a catalogue of ${GAMES} games`,
        measured: describeFrames(catalogueScroll.frames),
        comparedWith: `an empty page, ${describeFrames(emptyScroll.frames)}`,
        aim: `none over ${LONG_FRAME_MS} ms`,
      },
    ];
  });

export default bench;
