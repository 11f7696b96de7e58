import { setTimeout } from 'node:timers/promises';
import type { Exercise, Stage, TrackStages } from '#messages/generated/kavuni/speech/v1/speech.ts';
import type { SeedContent } from '../../backend/seed/content.ts';
import { DEFAULT_DEVICE, deviceToQuery, SCREEN_SIZES } from '../../shell/device.ts';
import { login, saveSession } from '../../tests/journeys/session.ts';
import type { Bench, Row } from './bench.ts';
import { withBrowser } from './browser.ts';
import { describeFrames, LONG_FRAME_MS } from './frames.ts';
import { scrollThrough } from './scroll.ts';
import { measureWarmStart } from './warmStart.ts';

const EXERCISES = 500;
const STAGES = 200;
/** Points per frame. */
const FLING_STEP = 240;
const device = { app: 'speech', edition: 'speech' } as const;

const idleStart = `
  import { setFirstPage } from '#app/navigation/firstPage.ts';
  export async function launch(onReady) {
    onReady();
    setFirstPage({ name: 'Home' });
  }`;

function fillExercises({ speech: { exercises } }: SeedContent): void {
  const originals = [...exercises];
  for (let i = exercises.length; i < EXERCISES; i++) {
    const original = originals[i % originals.length] as Exercise;
    exercises.push({ ...original, id: `${original.id}-${i}`, index: i });
  }
}

async function measureStart(): Promise<Row[]> {
  const { app, idle, hostCalls } = await measureWarmStart({
    device,
    idleStart,
    prepare: ({ backend }) => fillExercises(backend.content),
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

function fillPath({ speech: { tracks } }: SeedContent): void {
  const [{ stages }] = tracks as [TrackStages];
  const originals = [...stages];
  for (let i = stages.length; i < STAGES; i++) {
    const original = originals[i % originals.length] as Stage;
    stages.push({ ...original, id: `${original.id}-${i}`, index: i });
  }
}

async function measureScrolling(): Promise<Row[]> {
  return withBrowser(async ({ shell, browser }) => {
    fillExercises(shell.backend.content);
    fillPath(shell.backend.content);
    const page = await browser.newPage({ viewport: SCREEN_SIZES.phone });
    await page.goto(`${shell.url}/app?${deviceToQuery({ ...DEFAULT_DEVICE, ...device })}&silent`);
    await saveSession(page, await login(shell));
    await page.reload();
    await page.getByTestId('category-lips').waitFor();
    await page.waitForFunction(() => [...document.images].every(({ complete }) => complete));
    // Wait for the background work after the start: downloads, reminders and the refresh.
    await setTimeout(15_000);
    const homeScroll = await scrollThrough(page);

    await page.getByTestId('speechHeaderLP-inactive').click();
    await page
      .getByTestId(/^stage-/)
      .first()
      .waitFor();
    const pathScroll = await scrollThrough(page, FLING_STEP);

    const compareWithEmpty = async (
      screenName: string,
      { frames, height }: typeof pathScroll,
      pointsPerFrame?: number,
    ): Promise<Row> => {
      const emptyPage = await browser.newPage({ viewport: SCREEN_SIZES.phone });
      await emptyPage.setContent(`<div style="height:${height}px"></div>`);
      const emptyScroll = await scrollThrough(emptyPage, pointsPerFrame);
      await emptyPage.close();
      return {
        name: `speech app: scroll through ${screenName}`,
        measured: describeFrames(frames),
        comparedWith: `an empty page, ${describeFrames(emptyScroll.frames)}`,
        aim: `none over ${LONG_FRAME_MS} ms`,
      };
    };
    return [
      await compareWithEmpty('the home page', homeScroll),
      await compareWithEmpty(`a path of ${STAGES} stages`, pathScroll, FLING_STEP),
    ];
  });
}

const bench: Bench = async () => [...(await measureStart()), ...(await measureScrolling())];

export default bench;
