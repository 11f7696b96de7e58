import { GameRelease } from '#messages/generated/apipb/game.ts';
import { cacheGames } from '#sdk/storage/index.ts';
import { DEFAULT_DEVICE, installationOf } from '../../shell/device.ts';
import { createHost } from '../../shell/host/index.ts';
import type { Bench } from './bench.ts';
import { sampleGames } from './sample.ts';
import { measureWarmStart } from './warmStart.ts';

const idleStart = `
  import { changePage } from '#app/actions.ts';
  import { store } from '#app/store/index.ts';
  export async function launch(onReady) {
    onReady();
    store.dispatch(changePage('lp_prepare', 'bootstrap'));
  }`;

function fillDevice(dataDir: string): void {
  const host = createHost({ dataDir, device: installationOf(DEFAULT_DEVICE) });
  globalThis.$kavuni = host;
  cacheGames(sampleGames(500).map((game) => GameRelease.create(game)));
  host.close();
}

const bench: Bench = async () => {
  const { app, idle, hostCalls } = await measureWarmStart({ idleStart, fill: fillDevice });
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
};

export default bench;
