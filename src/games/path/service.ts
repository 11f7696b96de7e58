import { isDeletedOrForeign } from '#common/ownChildren.ts';
import type {
  LevelProgress,
  UserLevelProgressReq,
} from '#messages/generated/kavuni/child/v1/learning_path.ts';
import type { Init } from '#messages/message.ts';
import { toTimestamp } from '#messages/time.ts';
import { watchAccount } from '#sdk/app.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { LearningPath } from '#sdk/rpc/clients.ts';
import { storage } from '#sdk/storage/index.ts';
import { createJsonStore } from '#sdk/storage/jsonStore.ts';
import {
  addLevelProgress,
  adoptRevision,
  countPlays,
  forceUpdateLevel,
  getLevels,
  type LPLevelRecord,
  optionsText,
} from './levels.ts';

const logger = createLogger('lp.service');

type LevelReport = Init<UserLevelProgressReq>;

/**
 * Stores the service's revisions of the sent levels. The service increases a revision with each
 * report, this device with each play. Without this, a level played often offline would look newer
 * than a later play on another device.
 */
function adoptRevisions(
  childId: string,
  sentLevels: LevelReport[],
  history: LevelProgress[],
): void {
  const serviceByLevel = new Map(history.map((progress) => [progress.level, progress]));
  for (const { level = 0, gameId, numberOfPlay = 0, totalStarsEarned = 0 } of sentLevels) {
    const progress = serviceByLevel.get(level);
    const isAccepted =
      progress?.gameId === gameId &&
      progress?.numberOfPlay === numberOfPlay &&
      progress.totalStarsEarned === totalStarsEarned;
    if (isAccepted) adoptRevision(childId, progress);
  }
}

/**
 * Sends levels to the service and fetches their new revisions. Returns whether both succeeded.
 * After a failure, the next `exchangeLevels` sends new and newly played levels again.
 */
export async function report(
  caller: string,
  childId: string,
  levels: LevelReport[],
): Promise<boolean> {
  try {
    const request = { childId, edition: deviceinfo.edition, levels };
    await new LearningPath().batchUserProgress(request);
    // The response to `batchUserProgress` may lack levels and revisions, so fetch them.
    const history = await fetchHistory(childId);
    if (!history?.length) return false;
    adoptRevisions(childId, levels, history);
    return true;
  } catch (error) {
    logger.warn(`${caller}: failed to batchUserProgress: `, error);
    return false;
  }
}

/** By child, the number of plays on its path at the last successful exchange. */
const sentPlays = createJsonStore<number>('heard-plays');

export function childrenWithNewPlays(): string[] {
  const sentPlayCounts = sentPlays.getAll();
  return [...countPlays()]
    .filter(([id, plays]) => plays !== sentPlayCounts.get(id))
    .map(([id]) => id);
}

async function fetchHistory(childId: string): Promise<LevelProgress[] | undefined> {
  try {
    const { progress } = await new LearningPath().history({ childId, edition: deviceinfo.edition });
    return progress;
  } catch (error) {
    // The service will never accept these plays: mark them as sent, so that they aren't retried.
    if (isDeletedOrForeign(childId, error)) sentPlays.set(childId, countPlays().get(childId));
    return undefined;
  }
}

const toReport = (level: LPLevelRecord, knownRevision: number): LevelReport => ({
  completedAt: level.completedAt && toTimestamp(level.completedAt.getTime()),
  gameId: level.gameId,
  level: level.level,
  options: optionsText(level.optionsExtra),
  numberOfPlay: level.numberOfPlay,
  totalStarsEarned: level.starsEarned,
  knownRevision,
});

type LevelCopy = { completedAt?: unknown; revision: number };

/**
 * Returns a number above 0 if copy `a` of a level counts as newer than copy `b`. A completed copy
 * wins over an incomplete one, whatever their revisions: the incomplete one may come from a device
 * that lacked the level's game and has replaced it.
 */
const compareCopies = (a: LevelCopy, b: LevelCopy): number =>
  Number(Boolean(a.completedAt)) - Number(Boolean(b.completedAt)) || a.revision - b.revision;

/**
 * The newer copy of each level replaces the older one. Returns whether the service had newer
 * levels.
 */
export async function exchangeLevels(childId: string): Promise<boolean> {
  const hasLeftAccount = watchAccount();
  const history = await fetchHistory(childId);
  // A sign-out has deleted all levels on this device: don't store any again.
  if (hasLeftAccount()) return false;
  // Without the service's revisions, the report would describe all levels as new.
  if (!history) return false;
  const localLevels = getLevels(childId);
  const localByLevel = new Map(localLevels.map((level) => [level.level, level]));
  const serviceByLevel = new Map(history.map((progress) => [progress.level, progress]));
  const newerLevels = [...serviceByLevel.values()].filter((progress) => {
    const localLevel = localByLevel.get(progress.level);
    const comparison = localLevel ? compareCopies(progress, localLevel) : 1;
    // At equal revisions, a played copy from the service replaces an unplayed one on this device.
    return (
      comparison > 0 || (comparison === 0 && !localLevel?.numberOfPlay && progress.numberOfPlay > 0)
    );
  });
  const isNew = ({ level }: LevelProgress) => !localByLevel.has(level);
  // A new device may receive hundreds of levels: store them in one transaction.
  const addResult = storage().transaction(
    'IMMEDIATE',
    () => addLevelProgress(childId, ...newerLevels.filter(isNew)).error,
  );
  for (const progress of newerLevels)
    if (addResult !== 'OK' || !isNew(progress)) forceUpdateLevel(childId, progress);
  const plays = countPlays().get(childId);
  const reports = localLevels.flatMap((level) => {
    const serviceLevel = serviceByLevel.get(level.level);
    return !serviceLevel || compareCopies(level, serviceLevel) > 0
      ? toReport(level, serviceLevel?.revision ?? -1)
      : [];
  });
  const isSent = !reports.length || (await report('sync', childId, reports));
  if (isSent && !hasLeftAccount()) sentPlays.set(childId, plays);
  return newerLevels.length > 0;
}
