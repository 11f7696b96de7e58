import { status } from '@grpc/grpc-js';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { GameEntryRequest_RequestType as RequestType } from '#messages/generated/apipb/account.ts';
import { services } from '#messages/generated/services.ts';
import { games as seedGames } from '../seed/games.ts';
import { claimsOf, createCaller, postForm, withBackend } from '../testing.ts';

const held = withBackend();
const api = services['kavuni.v2.ApiService'];
const batch = services['kavuni.batcher.v1.BatchService'];

type Family = Awaited<ReturnType<typeof register>>;
let mine: Family;
let other: Family;

async function register(name: string) {
  const session = await postForm(`http://${held.backend.httpAddress}/accounts/register`, {
    username: `${name}@example.com`,
    password: 'secret',
    first_name: name,
    last_name: 'Hill',
    locale: 'de-DE',
    language: 'de',
  });
  const id = claimsOf(session).sub as string;
  const caller = createCaller(held.backend.rpcAddress, session.access_token);
  const child = await caller.call(api.addChild, {
    parentId: id,
    firstName: 'Mia',
    active: true,
    childInfo: { color: 'blue' },
  });
  return { ...caller, id, child };
}

beforeAll(async () => {
  mine = await register('mine');
  other = await register('other');
});
afterAll(() => {
  mine.close();
  other.close();
});

test('a profile begins with what was registered and changes by its mask alone', async () => {
  const before = await mine.call(api.getProfile, { id: mine.id });
  expect(before).toMatchObject({ email: 'mine@example.com', firstName: 'mine', language: 'de' });

  await mine.call(api.updateProfile, {
    fields: { paths: ['labels.consent', 'labels.headless', 'timezone'] },
    profile: { id: mine.id, timezone: -5, labels: { consent: 'true', headless: 'true' } },
  });
  const after = await mine.call(api.updateProfile, {
    fields: { paths: ['first_name', 'labels.headless'] },
    profile: { id: mine.id, firstName: 'Ayşe', lastName: 'ignored', labels: { consent: 'no' } },
  });
  expect(after).toMatchObject({ firstName: 'Ayşe', lastName: 'Hill', timezone: -5 });
  expect(after.labels).toEqual({ consent: 'true' });
  expect(after.lastUpdated).toBeGreaterThan(before.lastUpdated);

  const unmasked = { profile: { id: mine.id, firstName: 'nobody' } };
  expect(await mine.call(api.updateProfile, unmasked)).toEqual(after);
});

test('a child keeps what the mask does not name', async () => {
  const { id } = mine.child;
  await mine.call(api.updateChild, {
    fields: { paths: ['child_info.dt-12', 'birth_day'] },
    child: { id, birthDay: 1_500_000_000, childInfo: { 'dt-12': 'yes' } },
  });
  const { child } = await mine.call(api.batchUpdateChildren, {
    fields: { paths: ['language'] },
    child: { language: 'tr' },
    ids: [id],
  });
  expect(child[0]).toMatchObject({
    firstName: 'Mia',
    language: 'tr',
    birthDay: 1_500_000_000n,
    childInfo: { color: 'blue', 'dt-12': 'yes' },
  });
  expect((await mine.call(api.getChildren, { profileId: mine.id })).children).toEqual(child);
});

test('game entries come to be with the first change', async () => {
  const childId = mine.child.id;
  const change = (gameId: string, type: RequestType, text = '') =>
    mine.call(api.updateGameEntry, { childId, gameId, type, settings: Buffer.from(text) });

  await change('a', RequestType.DEACTIVATE);
  await change('b', RequestType.SETTINGS, '{"pieces":"6"}');
  await change('b', RequestType.LOCALSETTINGS, 'state of the game');
  await expect(change('b', RequestType.SETTINGS, '{"pieces"')).rejects.toMatchObject({
    code: status.INVALID_ARGUMENT,
  });
  const { games } = await change('a', RequestType.ACTIVATE);
  expect(games.map(({ id, active }) => [id, active])).toEqual([
    ['a', true],
    ['b', true],
  ]);
  expect(Buffer.from(games[1].settings).toString()).toBe('{"pieces":"6"}');
  expect(Buffer.from(games[1].localSettings).toString()).toBe('state of the game');
});

test('stars add up, and a consumed action is gone', async () => {
  const earned = { childId: mine.child.id, starsEarned: 4, levelStarCount: 4 };
  await mine.call(api.updateProgress, earned);
  const levelUp = { ...earned, levelStarCount: 1, newLevel: 2, badgesEarned: [{ name: 'level1' }] };
  const child = await mine.call(api.updateProgress, levelUp);
  expect(child).toMatchObject({ totalStarCount: 8, levelStarCount: 1, level: 2 });
  expect(child.badges).toHaveLength(1);

  const request = { profileId: mine.id, constraints: [1] };
  const action = { kind: 'app-review', editions: ['kavuni'] };
  await mine.call(api.addProfileAction, { ...request, action });
  const { actions } = await mine.call(api.addProfileAction, { ...request, action });
  expect(actions).toHaveLength(1);
  const consumed = { profileId: mine.id, actionId: actions[0].id };
  expect((await mine.call(api.consumeAction, consumed)).actions).toEqual([]);
});

test('nobody reaches into another family', async () => {
  const childId = other.child.id;
  const denied = { code: status.PERMISSION_DENIED };
  const attempts = [
    mine.call(api.getProfile, { id: other.id }),
    mine.call(api.updateProfile, { profile: { id: other.id } }),
    mine.call(api.addChild, { parentId: other.id }),
    mine.call(api.getChild, { childId }),
    mine.call(api.getChildren, { profileId: other.id }),
    mine.call(api.updateChild, { child: { id: childId }, fields: { paths: ['active'] } }),
    mine.call(api.batchUpdateChildren, { ids: [mine.child.id, childId], child: {} }),
    mine.call(api.updateGameEntry, { childId, gameId: 'a' }),
    mine.call(api.updateProgress, { childId }),
    mine.stream(batch.getStream, { userId: other.id }),
  ];
  for (const [index, attempt] of (await Promise.allSettled(attempts)).entries()) {
    expect(attempt, `attempt ${index}`).toMatchObject({ status: 'rejected', reason: denied });
  }

  const anybody = createCaller(held.backend.rpcAddress);
  await expect(anybody.call(api.getProfile, { id: mine.id })).rejects.toMatchObject({
    code: status.UNAUTHENTICATED,
  });
  anybody.close();

  const theft = { id: mine.child.id, parentId: other.id };
  await expect(
    mine.call(api.updateChild, { child: theft, fields: { paths: ['parent_id'] } }),
  ).rejects.toMatchObject({ code: status.INVALID_ARGUMENT });
});

test('the start-up stream brings everything, and can be cut in the middle', async () => {
  const parts = await mine.stream(batch.getStream, { userId: mine.id });
  const categories = parts.flatMap((part) => part.categories.map(({ name }) => name));
  const games = parts.flatMap(({ game }) => game ?? []);
  expect(parts.find(({ user }) => user)?.user?.id).toBe(mine.id);
  expect(parts.flatMap(({ children }) => children)).toHaveLength(1);
  expect(games).toHaveLength(seedGames.length);
  for (const { gameManifest } of games) {
    expect(categories).toContain(gameManifest?.labels.categories);
  }

  held.backend.faults.set('kavuni.batcher.v1.BatchService/GetStream', { kind: 'cut', times: 1 });
  const received: typeof parts = [];
  await expect(mine.stream(batch.getStream, { userId: mine.id }, received)).rejects.toMatchObject({
    code: status.UNAVAILABLE,
  });
  expect(received.length).toBeGreaterThan(0);
  expect(received.length).toBeLessThan(parts.length);
});
