import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import type { LPLevel } from '#games/path/slice.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { GameVersionsResponse } from '#messages/generated/apipb/registry.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

const { directories } = installTestHost();
vi.mock('./road/index.tsx', () => ({
  Road: ({ levels }: { levels: LPLevel[] }) => levels.map(({ gameId }) => gameId).join(' '),
}));

test('a path that was opened without a network loses its retired games once there is one', async () => {
  vi.resetModules();
  pretend({ info: { ...directories } });
  const { store } = await import('#app/store/index.ts');
  const { addIncompleteLevel } = await import('#games/path/levels.ts');
  const { RegistryService } = await import('#sdk/rpc/clients.ts');
  const { LearningPathView } = await import('./LearningPathView.tsx');
  const labels = { 'lp-weight': '100', 'lp-frequency': '4', 'lp-penalty': '40' };
  const games = ['retired', 'offered'].map((gameId) =>
    GameRelease.create({
      gameId,
      version: '1.0.0',
      gameManifest: { labels, languages: ['en'], metadata: [{ language: 'en' }] },
    }),
  );
  store.dispatch({ type: 'GamesSuccess', games });
  const select = (id: string) =>
    act(async () => {
      store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id, active: true }) });
    });
  for (const id of ['can', 'ece']) addIncompleteLevel(id, 1, 'retired');

  let answer = (_: GameVersionsResponse) => {};
  const ask = vi
    .spyOn(RegistryService.prototype, 'getLatestVersions')
    .mockRejectedValueOnce(new Error('no network'))
    .mockImplementation(
      () =>
        new Promise((resolve) => {
          answer = resolve;
        }),
    );
  await select('can');
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  render(
    <Provider store={store}>
      <LearningPathView />
    </Provider>,
  );
  await act(() => vi.advanceTimersByTimeAsync(20_000));
  expect(ask).toHaveBeenCalledTimes(2);
  screen.getByText('retired');
  await select('ece');
  screen.getByText('retired');
  await act(async () => answer(GameVersionsResponse.create({ results: [{ gameId: 'offered' }] })));
  screen.getByText('offered');
  await select('can');
  screen.getByText('offered');
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(ask).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
