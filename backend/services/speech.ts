import { status } from '@grpc/grpc-js';
import {
  SpeechUser,
  type Stage,
  UserStageProgress,
  UserStageProgressItem,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { now, toMsOptional, toTimestamp } from '#messages/time.ts';
import { type Handlers, RpcError } from '../rpc.ts';
import type { SeedContent } from '../seed/content.ts';
import { applyMask } from './fieldMask.ts';
import type { SpeechUsers } from './speechUsers.ts';

const writable = ['annotations', 'isDisabled', 'stageTrack', 'streakTarget'] as const;

const invalid = (message: string) => new RpcError(status.INVALID_ARGUMENT, message);

/** A play more for an exercise of a stage: a full ring is a star, and stars all round complete it. */
function advance(
  held: UserStageProgress | undefined,
  stage: Stage,
  exerciseId: string,
  isMissing: (id: string) => boolean,
) {
  const progress = held ?? UserStageProgress.create();
  const { requiredCompletion } =
    stage.exercises.find((item) => item.exerciseId === exerciseId) ?? {};
  const required = Math.max(requiredCompletion ?? 0, 1);
  const before = progress.items[exerciseId] ?? UserStageProgressItem.create({ exerciseId });
  const totalProgress = before.totalProgress + 1;
  const item = {
    ...before,
    totalProgress,
    currentProgress: totalProgress % required,
    stars: Math.floor(totalProgress / required),
    lastPlayedAt: now(),
  };
  const items = { ...progress.items, [exerciseId]: item };
  const isCompleted = stage.exercises.every(
    ({ exerciseId: id }) => items[id]?.stars || items[id]?.skipped || isMissing(id),
  );
  return isCompleted && !progress.completed
    ? { ...progress, items, completed: true, completedAt: now() }
    : { ...progress, items };
}

export function speechService(
  content: SeedContent,
  users: SpeechUsers,
): Handlers<'kavuni.speech.v1.Speech'> {
  const { speech } = content;
  const stageOf = (id: string) =>
    speech.tracks.flatMap(({ stages }) => stages).find((stage) => stage.id === id);

  const isMissing = (exerciseId: string) => !speech.exercises.some(({ id }) => id === exerciseId);

  function complete(user: SpeechUser, exerciseId: string, reportedAt: number) {
    if (isMissing(exerciseId)) throw new RpcError(status.NOT_FOUND, 'no such exercise');
    // A phone whose clock is ahead would otherwise always have practised last.
    const endedAt = Math.min(reportedAt || Date.now(), Date.now());
    if (!users.practised(user.userId, exerciseId, endedAt)) return user;
    const before = user.progress.find((entry) => entry.exerciseId === exerciseId);
    const completedAt = toTimestamp(Math.max(endedAt, toMsOptional(before?.completedAt)));
    return users.save({
      ...user,
      progress: [...user.progress.filter((entry) => entry !== before), { exerciseId, completedAt }],
    });
  }

  return {
    fetch: ({ includeStickerDb, includeTracks, tracks }) => ({
      categories: speech.categories,
      exercises: speech.exercises,
      stickers: includeStickerDb ? speech.stickers : { revision: speech.stickers.revision },
      tracks: includeTracks
        ? speech.tracks.filter(({ name }) => !tracks.length || tracks.includes(name))
        : [],
    }),

    getDatabase: ({ revisionGt }) =>
      speech.stickers.revision > revisionGt
        ? speech.stickers
        : { revision: speech.stickers.revision },

    getUser: ({ userId }, caller) => users.of(caller.account(), userId),

    getUsers({ parentId, includeDisabled }, caller) {
      const account = caller.account();
      if (parentId !== account.id) throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
      const all = users.listOf(account);
      return { users: includeDisabled ? all : all.filter(({ isDisabled }) => !isDisabled) };
    },

    addKidUser({ parentId, annotations, stageTrack, streakTarget }, caller) {
      const account = caller.account();
      if (parentId !== account.id) throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
      if (streakTarget < 0) throw invalid('streakTarget cannot be negative');
      return users.add(account, { annotations, stageTrack, streakTarget });
    },

    updateUser({ user, fields }, caller) {
      const account = caller.account();
      const held = users.of(account, user?.userId ?? '');
      if (!user || !fields?.paths.length) return held;
      const changed = applyMask(SpeechUser, held, user, fields.paths, writable);
      if (changed.streakTarget < 0) throw invalid('streakTarget cannot be negative');
      const isLast = users
        .listOf(account)
        .every(({ userId, isDisabled }) => isDisabled || userId === held.userId);
      if (changed.isDisabled && isLast) {
        throw new RpcError(status.FAILED_PRECONDITION, 'the last child stays');
      }
      return users.save(changed);
    },

    // Of the family's first child, which has the account's id.
    completeExercise({ exerciseId, completedAt }, caller) {
      const account = caller.account();
      return complete(users.of(account, account.id), exerciseId, toMsOptional(completedAt));
    },

    completeKidExercise({ userId, exerciseId, completedAt }, caller) {
      const user = users.of(caller.account(), userId);
      return complete(user, exerciseId, toMsOptional(completedAt));
    },

    completeStageExercise({ userId, exerciseId, stageId }, caller) {
      const user = users.of(caller.account(), userId);
      const stage = stageOf(stageId);
      if (!stage?.exercises.some((item) => item.exerciseId === exerciseId)) {
        throw new RpcError(status.NOT_FOUND, 'no such exercise in this stage');
      }
      users.practised(userId, exerciseId, Date.now());
      const progress = advance(user.stages[stageId], stage, exerciseId, isMissing);
      return users.save({ ...user, stages: { ...user.stages, [stageId]: progress } });
    },

    setUserTrack({ userId, trackName, skippedStages }, caller) {
      const user = users.of(caller.account(), userId);
      if (!trackName) throw invalid('trackName is missing');
      const stages = { ...user.stages };
      for (const { id, exercises } of speech.tracks.find(({ name }) => name === trackName)
        ?.stages ?? []) {
        const { skipStage = false, skippedItems = [] } = skippedStages[id] ?? {};
        const held = stages[id];
        if (!held && !skipStage && !skippedItems.length) continue;
        const items = { ...held?.items };
        for (const { exerciseId } of exercises) {
          const skipped = skippedItems.includes(exerciseId);
          if (!items[exerciseId] && !skipped) continue;
          const item = items[exerciseId] ?? UserStageProgressItem.create({ exerciseId });
          items[exerciseId] = { ...item, skipped };
        }
        stages[id] = UserStageProgress.create({ ...held, items, skipped: skipStage });
      }
      const levels = Object.values(skippedStages).filter(({ skipStage }) => skipStage).length;
      const annotations = { ...user.annotations, lp_skip: String(levels) };
      return users.save({ ...user, stageTrack: trackName, stages, annotations });
    },
  };
}
