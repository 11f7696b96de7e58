import { status } from '@grpc/grpc-js';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { GameEntryRequest_RequestType as RequestType } from '#messages/generated/apipb/account.ts';
import { services } from '#messages/generated/services.ts';
import { games as seedGames } from '../seed/games.ts';
import { claimsOf, createCaller, postForm, withBackend } from '../testing.ts';

const fixture = withBackend();
const api = services['kavuni.v2.ApiService'];
const batch = services['kavuni.batcher.v1.BatchService'];

type Family = Awaited<ReturnType<typeof register>>;
let family: Family;
let otherFamily: Family;

async function register(name: string) {
  const session = await postForm(`http://${fixture.backend.httpAddress}/accounts/register`, {
    username: `${name}@example.com`,
    password: 'secret',
    first_name: name,
    last_name: 'Hill',
    locale: 'de-DE',
    language: 'de',
  });
  const id = claimsOf(session).sub as string;
  const caller = createCaller(fixture.backend.rpcAddress, session.access_token);
  const child = await caller.call(api.addChild, {
    parentId: id,
    firstName: 'Mia',
    active: true,
    childInfo: { color: 'blue' },
  });
  return { ...caller, id, child };
}

beforeAll(async () => {
  family = await register('mine');
  otherFamily = await register('other');
});
afterAll(() => {
  family.close();
  otherFamily.close();
});

test('fills a profile from the registration, and updates only the fields in the mask', async () => {
  const oldProfile = await family.call(api.getProfile, { id: family.id });
  expect(oldProfile).toMatchObject({
    email: 'mine@example.com',
    firstName: 'mine',
    language: 'de',
  });

  await family.call(api.updateProfile, {
    fields: { paths: ['labels.consent', 'labels.headless', 'timezone'] },
    profile: { id: family.id, timezone: -5, labels: { consent: 'true', headless: 'true' } },
  });
  const updatedProfile = await family.call(api.updateProfile, {
    fields: { paths: ['first_name', 'labels.headless'] },
    profile: { id: family.id, firstName: 'Ayşe', lastName: 'ignored', labels: { consent: 'no' } },
  });
  expect(updatedProfile).toMatchObject({ firstName: 'Ayşe', lastName: 'Hill', timezone: -5 });
  expect(updatedProfile.labels).toEqual({ consent: 'true' });
  expect(updatedProfile.lastUpdated).toBeGreaterThan(oldProfile.lastUpdated);

  const updateWithoutMask = { profile: { id: family.id, firstName: 'nobody' } };
  expect(await family.call(api.updateProfile, updateWithoutMask)).toEqual(updatedProfile);
});

test('updates only the fields of a child that are in the mask', async () => {
  const { id } = family.child;
  await family.call(api.updateChild, {
    fields: { paths: ['child_info.dt-12', 'birth_day'] },
    child: { id, birthDay: 1_500_000_000, childInfo: { 'dt-12': 'yes' } },
  });
  const { child } = await family.call(api.batchUpdateChildren, {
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
  expect((await family.call(api.getChildren, { profileId: family.id })).children).toEqual(child);
});

test('saves a child’s settings of a game, and whether it is active, but refuses invalid JSON', async () => {
  const childId = family.child.id;
  const change = (gameId: string, type: RequestType, text = '') =>
    family.call(api.updateGameEntry, { childId, gameId, type, settings: Buffer.from(text) });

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

test('adds up stars, and removes a profile action after `consumeAction`', async () => {
  const starsRequest = { childId: family.child.id, starsEarned: 4, levelStarCount: 4 };
  await family.call(api.updateProgress, starsRequest);
  const levelUp = {
    ...starsRequest,
    levelStarCount: 1,
    newLevel: 2,
    badgesEarned: [{ name: 'level1' }],
  };
  const child = await family.call(api.updateProgress, levelUp);
  expect(child).toMatchObject({ totalStarCount: 8, levelStarCount: 1, level: 2 });
  expect(child.badges).toHaveLength(1);

  const request = { profileId: family.id, constraints: [1] };
  const action = { kind: 'app-review', editions: ['kavuni'] };
  await family.call(api.addProfileAction, { ...request, action });
  const { actions } = await family.call(api.addProfileAction, { ...request, action });
  expect(actions).toHaveLength(1);
  const consumeRequest = { profileId: family.id, actionId: actions[0].id };
  expect((await family.call(api.consumeAction, consumeRequest)).actions).toEqual([]);
});

test('refuses access to the profile and children of another family', async () => {
  const childId = otherFamily.child.id;
  const permissionDenied = { code: status.PERMISSION_DENIED };
  const attempts = [
    family.call(api.getProfile, { id: otherFamily.id }),
    family.call(api.updateProfile, { profile: { id: otherFamily.id } }),
    family.call(api.addChild, { parentId: otherFamily.id }),
    family.call(api.getChild, { childId }),
    family.call(api.getChildren, { profileId: otherFamily.id }),
    family.call(api.updateChild, { child: { id: childId }, fields: { paths: ['active'] } }),
    family.call(api.batchUpdateChildren, { ids: [family.child.id, childId], child: {} }),
    family.call(api.updateGameEntry, { childId, gameId: 'a' }),
    family.call(api.updateProgress, { childId }),
    family.stream(batch.getStream, { userId: otherFamily.id }),
  ];
  for (const [index, attempt] of (await Promise.allSettled(attempts)).entries()) {
    expect(attempt, `attempt ${index}`).toMatchObject({
      status: 'rejected',
      reason: permissionDenied,
    });
  }

  const anonymous = createCaller(fixture.backend.rpcAddress);
  await expect(anonymous.call(api.getProfile, { id: family.id })).rejects.toMatchObject({
    code: status.UNAUTHENTICATED,
  });
  anonymous.close();

  const movedChild = { id: family.child.id, parentId: otherFamily.id };
  await expect(
    family.call(api.updateChild, { child: movedChild, fields: { paths: ['parent_id'] } }),
  ).rejects.toMatchObject({ code: status.INVALID_ARGUMENT });
});

test('streams all start-up data, or a part of it when a lost connection is simulated', async () => {
  const parts = await family.stream(batch.getStream, { userId: family.id });
  const categories = parts.flatMap((part) => part.categories.map(({ name }) => name));
  const games = parts.flatMap(({ game }) => game ?? []);
  expect(parts.find(({ user }) => user)?.user?.id).toBe(family.id);
  expect(parts.flatMap(({ children }) => children)).toHaveLength(1);
  expect(games).toHaveLength(seedGames.length);
  for (const { gameManifest } of games) {
    expect(categories).toContain(gameManifest?.labels.categories);
  }

  fixture.backend.faults.set('kavuni.batcher.v1.BatchService/GetStream', { kind: 'cut', times: 1 });
  const receivedParts: typeof parts = [];
  await expect(
    family.stream(batch.getStream, { userId: family.id }, receivedParts),
  ).rejects.toMatchObject({
    code: status.UNAVAILABLE,
  });
  expect(receivedParts.length).toBeGreaterThan(0);
  expect(receivedParts.length).toBeLessThan(parts.length);
});
