import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { selectChild, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { changeSettings } from '#games/changeSettings.ts';
import { createGame } from '#games/records.ts';
import { fromBase64 } from '#messages/base64.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { StartGame } from '#messages/generated/family/game_bridge.ts';
import { fromUtf8 } from '#messages/text.ts';
import { modules } from '#sdk/native/modules.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { SceneScroller } from './SceneScroller.tsx';

installTestHost();

const scene = (id: string) => ({ [id]: { id, type: 'scene', scene: { parentId: 'day' } } });
const games = [
  GameRelease.create({
    gameId: 'g',
    version: '1.0.0',
    gameManifest: {
      languages: ['en'],
      metadata: [{ language: 'en' }],
      options: { ...scene('morning'), ...scene('noon'), ...scene('night') },
    },
  }),
];

test('starts the game with each tapped scene, and leaves out a scene that the parents have hidden', async () => {
  vi.useFakeTimers();
  const openGame = vi.spyOn(modules.KavuniGame, 'openGame').mockReturnValue();
  const child = Child.create({ id: 'ann', language: 'en' });
  store.dispatch(updateChildren(child));
  store.dispatch(selectChild(child));
  const list = games.flatMap((game) => createGame(game, 'en') ?? []);
  store.dispatch({ type: 'GamesSetList', games, list });
  changeSettings('ann', 'g', { item_scene_night: true });
  render(
    <Provider store={store}>
      <SceneScroller
        isOpen
        gameId="g"
        sceneCategory="day"
        games={list}
        onScroll={() => {}}
        backToCategory={() => {}}
      />
    </Provider>,
  );
  for (const tile of screen.getAllByTestId(/^scene-/)) {
    fireEvent.click(tile);
    await act(() => vi.advanceTimersByTimeAsync(1000));
  }
  const messages = openGame.mock.calls.map(([message]) => StartGame.decode(fromBase64(message)));
  const scenes = messages.map(({ settings }) => JSON.parse(fromUtf8(settings)).scene);
  expect(scenes).toEqual(['morning', 'noon']);
  vi.useRealTimers();
});
