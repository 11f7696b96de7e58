import { status } from '@grpc/grpc-js';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { DataInterval } from '#messages/generated/apipb/analytics.ts';
import { services } from '#messages/generated/services.ts';
import { toMsOptional, toTimestamp } from '#messages/time.ts';
import { claimsOf, createCaller, postForm, withBackend } from '../testing.ts';

const fixture = withBackend();
const speech = services['kavuni.speech.v1.Speech'];

async function newFamily() {
  const session = await postForm(
    `http://${fixture.backend.httpAddress}/accounts/shadowRegister`,
    {},
  );
  const parentId: string = claimsOf(session).sub;
  return { parentId, ...createCaller(fixture.backend.rpcAddress, session.access_token) };
}

let family: Awaited<ReturnType<typeof newFamily>>;
let otherFamily: Awaited<ReturnType<typeof newFamily>>;
beforeAll(async () => {
  family = await newFamily();
  otherFamily = await newFamily();
});
afterAll(() => {
  family.close();
  otherFamily.close();
});

const addKid = (name: string) =>
  family.call(speech.addKidUser, {
    parentId: family.parentId,
    stageTrack: 'Default_2',
    streakTarget: 480,
    annotations: { name, profileImageIndex: '1' },
  });

test('sends exercises whose categories and stickers exist, and stages whose exercises exist', async () => {
  const content = await family.call(speech.fetch, { includeTracks: true, revisionGt: -1 });
  const ids = content.exercises.map(({ id }) => id);
  expect(new Set(ids).size).toBe(ids.length);
  expect(ids.length).toBeGreaterThanOrEqual(60);
  const categoryIds = content.categories.map(({ id }) => id);
  const database = await family.call(speech.getDatabase, { revisionGt: -1 });
  const stickers = database.stickers.map(({ id }) => id);
  for (const { categoryId, stickerIds } of content.exercises) {
    expect(categoryIds).toContain(categoryId);
    expect(stickers).toEqual(expect.arrayContaining(stickerIds));
  }
  const [track] = content.tracks;
  for (const { exercises } of track.stages) {
    expect(ids).toEqual(expect.arrayContaining(exercises.map(({ exerciseId }) => exerciseId)));
  }
  // Only the revision is sent, so that phones can check whether their stickers are up to date.
  expect(content.stickers).toMatchObject({ revision: database.revision, stickers: [] });
});

test('creates one child for a new family, and refuses access by other families', async () => {
  const { users } = await family.call(speech.getUsers, { parentId: family.parentId });
  expect(users.map(({ userId }) => userId)).toEqual([family.parentId]);
  const userId = family.parentId;
  const user = { userId, isDisabled: true };
  const foreignCalls = [
    otherFamily.call(speech.getUsers, { parentId: family.parentId }),
    otherFamily.call(speech.addKidUser, { parentId: family.parentId }),
    otherFamily.call(speech.getUser, { userId }),
    otherFamily.call(speech.updateUser, { user, fields: { paths: ['is_disabled'] } }),
    otherFamily.call(speech.completeKidExercise, { userId, exerciseId: 'ma' }),
    otherFamily.call(speech.completeStageExercise, {
      userId,
      exerciseId: 'ma',
      stageId: 'default-2-1',
    }),
    otherFamily.call(speech.setUserTrack, { userId, trackName: 'Default_2' }),
  ];
  for (const call of foreignCalls) {
    await expect(call).rejects.toMatchObject({ code: status.PERMISSION_DENIED });
  }
  await expect(
    family.call(speech.updateUser, { user, fields: { paths: ['is_disabled'] } }),
  ).rejects.toMatchObject({ code: status.FAILED_PRECONDITION });
});

test('changes only the fields of a child that an update names', async () => {
  const kid = await addKid('Ada');
  const update = (paths: string[], change: object) =>
    family.call(speech.updateUser, { fields: { paths }, user: { userId: kid.userId, ...change } });

  for (const streakTarget of [480, 960, 1800]) {
    const changedUser = await update(['streak_target'], { streakTarget, annotations: {} });
    expect(changedUser).toMatchObject({ streakTarget, annotations: kid.annotations });
  }
  const renamedUser = await update(['annotations.name'], { annotations: { name: 'Ida' } });
  expect(renamedUser.annotations).toEqual({ name: 'Ida', profileImageIndex: '1' });
  expect(renamedUser.streakTarget).toBe(1800);
  expect(toMsOptional(renamedUser.updatedAt)).toBeGreaterThan(toMsOptional(kid.updatedAt));

  await update(['is_disabled'], { isDisabled: true });
  const { users } = await family.call(speech.getUsers, { parentId: family.parentId });
  expect(users.map(({ userId }) => userId)).not.toContain(kid.userId);
  await expect(update(['progress'], {})).rejects.toMatchObject({ code: status.INVALID_ARGUMENT });
});

test('completes a stage when all exercises have a star, except skipped and removed ones', async () => {
  const { userId } = await addKid('Eve');
  const { tracks } = await family.call(speech.fetch, { includeTracks: true });
  const [, stage, nextStage] = tracks[0].stages;
  const [skipped, removed, ...played] = stage.exercises;
  const { speech: content } = fixture.backend.content;
  content.exercises = content.exercises.filter(({ id }) => id !== removed.exerciseId);
  const initialUser = await family.call(speech.setUserTrack, {
    userId,
    trackName: 'Default_2',
    skippedStages: {
      [stage.id]: { skippedItems: [skipped.exerciseId, skipped.exerciseId] },
      [nextStage.id]: { skipStage: true },
    },
  });
  expect(initialUser.annotations.lp_skip).toBe('1');
  expect(initialUser.stages[nextStage.id].skipped).toBe(true);
  expect(initialUser.stages[stage.id]).toMatchObject({ skipped: false, completed: false });

  let user = initialUser;
  for (const { exerciseId, requiredCompletion } of played) {
    expect(user.stages[stage.id].completed).toBe(false);
    for (let play = 1; play <= requiredCompletion; play++) {
      const report = { userId, exerciseId, stageId: stage.id };
      user = await family.call(speech.completeStageExercise, report);
      expect(user.stages[stage.id].items[exerciseId]).toMatchObject({
        stars: play === requiredCompletion ? 1 : 0,
        currentProgress: play % requiredCompletion,
      });
    }
  }
  expect(user.stages[stage.id].completed).toBe(true);
});

test('adds up practice durations by child and day', async () => {
  const { userId } = await addKid('Max');
  const midnight = Date.UTC(2026, 4, 10);
  // At UTC+2, the first exercise ends on 9 May and the others on 10 May.
  const endTimes = [-3 * 3600, 3600, 3630, 3630, 3800].map((at) => midnight + at * 1000);
  for (const end of endTimes) {
    await family.call(speech.completeKidExercise, {
      userId,
      exerciseId: 'ma',
      completedAt: toTimestamp(end),
    });
  }
  const user = await family.call(speech.getUser, { userId });
  expect(user.progress).toEqual([{ exerciseId: 'ma', completedAt: toTimestamp(endTimes[4]) }]);

  const requestPractice = (caller: typeof family) =>
    caller.call(services['apipb.SimplifiedAnalytics'].byName, {
      analysis: 'speech-progress',
      interval: DataInterval.DAILY,
      from: BigInt(midnight / 1000 - 86_400),
      to: BigInt(midnight / 1000 + 86_400),
      timezoneSeconds: 2 * 3600,
    });
  const { columns, rows } = await requestPractice(family);
  expect(columns.map(({ name }) => name)).toEqual(['kid', 'date', 'duration']);
  expect(rows.map(({ values: [kid, date, time] }) => [kid.str, date.str, time.real])).toEqual([
    [userId, '2026-05-09', 60_000],
    [userId, '2026-05-10', 150_000],
  ]);
  expect((await requestPractice(otherFamily)).rows).toEqual([]);
});
