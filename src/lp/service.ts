/*
 * Keeps a child's level progress in step between this device and the learning path service. An
 * exchange fetches the service's history, compares revisions level by level, stores what is newer
 * there and reports what is newer here. `report` can also be used alone to send progress without
 * an exchange. Failed calls don't throw to the caller: a failed fetch ends the exchange, and a
 * failed report is only logged.
 */
import type {
  LevelProgress,
  UserLevelProgressReq,
} from '#messages/generated/kavuni/child/v1/learning_path.ts';
import type { Init } from '#messages/message.ts';
import { toTimestamp } from '#messages/time.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { LearningPath } from '#sdk/rpc/clients.ts';
import { storage } from '#sdk/storage/index.ts';
import {
  addLevelProgress,
  forceUpdateLevel,
  getLevels,
  type LPLevelRecord,
  optionsText,
} from './levels.ts';

const logger = createLogger('lp.service');

type LevelReport = Init<UserLevelProgressReq>;

/** Nobody waits for it: what does not arrive is sent by the next exchange. */
export function report(who: string, childId: string, levels: LevelReport[]): void {
  // The promise is deliberately not returned, so the `catch` is needed to keep a failure from
  // becoming an unhandled rejection. `who` serves only to name the caller in the log.
  new LearningPath()
    .batchUserProgress({ childId, edition: deviceinfo.edition, levels })
    .catch((error) => logger.warn(`${who}: failed to batchUserProgress: `, error));
}

/**
 * `undefined` means that the fetch failed, whereas an empty list means that the service holds no
 * levels. The caller relies on this difference: after an empty list it reports every local level,
 * after a failure none.
 */
async function fetchHistory(childId: string): Promise<LevelProgress[] | undefined> {
  try {
    const { progress } = await new LearningPath().history({ childId, edition: deviceinfo.edition });
    return progress;
  } catch {
    return undefined;
  }
}

/**
 * `knownRevision` is the revision the service was seen to hold, not the local one, and is -1 if it
 * had none. A level that isn't completed has no `completedAt`, and the `&&` passes that on instead
 * of converting it.
 */
const reportOf = (level: LPLevelRecord, knownRevision: number): LevelReport => ({
  completedAt: level.completedAt && toTimestamp(level.completedAt.getTime()),
  gameId: level.gameId,
  level: level.level,
  options: optionsText(level.optionsExtra),
  numberOfPlay: level.numberOfPlay,
  totalStarsEarned: level.starsEarned,
  knownRevision,
});

/** Of each level, the newer copy takes the place of the older one, here or at the service. */
export async function exchangeLevels(childId: string): Promise<void> {
  const history = await fetchHistory(childId);
  // Without knowing what the service holds, a report could only claim that it holds nothing.
  if (!history) return;
  // Read before anything is written, and used for both directions. With revisions 5 and 3 here for
  // levels 1 and 2, and 4, 6 and 1 there for levels 1 to 3, level 1 is reported, level 2 is
  // overwritten and level 3 is added. Equal revisions cause no action on either side.
  const local = getLevels(childId);
  const here = new Map(local.map((level) => [level.level, level]));
  const there = new Map(history.map(({ level, revision }) => [level, revision]));
  // One transaction for all levels, so that they are stored together rather than one by one.
  storage().transaction('IMMEDIATE', () => {
    for (const progress of history) {
      const known = here.get(progress.level);
      if (!known) addLevelProgress(childId, progress);
      else if (progress.revision > known.revision) forceUpdateLevel(childId, progress);
    }
    return undefined;
  });
  // Still works on the copy read before the transaction. A level just overwritten has its old,
  // lower revision there, so it isn't sent back to the service.
  const newer = local.flatMap((level) => {
    // With -1 for a level the service lacks, even a local revision of 0 counts as newer and gets
    // reported.
    const revision = there.get(level.level) ?? -1;
    return revision < level.revision ? reportOf(level, revision) : [];
  });
  // The exchange resolves without waiting for this report, so its end doesn't mean that the
  // service has the levels.
  if (newer.length) report('sync', childId, newer);
}
