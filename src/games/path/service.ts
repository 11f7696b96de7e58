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
import { keptByChild } from '#sdk/storage/keptByChild.ts';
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
 * The service counts reports, this device counts plays: unless the two agree again, a level played
 * often without a network would look newer here than what another device won later.
 */
function adoptRevisions(childId: string, sent: LevelReport[], held: LevelProgress[]): void {
  const there = new Map(held.map((progress) => [progress.level, progress]));
  for (const { level = 0, gameId, numberOfPlay = 0, totalStarsEarned = 0 } of sent) {
    const progress = there.get(level);
    const isTaken =
      progress?.gameId === gameId &&
      progress?.numberOfPlay === numberOfPlay &&
      progress.totalStarsEarned === totalStarsEarned;
    if (isTaken) adoptRevision(childId, progress);
  }
}

/** What does not arrive is sent by the next exchange. Tells whether it did. */
export async function report(
  who: string,
  childId: string,
  levels: LevelReport[],
): Promise<boolean> {
  try {
    const request = { childId, edition: deviceinfo.edition, levels };
    await new LearningPath().batchUserProgress(request);
    // The answer need not tell what the service holds, nor at which revision.
    const held = await fetchHistory(childId);
    if (!held?.length) return false;
    adoptRevisions(childId, levels, held);
    return true;
  } catch (error) {
    logger.warn(`${who}: failed to batchUserProgress: `, error);
    return false;
  }
}

/** How often a child had played on its path when the service last heard of it. */
const heardPlays = keptByChild<number>('heard-plays');

export function childrenWithNewPlays(): string[] {
  const heard = heardPlays.all();
  return [...countPlays()].filter(([id, plays]) => plays !== heard.get(id)).map(([id]) => id);
}

async function fetchHistory(childId: string): Promise<LevelProgress[] | undefined> {
  try {
    const { progress } = await new LearningPath().history({ childId, edition: deviceinfo.edition });
    return progress;
  } catch (error) {
    if (isDeletedOrForeign(childId, error)) heardPlays.set(childId, countPlays().get(childId));
    return undefined;
  }
}

const reportOf = (level: LPLevelRecord, knownRevision: number): LevelReport => ({
  completedAt: level.completedAt && toTimestamp(level.completedAt.getTime()),
  gameId: level.gameId,
  level: level.level,
  options: optionsText(level.optionsExtra),
  numberOfPlay: level.numberOfPlay,
  totalStarsEarned: level.starsEarned,
  knownRevision,
});

type Copy = { completedAt?: unknown; revision: number };

/**
 * Above 0 when the first copy of a level goes before the second. One that is won does so whatever
 * their revisions: a device that lacked the level's game may have given it another one meanwhile.
 */
const compare = (one: Copy, other: Copy): number =>
  Number(Boolean(one.completedAt)) - Number(Boolean(other.completedAt)) ||
  one.revision - other.revision;

/**
 * Of each level, the newer copy takes the place of the older one, here or at the service.
 * Tells whether any changed here.
 */
export async function exchangeLevels(childId: string): Promise<boolean> {
  const hasLeft = watchAccount();
  const history = await fetchHistory(childId);
  // A sign-out has emptied the device.
  if (hasLeft()) return false;
  // Without knowing what the service holds, a report could only claim that it holds nothing.
  if (!history) return false;
  const local = getLevels(childId);
  const here = new Map(local.map((level) => [level.level, level]));
  const there = new Map(history.map((progress) => [progress.level, progress]));
  const taken = [...there.values()].filter((progress) => {
    const held = here.get(progress.level);
    const lead = held ? compare(progress, held) : 1;
    // Made here while the service was slow to tell what the child has played elsewhere
    return lead > 0 || (lead === 0 && !held?.numberOfPlay && progress.numberOfPlay > 0);
  });
  const isNew = ({ level }: LevelProgress) => !here.has(level);
  // A new device takes hundreds at once.
  const added = storage().transaction(
    'IMMEDIATE',
    () => addLevelProgress(childId, ...taken.filter(isNew)).error,
  );
  for (const progress of taken)
    if (added !== 'OK' || !isNew(progress)) forceUpdateLevel(childId, progress);
  const plays = countPlays().get(childId);
  const newer = local.flatMap((level) => {
    const held = there.get(level.level);
    return !held || compare(level, held) > 0 ? reportOf(level, held?.revision ?? -1) : [];
  });
  const isHeard = !newer.length || (await report('sync', childId, newer));
  if (isHeard && !hasLeft()) heardPlays.set(childId, plays);
  return taken.length > 0;
}
