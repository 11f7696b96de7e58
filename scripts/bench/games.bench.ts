import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { build } from 'vite';
import { Child } from '#messages/generated/apipb/child.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { BatchResponse } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { toUtf8 } from '#messages/text.ts';
import { createHost } from '../../shell/host/index.ts';
import { pretend } from '../../shell/testing/device.ts';
import { common } from '../../shell/vite/common.ts';
import { type Bench, compare } from './bench.ts';
import { categories, sampleGames } from './sample.ts';

const bench: Bench = async () => {
  const dataDir = mkdtempSync(join(tmpdir(), 'bench-'));
  const host = createHost({ dataDir, device: 'bench' });
  globalThis.$kavuni = host;
  pretend();
  try {
    await build({
      ...common,
      configFile: false,
      logLevel: 'error',
      ssr: { noExternal: true, target: 'node', resolve: { mainFields: common.resolve.mainFields } },
      build: {
        outDir: dataDir,
        ssr: fileURLToPath(new URL('./records.ts', import.meta.url)),
      },
    });
    const app: typeof import('./records.ts') = await import(
      pathToFileURL(join(dataDir, 'records.js')).href
    );
    const bytes = BatchResponse.encode({ games: sampleGames(500) });
    const { games } = BatchResponse.decode(bytes);
    const groups = categories.map((name) => GameCategory.create({ name, locales: [{}] }));
    const profile = Profile.create({ id: 'parent' });
    const [ann, ben] = ['ann', 'ben'].map((id) =>
      Child.create({
        id,
        language: 'en',
        games: games.map(({ gameId }) => ({ id: gameId, settings: toUtf8('{"rounds":3}') })),
      }),
    ) as [Child, Child];
    const { store } = app;
    store.dispatch({ type: 'CommonProfileUpdate', profile });
    store.dispatch({ type: 'SetGamesAndCategories', games, list: [], categories: groups });
    let turn = 0;
    const decode = { name: 'decoding them', work: () => BatchResponse.decode(bytes), aim: '0.5' };
    return [
      ...(await compare(
        'prepare 500 games for a child',
        () => app.prepareGamesForChild(ann, profile, games, groups),
        [decode],
      )),
      ...(await compare(
        'change the child of 500 games',
        () => store.dispatch(app.updateGamesForChild(turn++ % 2 ? ann : ben)),
        [decode],
      )),
    ];
  } finally {
    globalThis.$kavuni = undefined;
    host.close();
    rmSync(dataDir, { recursive: true });
  }
};

export default bench;
