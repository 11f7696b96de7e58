import { status } from '@grpc/grpc-js';
import {
  SpeechUser,
  type Stage,
  UserStageProgress,
  UserStageProgressItem,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toMsOptional, toTimestamp } from '#messages/time.ts';
import { type Handlers, RpcError } from '../rpc.ts';
import type { SeedContent } from '../seed/content.ts';
import { applyMask } from './fieldMask.ts';
import type { SpeechUsers } from './speechUsers.ts';

const writableFields = ['annotations', 'isDisabled', 'stageTrack', 'streakTarget'] as const;

const invalidArgument = (message: string) => new RpcError(status.INVALID_ARGUMENT, message);

/**
 * Returns the child's progress in a stage after one more play of an exercise. An exercise earns a
 * star each time it was played as often as the stage requires. The stage is complete when every
 * exercise has a star, is skipped, or no longer exists.
 */
function addStagePlay(
  savedProgress: UserStageProgress | undefined,
  stage: Stage,
  exerciseId: string,
  isMissing: (id: string) => boolean,
) {
  const progress = savedProgress ?? UserStageProgress.create();
  const { requiredCompletion } =
    stage.exercises.find((item) => item.exerciseId === exerciseId) ?? {};
  const playsPerStar = Math.max(requiredCompletion ?? 0, 1);
  const previousItem = progress.items[exerciseId] ?? UserStageProgressItem.create({ exerciseId });
  const totalProgress = previousItem.totalProgress + 1;
  const item = {
    ...previousItem,
    totalProgress,
    currentProgress: totalProgress % playsPerStar,
    stars: Math.floor(totalProgress / playsPerStar),
  };
  const items = { ...progress.items, [exerciseId]: item };
  const isCompleted = stage.exercises.every(
    ({ exerciseId: id }) => items[id]?.stars || items[id]?.skipped || isMissing(id),
  );
  return { ...progress, items, completed: progress.completed || isCompleted };
}

export function speechService(
  content: SeedContent,
  users: SpeechUsers,
): Handlers<'kavuni.speech.v1.Speech'> {
  const { speech } = content;
  const findStage = (id: string) =>
    speech.tracks.flatMap(({ stages }) => stages).find((stage) => stage.id === id);

  const isMissing = (exerciseId: string) => !speech.exercises.some(({ id }) => id === exerciseId);

  function saveCompletion(user: SpeechUser, exerciseId: string, reportedAt: number) {
    if (isMissing(exerciseId)) throw new RpcError(status.NOT_FOUND, 'no such exercise');
    // If a phone's clock is ahead, don't save a time in the future: it would stay the latest one.
    const endedAt = Math.min(reportedAt || Date.now(), Date.now());
    if (!users.addPractice(user.userId, exerciseId, endedAt)) return user;
    const previousEntry = user.progress.find((entry) => entry.exerciseId === exerciseId);
    const completedAt = toTimestamp(Math.max(endedAt, toMsOptional(previousEntry?.completedAt)));
    return users.save({
      ...user,
      progress: [
        ...user.progress.filter((entry) => entry !== previousEntry),
        { exerciseId, completedAt },
      ],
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
      const allUsers = users.listOf(account);
      return {
        users: includeDisabled ? allUsers : allUsers.filter(({ isDisabled }) => !isDisabled),
      };
    },

    addKidUser({ parentId, annotations, stageTrack, streakTarget }, caller) {
      const account = caller.account();
      if (parentId !== account.id) throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
      if (streakTarget < 0) throw invalidArgument('streakTarget cannot be negative');
      return users.add(account, { annotations, stageTrack, streakTarget });
    },

    updateUser({ user, fields }, caller) {
      const account = caller.account();
      const savedUser = users.of(account, user?.userId ?? '');
      if (!user || !fields?.paths.length) return savedUser;
      const changedUser = applyMask(SpeechUser, savedUser, user, fields.paths, writableFields);
      if (changedUser.streakTarget < 0) throw invalidArgument('streakTarget cannot be negative');
      const isLastActive = users
        .listOf(account)
        .every(({ userId, isDisabled }) => isDisabled || userId === savedUser.userId);
      if (changedUser.isDisabled && isLastActive) {
        throw new RpcError(status.FAILED_PRECONDITION, 'the last child cannot be disabled');
      }
      return users.save(changedUser);
    },

    // This request has no user id, so it is for the family's first child, whose id is the
    // account's.
    completeExercise({ exerciseId, completedAt }, caller) {
      const account = caller.account();
      return saveCompletion(users.of(account, account.id), exerciseId, toMsOptional(completedAt));
    },

    completeKidExercise({ userId, exerciseId, completedAt }, caller) {
      const user = users.of(caller.account(), userId);
      return saveCompletion(user, exerciseId, toMsOptional(completedAt));
    },

    completeStageExercise({ userId, exerciseId, stageId }, caller) {
      const user = users.of(caller.account(), userId);
      const stage = findStage(stageId);
      if (!stage?.exercises.some((item) => item.exerciseId === exerciseId)) {
        throw new RpcError(status.NOT_FOUND, 'no such exercise in this stage');
      }
      users.addPractice(userId, exerciseId, Date.now());
      const progress = addStagePlay(user.stages[stageId], stage, exerciseId, isMissing);
      return users.save({ ...user, stages: { ...user.stages, [stageId]: progress } });
    },

    setUserTrack({ userId, trackName, skippedStages }, caller) {
      const user = users.of(caller.account(), userId);
      if (!trackName) throw invalidArgument('trackName is missing');
      const stages = { ...user.stages };
      for (const { id, exercises } of speech.tracks.find(({ name }) => name === trackName)
        ?.stages ?? []) {
        const { skipStage = false, skippedItems = [] } = skippedStages[id] ?? {};
        const savedProgress = stages[id];
        if (!savedProgress && !skipStage && !skippedItems.length) continue;
        const items = { ...savedProgress?.items };
        for (const { exerciseId } of exercises) {
          const skipped = skippedItems.includes(exerciseId);
          if (!items[exerciseId] && !skipped) continue;
          const item = items[exerciseId] ?? UserStageProgressItem.create({ exerciseId });
          items[exerciseId] = { ...item, skipped };
        }
        stages[id] = UserStageProgress.create({ ...savedProgress, items, skipped: skipStage });
      }
      const skippedStageCount = Object.values(skippedStages).filter(
        ({ skipStage }) => skipStage,
      ).length;
      const annotations = { ...user.annotations, lp_skip: String(skippedStageCount) };
      return users.save({ ...user, stageTrack: trackName, stages, annotations });
    },
  };
}
