import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { GameVersionsResponse } from '#messages/generated/apipb/registry.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { Manager } from './manager.ts';
import { gameExportDir } from './packages.ts';
import type { GameRecord } from './record.ts';

const host = installTestHost();

test("downloads the packages of the child's active games", async () => {
  const list = ['bubbles', 'removed', 'letters'].map(
    (gameId) => ({ gameId, isActive: gameId !== 'removed' }) as GameRecord,
  );
  store.dispatch({ type: 'GamesSetList', list, games: [] });
  const task = { gameId: 'bubbles', version: '1.0.0', tarballUrl: 'https://games.test/a.zip' };
  const getLatestVersions = vi
    .spyOn(RegistryService.prototype, 'getLatestVersions')
    .mockResolvedValue(GameVersionsResponse.create({ results: [task] }));
  const startDownload = vi.spyOn(host, 'game_download').mockReturnValue();
  await new Manager(store.getState().common.cloud, store).run();
  expect(getLatestVersions.mock.lastCall?.[0]).toMatchObject({ gameIds: ['bubbles', 'letters'] });
  expect(startDownload).toHaveBeenCalledWith(task.tarballUrl, gameExportDir(task));
});
