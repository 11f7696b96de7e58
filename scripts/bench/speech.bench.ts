import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { chromium } from 'playwright-core';
import type { Exercise, Stage, TrackStages } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { SeedContent } from '../../backend/seed/content.ts';
import { DEFAULT_DEVICE, deviceToQuery, SCREENS } from '../../shell/device.ts';
import { startShell } from '../../shell/start.ts';
import { keepSession, login } from '../../tests/journeys/session.ts';
import { findChromium } from '../chromium.mjs';
import type { Bench, Row } from './bench.ts';
import { LONG, scrollThrough, tell } from './scroll.ts';
import { measureWarmStart } from './warmStart.ts';

const EXERCISES = 500;
const STAGES = 200;
/** Points a frame. */
const FLUNG = 240;
const device = { app: 'speech', edition: 'speech' } as const;

const idleStart = `
  import { setFirstPage } from '#app/navigation/firstPage.ts';
  export async function launch(onReady) {
    onReady();
    setFirstPage({ name: 'Home' });
  }`;

/** The sample exercises over and over. */
function fill({ speech: { exercises } }: SeedContent): void {
  const originals = [...exercises];
  for (let i = exercises.length; i < EXERCISES; i++) {
    const original = originals[i % originals.length] as Exercise;
    exercises.push({ ...original, id: `${original.id}-${i}`, index: i });
  }
}

async function warmStart(): Promise<Row[]> {
  const { app, idle, hostCalls } = await measureWarmStart({
    device,
    idleStart,
    prepare: ({ backend }) => fill(backend.content),
  });
  return [
    {
      name: `speech app: warm start with ${EXERCISES} exercises`,
      measured: `${app.toFixed(0)} ms`,
      comparedWith: `without start-up work, ${idle.toFixed(0)} ms`,
      ratio: app / idle,
      aim: '1.5',
    },
    { name: 'speech app: host calls before the first page', measured: `${hostCalls} calls` },
  ];
}

/** The sample path over and over. */
function lengthen({ speech: { tracks } }: SeedContent): void {
  const [{ stages }] = tracks as [TrackStages];
  const originals = [...stages];
  for (let i = stages.length; i < STAGES; i++) {
    const original = originals[i % originals.length] as Stage;
    stages.push({ ...original, id: `${original.id}-${i}`, index: i });
  }
}

async function scrolling(): Promise<Row[]> {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const shell = await startShell({ port: 0, dataDir });
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    fill(shell.backend.content);
    lengthen(shell.backend.content);
    const page = await browser.newPage({ viewport: SCREENS.phone });
    await page.goto(
      `${shell.address}/app?${deviceToQuery({ ...DEFAULT_DEVICE, ...device })}&silent`,
    );
    await keepSession(page, await login(shell));
    await page.reload();
    await page.getByTestId('category-lips').waitFor();
    await page.waitForFunction(() => [...document.images].every(({ complete }) => complete));
    // Downloads, reminders and the refresh behind the first page.
    await setTimeout(15_000);
    const home = await scrollThrough(page);

    await page.getByTestId('speechHeaderLP-inactive').click();
    await page
      .getByTestId(/^stage-/)
      .first()
      .waitFor();
    const path = await scrollThrough(page, FLUNG);

    const besideEmpty = async (
      what: string,
      { frames, height }: typeof path,
      step?: number,
    ): Promise<Row> => {
      const empty = await browser.newPage({ viewport: SCREENS.phone });
      await empty.setContent(`<div style="height:${height}px"></div>`);
      const alone = await scrollThrough(empty, step);
      await empty.close();
      return {
        name: `speech app: scroll through ${what}`,
        measured: tell(frames),
        comparedWith: `an empty page, ${tell(alone.frames)}`,
        aim: `none over ${LONG} ms`,
      };
    };
    return [
      await besideEmpty('the home page', home),
      await besideEmpty(`a path of ${STAGES} stages`, path, FLUNG),
    ];
  } finally {
    await browser.close();
    await shell.stop();
    rmSync(dataDir, { recursive: true, force: true });
  }
}

const bench: Bench = async () => [...(await warmStart()), ...(await scrolling())];

export default bench;
