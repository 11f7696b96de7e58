import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { GameVersionsResponse } from '#messages/generated/apipb/registry.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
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

/** Adds a level with the game `gameOfLevel` for each of the children "can" and "ece". */
async function setUp(gameOfLevel: string) {
  vi.resetModules();
  mockDevice({ info: { ...directories } });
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

test('replaces retired games on the path when the network returns', async () => {
  const { select, show } = await setUp('retired');
  const { RegistryService } = await import('#sdk/rpc/clients.ts');
  const { gamesDir } = await import('#games/packages.ts');
  const { mkdir } = await import('#sdk/files.ts');
  // An incomplete download of the retired game
  mkdir(`${gamesDir}/retired/1.0.0`);
  let respond = (_: GameVersionsResponse) => {};
  const getLatestVersions = vi
    .spyOn(RegistryService.prototype, 'getLatestVersions')
    .mockRejectedValueOnce(new Error('no network'))
    .mockImplementation(
      () =>
        new Promise((resolve) => {
          respond = resolve;
        }),
    );
  await select('can');
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  show();
  await act(() => vi.advanceTimersByTimeAsync(20_000));
  expect(getLatestVersions).toHaveBeenCalledTimes(2);
  screen.getByText('retired');
  await select('ece');
  screen.getByText('retired');
  await act(async () => respond(GameVersionsResponse.create({ results: [{ gameId: 'offered' }] })));
  screen.getByText('offered');
  await select('can');
  screen.getByText('offered');
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(getLatestVersions).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});

test('shows levels for a child who has not taken the developmental test', async () => {
  const { select, show } = await setUp('offered');
  await select('bo');
  show();
  expect((await screen.findAllByRole('button')).length).toBeGreaterThan(1);
});

test.each([
  ['the next level', 'can', 2],
  ['an earlier level', 'ece', 0],
])(
  'opens %s when a screen reader presses it, even if the end of the last game was not reported',
  async (_, id, buttonIndex) => {
    const { store, select, show } = await setUp('offered');
    const { modules } = await import('#sdk/native/modules.ts');
    const { addIncompleteLevel, getLevel, saveLevel } = await import('#games/path/levels.ts');
    const { learningPathData } = await import('#games/path/learningPathData.ts');
    const openGame = vi.spyOn(modules.KavuniGame, 'openGame').mockReset().mockReturnValue();
    for (const level of [2, 3]) addIncompleteLevel(id, level, 'offered');
    const completeLevel = (number: number) => {
      const level = getLevel(id, number);
      if (level) saveLevel({ ...level, completedAt: new Date() });
    };
    completeLevel(1);
    await select(id);
    show();
    await screen.findAllByRole('button');
    await act(async () => {
      store.dispatch({ type: 'SetIsInGame', isInGame: true });
      completeLevel(2);
      await learningPathData(id).refresh(true);
    });
    // A click without a touch, as by a screen reader
    const press = (index: number) =>
      fireEvent.click(screen.getAllByRole('button')[index] as Element);
    // Level 2 is completed, but the road still shows it as the next one
    press(1);
    expect(openGame).not.toHaveBeenCalled();
    for (const _ of [1, 2]) press(buttonIndex);
    expect(openGame).toHaveBeenCalledOnce();
  },
);
