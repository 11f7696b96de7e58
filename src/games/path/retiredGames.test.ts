import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { GameVersionsResponse } from '#messages/generated/apipb/registry.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { fetchRetiredGames, retiredGames } from './retiredGames.ts';

installTestHost();

test('keeps all games when the registry lists only a few, and requests the list only once', async () => {
  vi.spyOn(console, 'info').mockReturnValue();
  const getLatestVersions = vi
    .spyOn(RegistryService.prototype, 'getLatestVersions')
    .mockResolvedValue(GameVersionsResponse.create({ results: [{ gameId: 'a' }] }));
  expect(await fetchRetiredGames()).toBe(false);
  expect(getLatestVersions).not.toHaveBeenCalled();
  const games = ['a', 'b', 'c'].map((gameId) =>
    GameRelease.create({ gameId, version: '1.0.0', gameManifest: { metadata: [{}] } }),
  );
  store.dispatch({ type: 'GamesSuccess', games });
  for (const _ of [1, 2]) expect(await fetchRetiredGames()).toBe(true);
  expect(getLatestVersions).toHaveBeenCalledTimes(1);
  expect(retiredGames().size).toBe(0);
});
