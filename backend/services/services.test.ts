import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { status } from '@grpc/grpc-js';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { services } from '#messages/generated/services.ts';
import { toTimestamp } from '#messages/time.ts';
import { games } from '../seed/games.ts';
import { sampleFamily } from '../seed/sampleFamily.ts';
import { claimsOf, createCaller, postForm, withBackend } from '../testing.ts';
import { calculateDays } from './goals.ts';
import { drawingEvent, playEvent } from './listener.ts';

const fixture = withBackend();
const HOUR_SECONDS = 3600;

let parent: ReturnType<typeof createCaller>;
let userId: string;
let childId: string;

beforeAll(async () => {
  const session = await postForm(
    `http://${fixture.backend.httpAddress}/accounts/shadowRegister`,
    {},
  );
  parent = createCaller(fixture.backend.rpcAddress, session.access_token);
  userId = claimsOf(session).sub;
  const child = { parentId: userId, firstName: 'Leo', active: true };
  ({ id: childId } = await parent.call(services['kavuni.v2.ApiService'].addChild, child));
});
afterAll(() => parent.close());

test('returns the addresses of the services and the latest game versions without an account', async () => {
  const anonymous = createCaller(fixture.backend.rpcAddress);
  const discovery = await anonymous.call(services['apipb.Discovery'].get, { environment: 'test' });
  expect(discovery.issuer).toBe(`http://${fixture.backend.httpAddress}`);
  expect(discovery.services.api).toBe(fixture.backend.rpcAddress);

  const registry = services['kavunipb.v2.RegistryService'];
  const { results } = await anonymous.call(registry.getLatestVersions, {
    gameIds: [games[3].id, 'unknown'],
  });
  expect(results.map(({ version }) => version)).toEqual([games[3].version]);
  await expect(anonymous.call(registry.search, {})).rejects.toMatchObject({
    code: status.UNIMPLEMENTED,
  });
  anonymous.close();
});

test('lists articles newest first, and finds an article by its slug', async () => {
  const wiki = services['com.kavuni.wiki.WikiService'];
  const { contents, categories } = await parent.call(wiki.list, { language: 'en', limit: 2 });
  expect(contents).toHaveLength(2);
  expect(contents[0].date?.seconds).toBeGreaterThan(contents[1].date?.seconds ?? 0n);
  expect(categories.map(({ slug }) => slug)).toContain(contents[0].category);
  expect(await parent.call(wiki.get, { slug: contents[1].slug })).toEqual(contents[1]);
  await expect(parent.call(wiki.get, { slug: '../x' })).rejects.toMatchObject({
    code: status.NOT_FOUND,
  });
});

test('ignores level reports that are based on an old revision', async () => {
  const learningPath = services['kavuni.child.v1.LearningPath'];
  const report = async (gameId: string, knownRevision: number) => {
    const levels = [{ level: 1, gameId, knownRevision, totalStarsEarned: 2 }];
    const request = { childId, edition: 'kavuni', levels };
    const { progress } = await parent.call(learningPath.batchUserProgress, request);
    return progress.map((level) => [level.gameId, level.revision]);
  };
  expect(await report('first', -1)).toEqual([['first', 1]]);
  expect(await report('second', 1)).toEqual([['second', 2]]);
  expect(await report('stale', 1)).toEqual([['second', 2]]);
  expect(await report('blind', -1)).toEqual([['second', 2]]);
  const kidHistory = await parent.call(learningPath.history, { childId, edition: 'kid' });
  expect(kidHistory.progress).toEqual([]);
});

test('counts each reported play once in reports and for the daily goal', async () => {
  const now = Math.floor(Date.now() / 1000);
  const items = { cat: { right: 3, wrong: 1 } };
  const play = (eventId: string, gameId: string, seconds: number) =>
    parent.call(services['apipb.ListenerService'].appEvent, {
      event: playEvent,
      eventId,
      timestamp: now * 1000,
      payload: Buffer.from(JSON.stringify({ childId, gameId, seconds, score: 4, items })),
    });
  const repeatedId = randomUUID();
  await play(repeatedId, 'a', 300);
  await play(repeatedId, 'a', 300);
  await play(randomUUID(), 'b', 500);

  const requestRows = async (analysis: string, ...gameIds: string[]) => {
    const { columns, rows } = await parent.call(services['apipb.SimplifiedAnalytics'].byName, {
      analysis,
      childId,
      games: gameIds,
      to: now + 1,
      interval: 1,
      timezoneSeconds: 3 * HOUR_SECONDS,
    });
    return rows.map(({ values }) =>
      Object.fromEntries(
        values.map((cell, index) => [columns[index].name, cell.str ?? cell.real ?? cell.date]),
      ),
    );
  };
  const noon = BigInt(
    (Math.floor((now + 3 * HOUR_SECONDS) / 86_400) + 0.5) * 86_400 - 3 * HOUR_SECONDS,
  );
  expect(await requestRows('playing-duration')).toEqual([{ date: noon, value: 800 }]);
  expect(await requestRows('playing-duration', 'a')).toEqual([{ date: noon, value: 300 }]);
  expect(await requestRows('recent-games')).toEqual([{ games: 'b' }, { games: 'a' }]);
  expect(await requestRows('success-items', 'a')).toEqual([
    { item: 'cat', success: 3, failure: 1, score: 3.75 },
  ]);

  const overwatch = services['kavuni.overwatch.v1.OverwatchService'];
  await parent.call(overwatch.updateGoal, { ownerId: childId, goal: { goal: 480 } });
  const { activeTargets, history } = await parent.call(overwatch.status, {
    ownerId: childId,
    dateFrom: '2000-01-01',
    dateTo: '9999-12-31',
  });
  expect(activeTargets[0]).toMatchObject({ goal: 480, highestStreak: 1 });
  expect(history.at(-1)).toMatchObject({ progress: 800, goal: 480, streak: 1 });
});

test('calculates streaks by the days of the given time zone', () => {
  const toTime = (text: string) => Date.parse(text);
  const plays = [
    { endedAt: toTime('2026-03-01T23:30:00Z'), seconds: 960 },
    { endedAt: toTime('2026-03-03T12:00:00Z'), seconds: 960 },
    { endedAt: toTime('2026-03-05T12:00:00Z'), seconds: 100 },
  ];
  const streaks = (timezone: number, now: string) =>
    calculateDays(plays, [], timezone * HOUR_SECONDS, toTime(now)).map(({ date, streak }) => [
      date.slice(8),
      streak,
    ]);
  expect(streaks(0, '2026-03-05T13:00:00Z')).toEqual([
    ['01', 1],
    ['02', 0],
    ['03', 1],
    ['04', 0],
    ['05', 0],
  ]);
  expect(streaks(3, '2026-03-04T13:00:00Z').slice(0, 3)).toEqual([
    ['02', 1],
    ['03', 2],
    ['04', 2],
  ]);
});

test('saves a repeated ticket once, and refuses one in the name of another user', async () => {
  const { create } = services['kavuni.ticket.v1.TicketService'];
  expect((await parent.call(create, { userId, message: 'Hello' })).id).not.toBe('');
  const ticket = { userId, message: 'Hello', time: toTimestamp(1000) };
  const { id } = await parent.call(create, ticket);
  expect(await parent.call(create, ticket)).toEqual({ id });
  await expect(parent.call(create, { userId: 'x', message: 'Remove' })).rejects.toMatchObject({
    code: status.PERMISSION_DENIED,
  });
});

test('returns the drawings of the sample family only to this family', async () => {
  const { email: username, password } = sampleFamily;
  const url = `http://${fixture.backend.httpAddress}/accounts/login`;
  const session = await postForm(url, { username, password });
  const sampleParent = createCaller(fixture.backend.rpcAddress, session.access_token);
  const collection = claimsOf(session).sub;
  const selector = {
    terms: [
      {
        expressions: [
          { key: 'kind', values: ['drawing'] },
          { key: 'collection', values: [collection] },
        ],
      },
    ],
  };
  const { lookup } = services['kavuni.File'];
  const { metadata } = await sampleParent.call(lookup, { selector });
  const pictures = await Promise.all(metadata.map(({ url }) => fetch(url)));
  expect(pictures.map(({ headers }) => headers.get('content-type'))).toEqual(
    Array(3).fill('image/png'),
  );
  expect((await parent.call(lookup, { selector })).metadata).toEqual([]);
  sampleParent.close();
});

test('saves a drawing once when a game sends it twice, and finds it by the game', async () => {
  const image = readFileSync(new URL('../seed/drawings/fish.png', import.meta.url));
  const report = (eventId: string, png: Buffer) =>
    parent.call(services['apipb.ListenerService'].appEvent, {
      event: drawingEvent,
      eventId,
      payload: Buffer.from(JSON.stringify({ childId, gameId: 'g', image: png.toString('base64') })),
    });
  await report('../../first', image);
  await report('../../first', image);
  await expect(report('second', Buffer.from('<svg>'))).rejects.toMatchObject({
    code: status.INVALID_ARGUMENT,
  });
  const expressions = [{ key: 'game', values: ['g'] }];
  const { metadata } = await parent.call(services['kavuni.File'].lookup, {
    selector: { terms: [{ expressions }] },
  });
  expect(metadata).toHaveLength(1);
  const savedDrawing = await fetch(metadata[0].url);
  expect(Buffer.from(await savedDrawing.arrayBuffer())).toEqual(image);
});
