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
import { noteTouch } from './gameEvents.ts';
import { resetCounter, startGame, startLPGameByNumber } from './launcher.ts';
import { keepGameState } from './outbox.ts';
import type { GameRecord } from './record.ts';
import { createGame } from './records.ts';

const levels = vi.hoisted(() => [{ gameId: 'c' }, { gameId: 'gone' }, { gameId: 'a' }]);
vi.mock('./path/levels.ts', () => ({
  getLevelGames: () => [],
  getLevels: () => levels,
}));
installTestHost();

const follows = { 'supports-provisioner': 'true' };
const labels = { a: follows, b: follows, c: follows, alone: { ...follows, 'no-game-jump': 'yes' } };
const releases = Object.entries(labels).map(([gameId, own]) =>
  GameRelease.create({
    gameId,
    version: '1.0.0',
    gameManifest: {
      languages: ['en'],
      metadata: [{ language: 'en', icon: 'icon.png', visibleName: `Game ${gameId}` }],
      labels: own,
      options: {
        voice: { type: 'boolean', default: '1' },
        rounds: { type: 'integer', default: '3.7' },
        none: { type: 'number' },
        scene: { type: 'scene', default: 'sea' },
      },
    },
  }),
);

const opened = vi.spyOn(modules.KavuniGame, 'openGame').mockReturnValue();
const queued = vi.spyOn(modules.KavuniGame, 'addGameToQueue').mockReturnValue();
const read = (text: string) => StartGame.decode(fromBase64(text));
const idsInQueue = () => queued.mock.calls.map(([text]) => read(text).game?.gameId);
const gameOf = (id: string) => store.getState().games.listKv[id] as GameRecord;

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
  opened.mockClear();
  queued.mockClear();
});

test('a game gets its defaults, the saved settings over them and those of this start on top', async () => {
  await startGame(gameOf('a'), { scene: 'moon' });
  const message = read(opened.mock.calls[0]?.[0] as string);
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
  expect(idsInQueue()).toEqual(['c']);
  expect(store.getState().games.isInGame).toBe(true);
});

test('a game that is opened again without a network has what the child made in it', async () => {
  keepGameState('a', 'a house');
  await startGame(gameOf('a'));
  const { localSettings } = read(opened.mock.calls[0]?.[0] as string);
  expect(fromUtf8(localSettings)).toBe('a house');
});

test('a game that must stay alone gets no queue', async () => {
  await startGame(gameOf('alone'));
  expect(read(opened.mock.calls[0]?.[0] as string)).toMatchObject({
    disableGameJump: true,
    queue: [],
  });
  expect(idsInQueue()).toEqual([]);
});

test('a level is followed by the games of the later ones, and its notices name their games', async () => {
  const data = ['c', 'a', 'b'].map((gameId, at) => ({ gameId, level: at + 1 }));
  store.dispatch({ type: 'LPSetCurrentLevelAndData', level: 3, data: [{ level: 0 }, ...data] });
  resetCounter();
  await startLPGameByNumber(3, 'b');
  await startLPGameByNumber(3, 'unknown');
  const message = read(opened.mock.calls[0]?.[0] as string);
  expect(message).toMatchObject({ lpMode: true, lpLevel: 3 });
  expect(message.terminationNotifications[2]?.title).toContain('Game a');
  expect(idsInQueue()).toEqual(['c', 'a']);
  expect([resetCounter(), resetCounter()]).toEqual([1, 0]);
});

test('what waits of a child is read once, and each game written once, however many levels follow', async () => {
  levels.push(...new Array(50).fill({ gameId: 'a' }));
  const reads = vi.spyOn(storage().db, 'query');
  const writes = vi.spyOn(StartGame, 'encode');
  await startLPGameByNumber(1, 'b');
  levels.length = 3;
  expect(queued).toHaveBeenCalledTimes(52);
  expect(reads.mock.calls.length).toBeLessThan(5);
  expect(writes.mock.calls.length).toBeLessThan(5);
});

test('a runner that fails leaves nobody in a game', async () => {
  opened.mockImplementationOnce(() => {
    throw new Error('no runner');
  });
  await startGame(gameOf('a'));
  await vi.waitFor(() => expect(store.getState().games.isInGame).toBe(false));
});

test('whoever touches the app again has left the game, also when the runner does not say so', async () => {
  await startGame(gameOf('a'));
  noteTouch();
  expect(store.getState().games.isInGame).toBe(true);
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 20_000);
  noteTouch();
  expect(store.getState().games.isInGame).toBe(false);
  clock.mockRestore();
});
