import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { GameVersionsResponse } from '#messages/generated/apipb/registry.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { learnRetiredGames, retiredGames } from './retiredGames.ts';

installTestHost();

test('a service that names few of the games retires none, and is not asked over and over', async () => {
  vi.spyOn(console, 'info').mockReturnValue();
  const ask = vi
    .spyOn(RegistryService.prototype, 'getLatestVersions')
    .mockResolvedValue(GameVersionsResponse.create({ results: [{ gameId: 'a' }] }));
  expect(await learnRetiredGames()).toBe(false);
  expect(ask).not.toHaveBeenCalled();
  const games = ['a', 'b', 'c'].map((gameId) =>
    GameRelease.create({ gameId, version: '1.0.0', gameManifest: { metadata: [{}] } }),
  );
  store.dispatch({ type: 'GamesSuccess', games });
  for (const _ of [1, 2]) expect(await learnRetiredGames()).toBe(true);
  expect(ask).toHaveBeenCalledTimes(1);
  expect(retiredGames().size).toBe(0);
});
