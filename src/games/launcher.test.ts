import { afterEach, expect, test, vi } from 'vitest';
import { selectChild, updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { fromBase64 } from '#messages/base64.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import { StartGame } from '#messages/generated/family/game_bridge.ts';
import { fromUtf8, toUtf8 } from '#messages/text.ts';
import { modules } from '#sdk/native/modules.ts';
import { storage } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { detectMissedGameEnd } from './gameEvents.ts';
import { resetCounter, startGame, startLPGameByNumber } from './launcher.ts';
import { saveGameState } from './outbox.ts';
import { createGame } from './records.ts';

const levels = vi.hoisted(() => [{ gameId: 'c' }, { gameId: 'gone' }, { gameId: 'a' }]);
vi.mock('./path/levels.ts', () => ({
  getLevelGames: () => [],
  getLevels: () => levels,
}));
installTestHost();

const supportsQueue = { 'supports-provisioner': 'true' };
const labels = {
  a: supportsQueue,
  b: supportsQueue,
  c: supportsQueue,
  alone: { ...supportsQueue, 'no-game-jump': 'yes' },
};
const releases = Object.entries(labels).map(([gameId, gameLabels]) =>
  GameRelease.create({
    gameId,
    version: '1.0.0',
    gameManifest: {
      languages: ['en'],
      metadata: [{ language: 'en', icon: 'icon.png', visibleName: `Game ${gameId}` }],
      labels: gameLabels,
      options: {
        voice: { type: 'boolean', default: '1' },
        rounds: { type: 'integer', default: '3.7' },
        none: { type: 'number' },
        scene: { type: 'scene', default: 'sea' },
      },
    },
  }),
);

const openGame = vi.spyOn(modules.KavuniGame, 'openGame').mockReturnValue();
const addToQueue = vi.spyOn(modules.KavuniGame, 'addGameToQueue').mockReturnValue();
const decodeMessage = (text: string) => StartGame.decode(fromBase64(text));
const queuedGameIds = () => addToQueue.mock.calls.map(([text]) => decodeMessage(text).game?.gameId);
const gameOf = (id: string) => store.getState().games.listKv[id];

store.dispatch(updateProfile(Profile.create({ language: 'tr' })));
const settings = toUtf8(JSON.stringify({ name: 'Işık', rounds: 5, scene: 'farm' }));
store.dispatch(
  selectChild(
    Child.create({
      id: 'ann',
      language: 'en',
      soundsEnabled: true,
      games: Object.keys(labels).map((id) => ({ id, active: id !== 'b', settings })),
    }),
  ),
);
store.dispatch({
  type: 'SetGamesAndCategories',
  games: releases,
  list: releases.flatMap((release) => createGame(release, 'en') ?? []),
  categories: [],
});

afterEach(() => {
  openGame.mockClear();
  addToQueue.mockClear();
});

test('passes default settings to a game, overridden by the saved ones and by those of this start', async () => {
  await startGame(gameOf('a'), { scene: 'moon' });
  const message = decodeMessage(openGame.mock.calls[0]?.[0]);
  expect(JSON.parse(fromUtf8(message.settings))).toEqual({
    voice: false,
    rounds: 5,
    none: null,
    scene: 'moon',
    name: 'Işık',
  });
  expect(message).toMatchObject({
    lpMode: false,
    disableGameJump: false,
    child: { sound: true },
  });
  expect(message.game).toMatchObject({ image: '/a/1.0.0/icon.png', language: 'en' });
  expect(queuedGameIds()).toEqual(['c']);
  expect(store.getState().games.isInGame).toBe(true);
});

test('passes the unsent state of a game to it when it is opened again', async () => {
  saveGameState('a', 'a house');
  await startGame(gameOf('a'));
  const { localSettings } = decodeMessage(openGame.mock.calls[0]?.[0]);
  expect(fromUtf8(localSettings)).toBe('a house');
});

test('queues no games after one with the label no-game-jump', async () => {
  await startGame(gameOf('alone'));
  expect(decodeMessage(openGame.mock.calls[0]?.[0])).toMatchObject({
    disableGameJump: true,
    queue: [],
  });
  expect(queuedGameIds()).toEqual([]);
});

test("queues the games of the path's levels, and names them in the notifications", async () => {
  const data = ['c', 'a', 'b'].map((gameId, index) => ({ gameId, level: index + 1 }));
  store.dispatch({ type: 'LPSetCurrentLevelAndData', level: 3, data: [{ level: 0 }, ...data] });
  resetCounter();
  await startLPGameByNumber(3, 'b');
  await startLPGameByNumber(3, 'unknown');
  const message = decodeMessage(openGame.mock.calls[0]?.[0]);
  expect(message).toMatchObject({ lpMode: true, lpLevel: 3 });
  expect(message.terminationNotifications[2]?.title).toContain('Game a');
  expect(queuedGameIds()).toEqual(['c', 'a']);
  expect([resetCounter(), resetCounter()]).toEqual([1, 0]);
});

test('reads unsent states and encodes messages only a few times, however many levels are queued', async () => {
  levels.push(...new Array(50).fill({ gameId: 'a' }));
  const queries = vi.spyOn(storage().db, 'query');
  const encodings = vi.spyOn(StartGame, 'encode');
  await startLPGameByNumber(1, 'b');
  levels.length = 3;
  expect(addToQueue).toHaveBeenCalledTimes(52);
  expect(queries.mock.calls.length).toBeLessThan(5);
  expect(encodings.mock.calls.length).toBeLessThan(5);
});

test('resets isInGame when the game runner fails to open a game', async () => {
  openGame.mockImplementationOnce(() => {
    throw new Error('no runner');
  });
  await startGame(gameOf('a'));
  await vi.waitFor(() => expect(store.getState().games.isInGame).toBe(false));
});

test('resets isInGame when the app is touched long after the start of a game', async () => {
  await startGame(gameOf('a'));
  detectMissedGameEnd();
  expect(store.getState().games.isInGame).toBe(true);
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 20_000);
  detectMissedGameEnd();
  expect(store.getState().games.isInGame).toBe(false);
  clock.mockRestore();
});
