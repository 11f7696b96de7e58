import { status } from '@grpc/grpc-js';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DataInterval } from '#messages/generated/apipb/analytics.ts';
import { services } from '#messages/generated/services.ts';
import { toMsOptional, toTimestamp } from '#messages/time.ts';
import { claimsOf, createCaller, postForm, withBackend } from '../testing.ts';

const held = withBackend();
const speech = services['kavuni.speech.v1.Speech'];

async function newFamily() {
  const session = await postForm(`http://${held.backend.httpAddress}/accounts/shadowRegister`, {});
  const parentId: string = claimsOf(session).sub;
  return { parentId, ...createCaller(held.backend.rpcAddress, session.access_token) };
}

let family: Awaited<ReturnType<typeof newFamily>>;
let other: Awaited<ReturnType<typeof newFamily>>;
beforeAll(async () => {
  family = await newFamily();
  other = await newFamily();
});
afterAll(() => {
  family.close();
  other.close();
});

const addKid = (name: string) =>
  family.call(speech.addKidUser, {
    parentId: family.parentId,
    stageTrack: 'Default_2',
    streakTarget: 480,
    annotations: { name, profileImageIndex: '1' },
  });

test('the content holds together', async () => {
  const content = await family.call(speech.fetch, { includeTracks: true, revisionGt: -1 });
  const ids = content.exercises.map(({ id }) => id);
  expect(new Set(ids).size).toBe(ids.length);
  expect(ids.length).toBeGreaterThanOrEqual(60);
  const categories = content.categories.map(({ id }) => id);
  const database = await family.call(speech.getDatabase, { revisionGt: -1 });
  const stickers = database.stickers.map(({ id }) => id);
  for (const { categoryId, stickerIds } of content.exercises) {
    expect(categories).toContain(categoryId);
    expect(stickers).toEqual(expect.arrayContaining(stickerIds));
  }
  const [track] = content.tracks;
  for (const { exercises } of track.stages) {
    expect(ids).toEqual(expect.arrayContaining(exercises.map(({ exerciseId }) => exerciseId)));
  }
  // The revision alone lets a phone that has it keep its stickers.
  expect(content.stickers).toMatchObject({ revision: database.revision, stickers: [] });
});

test('a family begins with one child, and another family cannot touch it', async () => {
  const { users } = await family.call(speech.getUsers, { parentId: family.parentId });
  expect(users.map(({ userId }) => userId)).toEqual([family.parentId]);
  const userId = family.parentId;
  const user = { userId, isDisabled: true };
  const refused = [
    other.call(speech.getUsers, { parentId: family.parentId }),
    other.call(speech.addKidUser, { parentId: family.parentId }),
    other.call(speech.getUser, { userId }),
    other.call(speech.updateUser, { user, fields: { paths: ['is_disabled'] } }),
    other.call(speech.completeKidExercise, { userId, exerciseId: 'ma' }),
    other.call(speech.completeStageExercise, { userId, exerciseId: 'ma', stageId: 'default-2-1' }),
    other.call(speech.setUserTrack, { userId, trackName: 'Default_2' }),
  ];
  for (const call of refused) {
    await expect(call).rejects.toMatchObject({ code: status.PERMISSION_DENIED });
  }
  await expect(
    family.call(speech.updateUser, { user, fields: { paths: ['is_disabled'] } }),
  ).rejects.toMatchObject({ code: status.FAILED_PRECONDITION });
});

test('an update changes what its paths name, and nothing else', async () => {
  const kid = await addKid('Ada');
  const update = (paths: string[], change: object) =>
    family.call(speech.updateUser, { fields: { paths }, user: { userId: kid.userId, ...change } });

  for (const streakTarget of [480, 960, 1800]) {
    const changed = await update(['streak_target'], { streakTarget, annotations: {} });
    expect(changed).toMatchObject({ streakTarget, annotations: kid.annotations });
  }
  const renamed = await update(['annotations.name'], { annotations: { name: 'Ida' } });
  expect(renamed.annotations).toEqual({ name: 'Ida', profileImageIndex: '1' });
  expect(renamed.streakTarget).toBe(1800);
  expect(toMsOptional(renamed.updatedAt)).toBeGreaterThan(toMsOptional(kid.updatedAt));

  await update(['is_disabled'], { isDisabled: true });
  const { users } = await family.call(speech.getUsers, { parentId: family.parentId });
  expect(users.map(({ userId }) => userId)).not.toContain(kid.userId);
  await expect(update(['progress'], {})).rejects.toMatchObject({ code: status.INVALID_ARGUMENT });
});

test('stars all round complete a stage, without those that are skipped or retired', async () => {
  const { userId } = await addKid('Eve');
  const { tracks } = await family.call(speech.fetch, { includeTracks: true });
  const [, stage, next] = tracks[0].stages;
  const [skipped, retired, ...played] = stage.exercises;
  const { speech: content } = held.backend.content;
  content.exercises = content.exercises.filter(({ id }) => id !== retired.exerciseId);
  const placed = await family.call(speech.setUserTrack, {
    userId,
    trackName: 'Default_2',
    skippedStages: {
      [stage.id]: { skippedItems: [skipped.exerciseId, skipped.exerciseId] },
      [next.id]: { skipStage: true },
    },
  });
  expect(placed.annotations.lp_skip).toBe('1');
  expect(placed.stages[next.id].skipped).toBe(true);
  expect(placed.stages[stage.id]).toMatchObject({ skipped: false, completed: false });

  let user = placed;
  for (const { exerciseId, requiredCompletion } of played) {
    expect(user.stages[stage.id].completed).toBe(false);
    for (let turn = 1; turn <= requiredCompletion; turn++) {
      const report = { userId, exerciseId, stageId: stage.id };
      user = await family.call(speech.completeStageExercise, report);
      expect(user.stages[stage.id].items[exerciseId]).toMatchObject({
        stars: turn === requiredCompletion ? 1 : 0,
        currentProgress: turn % requiredCompletion,
      });
    }
  }
  expect(user.stages[stage.id].completed).toBe(true);
});

test('the time practised is told by child and day of its own clock', async () => {
  const { userId } = await addKid('Max');
  const midnight = Date.UTC(2026, 4, 10);
  // Two hours east the first of these is over on the next day already.
  const ends = [-3 * 3600, 3600, 3630, 3630, 3800].map((at) => midnight + at * 1000);
  for (const end of ends) {
    await family.call(speech.completeKidExercise, {
      userId,
      exerciseId: 'ma',
      completedAt: toTimestamp(end),
    });
  }
  const user = await family.call(speech.getUser, { userId });
  expect(user.progress).toEqual([{ exerciseId: 'ma', completedAt: toTimestamp(ends[4]) }]);

  const ask = (caller: typeof family) =>
    caller.call(services['apipb.SimplifiedAnalytics'].byName, {
      analysis: 'speech-progress',
      interval: DataInterval.DAILY,
      from: BigInt(midnight / 1000 - 86_400),
      to: BigInt(midnight / 1000 + 86_400),
      timezoneSeconds: 2 * 3600,
    });
  const { columns, rows } = await ask(family);
  expect(columns.map(({ name }) => name)).toEqual(['kid', 'date', 'duration']);
  expect(rows.map(({ values: [kid, date, time] }) => [kid.str, date.str, time.real])).toEqual([
    [userId, '2026-05-09', 60_000],
    [userId, '2026-05-10', 150_000],
  ]);
  expect((await ask(other)).rows).toEqual([]);
});
