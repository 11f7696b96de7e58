import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { GameVersionsResponse } from '#messages/generated/apipb/registry.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import type { RoadProps } from './road/index.tsx';

const { directories } = installTestHost();
vi.mock('./road/index.tsx', () => ({
  Road: ({ levels, onChoose }: Pick<RoadProps, 'levels' | 'onChoose'>) =>
    levels.map((level) => (
      <button key={level.level} type="button" onClick={() => onChoose(level)}>
        {level.gameId}
      </button>
    )),
}));

/** Two children with a level each. */
async function start(gameOfLevel: string) {
  vi.resetModules();
  pretend({ info: { ...directories } });
  const { store } = await import('#app/store/index.ts');
  const { addIncompleteLevel } = await import('#games/path/levels.ts');
  const labels = { 'lp-weight': '100', 'lp-frequency': '4', 'lp-penalty': '40' };
  const games = ['retired', 'offered'].map((gameId) =>
    GameRelease.create({
      gameId,
      version: '1.0.0',
      gameManifest: { labels, languages: ['en'], metadata: [{ language: 'en' }] },
    }),
  );
  const { createGame } = await import('#games/records.ts');
  const list = games.flatMap((game) => createGame(game, 'en') ?? []);
  store.dispatch({ type: 'GamesSetList', games, list });
  const select = (id: string) =>
    act(async () => {
      store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id, active: true }) });
    });
  for (const id of ['can', 'ece']) addIncompleteLevel(id, 1, gameOfLevel);
  const { LearningPathView } = await import('./LearningPathView.tsx');
  const show = () =>
    render(
      <Provider store={store}>
        <LearningPathView />
      </Provider>,
    );
  return { store, select, show };
}

test('a path that was opened without a network loses its retired games once there is one', async () => {
  const { select, show } = await start('retired');
  const { RegistryService } = await import('#sdk/rpc/clients.ts');
  const { gamesDir } = await import('#games/packages.ts');
  const { mkdir } = await import('#sdk/files.ts');
  // A download that has never come to its end
  mkdir(`${gamesDir}/retired/1.0.0`);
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
  show();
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

test('a child without a first test finds a road too', async () => {
  const { select, show } = await start('offered');
  await select('bo');
  show();
  expect((await screen.findAllByRole('button')).length).toBeGreaterThan(1);
});

test.each([
  ['to the next level', 'can', 2],
  ['back to an earlier one', 'ece', 0],
])(
  'the road leads %s without a touch when the runner has not told the end of a game',
  async (_, id, chosen) => {
    const { store, select, show } = await start('offered');
    const { modules } = await import('#sdk/native/modules.ts');
    const { addIncompleteLevel, getLevel, keepLevel } = await import('#games/path/levels.ts');
    const { learningPathData } = await import('#games/path/learningPathData.ts');
    const open = vi.spyOn(modules.KavuniGame, 'openGame').mockReset().mockReturnValue();
    for (const level of [2, 3]) addIncompleteLevel(id, level, 'offered');
    const win = (number: number) => {
      const level = getLevel(id, number);
      if (level) keepLevel({ ...level, completedAt: new Date() });
    };
    win(1);
    await select(id);
    show();
    await screen.findAllByRole('button');
    await act(async () => {
      store.dispatch({ type: 'SetIsInGame', isInGame: true });
      win(2);
      await learningPathData(id).refresh(true);
    });
    // As a switch or a screen reader presses. The child still seems to stand at the second level.
    const press = (place: number) =>
      fireEvent.click(screen.getAllByRole('button')[place] as Element);
    press(1);
    expect(open).not.toHaveBeenCalled();
    for (const _ of [1, 2]) press(chosen);
    expect(open).toHaveBeenCalledOnce();
  },
);
