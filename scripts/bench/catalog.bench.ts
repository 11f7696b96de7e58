import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { chromium } from 'playwright-core';
import type { GameManifest } from '#messages/generated/apipb/game.ts';
import { CatalogItemType, ViewStyle } from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import type { SeedContent } from '../../backend/seed/content.ts';
import { SCREENS } from '../../shell/device.ts';
import { startShell } from '../../shell/start.ts';
import { passGate } from '../../tests/journeys/app.ts';
import { keepSession, login } from '../../tests/journeys/session.ts';
import { findChromium } from '../chromium.mjs';
import type { Bench } from './bench.ts';
import { LONG, scrollThrough, tell } from './scroll.ts';

const GAMES = 500;
const IN_GROUP = 20;

const styles = [
  ViewStyle.HORIZONTAL_SCROLL,
  ViewStyle.VERTICAL_LIST,
  ViewStyle.HUGE_HORIZONTAL_SCROLL,
];

/** The sample games over and over, each once in the catalogue. */
function fill(content: SeedContent): void {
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
    groups: Array.from({ length: GAMES / IN_GROUP }, (_, index) => ({
      index,
      title: { text: { en: `Group ${index + 1}` } },
      style: styles[index % styles.length],
      items: games
        .slice(index * IN_GROUP, (index + 1) * IN_GROUP)
        .map(({ gameId }) => ({ id: gameId, type: CatalogItemType.GAME })),
    })),
  };
}

const bench: Bench = async () => {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const shell = await startShell({ port: 0, dataDir });
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    fill(shell.backend.content);
    const page = await browser.newPage({ viewport: SCREENS.phone });
    await page.goto(`${shell.address}/app?silent&link=kavunifamily://app/family/catalog`);
    await keepSession(page, await login(shell));
    await page.reload();
    await passGate(page);
    await page.getByText(`Group ${GAMES / IN_GROUP}`, { exact: true }).waitFor();
    // Only then is it open.
    await page.waitForFunction(() => [...document.images].every(({ complete }) => complete));
    // Here the packages are made, fetched and unpacked by the process that answers the page.
    const count = () => readdirSync(dataDir, { recursive: true }).length;
    for (let before = 0; before < count(); await setTimeout(1000)) before = count();
    const catalogue = await scrollThrough(page);

    const empty = await browser.newPage({ viewport: SCREENS.phone });
    await empty.setContent(`<div style="height:${catalogue.height}px"></div>`);
    const nothing = await scrollThrough(empty);
    return [
      {
        name: `scroll through a catalogue of ${GAMES} games`,
        measured: tell(catalogue.frames),
        comparedWith: `an empty page, ${tell(nothing.frames)}`,
        aim: `none over ${LONG} ms`,
      },
    ];
  } finally {
    await browser.close();
    await shell.stop();
    rmSync(dataDir, { recursive: true, force: true });
  }
};

export default bench;
