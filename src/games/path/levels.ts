import type { LevelProgress } from '#messages/generated/kavuni/child/v1/learning_path.ts';
import { toMs } from '#messages/time.ts';
import { createLogger } from '#sdk/logger.ts';
import type { HostResult, SqlValue } from '#sdk/native/host.ts';
import {
  applyUnwrittenChanges,
  changeRow,
  getItem,
  getUnwrittenChange,
  setItem,
  storage,
  LearningPathLevelsTable as table,
  upsertRows,
} from '#sdk/storage/index.ts';
import { parseObject } from '../savedData.ts';

const logger = createLogger('lp.levels');

/** A level of a child's path, as stored on this device. */
export interface LPLevelRecord {
  childId: string;
  level: number;
  gameId: string;
  starsEarned: number;
  numberOfPlay: number;
  /** Version of the level, for the exchange with the service. Each play increases it. */
  revision: number;
  completedAt?: Date;
  /** Options for starting the game, such as its `scene`. */
  optionsExtra: Record<string, unknown>;
}

type LevelRow = [number, string, number, number, number | null, number, string | null];

const COLUMNS = 'level, game_id, total_stars_earned, num_of_play, completed_at, revision, options';

export const optionsText = (options: Record<string, unknown> | undefined): string =>
  options && Object.keys(options).length ? JSON.stringify(options) : '';

const toRecord =
  (childId: string) =>
  ([level, gameId, starsEarned, numberOfPlay, completedAt, revision, options]: LevelRow) => {
    const record: LPLevelRecord = {
      childId,
      level,
      gameId,
      starsEarned,
      numberOfPlay,
      revision,
      optionsExtra: parseObject(options) ?? {},
    };
    if (completedAt !== null) record.completedAt = new Date(completedAt);
    return record;
  };

/**
 * Returns the key of a level among the rows that could not be written, as when the storage is full.
 * An empty `level` returns the prefix of all keys of a child.
 */
const rowKey = (childId: string, level: number | '') => `${table}/${childId}/${level}`;

/** The highest completed level, 0 for none. */
export const maxLevel = (childId: string): number =>
  getLevels(childId).findLast(({ completedAt }) => completedAt)?.level ?? 0;

export const maxGeneratedLevel = (childId: string): number => getLevels(childId).at(-1)?.level ?? 0;

/** Returns the levels in ascending order, optionally only the first `limit` after `afterLevel`. */
export function getLevels(childId: string, afterLevel?: number, limit?: number): LPLevelRecord[] {
  const params: SqlValue[] = [childId];
  const bind = (clause: string, value: number | undefined) =>
    value === undefined ? '' : ` ${clause} $${params.push(value)}`;
  const sql = `SELECT ${COLUMNS} FROM ${table} WHERE child_id = $1${bind('AND level >', afterLevel)} ORDER BY level ASC${bind('LIMIT', limit)}`;
  const { value, error } = storage().db.query<LevelRow>(sql, params).map(toRecord(childId));
  if (error !== undefined) logger.error('kavuni-storage: getLevels failed:', error);
  const storedLevels = (value ?? []).map((level): [string, LPLevelRecord] => [
    rowKey(childId, level.level),
    level,
  ]);
  return applyUnwrittenChanges(storedLevels, (key) => key.startsWith(rowKey(childId, '')))
    .map(([, level]) => level)
    .filter(({ level }) => afterLevel === undefined || level > afterLevel)
    .sort((a, b) => a.level - b.level)
    .slice(0, limit);
}

export const getLevel = (childId: string, level: number): LPLevelRecord | undefined =>
  getLevels(childId, level - 1, 1).find((record) => record.level === level);

/** Returns the plays by child id, without children who have never played. */
export function countPlays(): Map<string, number> {
  const { value, error } = storage()
    .db.query<[string, number]>(
      `SELECT child_id, SUM(num_of_play) AS plays FROM ${table} GROUP BY child_id HAVING plays > 0`,
    )
    .map((row) => row);
  if (error !== undefined) logger.error('kavuni-storage: countPlays failed:', error);
  const plays = new Map(value);
  const unwrittenLevels = applyUnwrittenChanges<LPLevelRecord>([], (key) =>
    key.startsWith(`${table}/`),
  );
  for (const childId of new Set(unwrittenLevels.map(([, level]) => level.childId))) {
    const count = getLevels(childId).reduce((sum, { numberOfPlay }) => sum + numberOfPlay, 0);
    if (count) plays.set(childId, count);
  }
  return plays;
}

/** Returns the ids of all games on a child's path. */
export function getLevelGames(childId: string): string[] {
  const { value, error } = storage()
    .db.query<[string]>(`SELECT DISTINCT game_id FROM ${table} WHERE child_id = $1`, [childId])
    .map(([gameId]) => gameId);
  if (error !== undefined) logger.error('kavuni-storage: getLevelGames failed:', error);
  const unwrittenLevels = applyUnwrittenChanges<LPLevelRecord>([], (key) =>
    key.startsWith(rowKey(childId, '')),
  );
  return [...new Set([...(value ?? []), ...unwrittenLevels.map(([, { gameId }]) => gameId)])];
}

const toRow = (level: LPLevelRecord): SqlValue[] => [
  level.childId,
  level.level,
  level.gameId,
  level.starsEarned,
  level.numberOfPlay,
  level.completedAt?.getTime() ?? null,
  level.revision,
  optionsText(level.optionsExtra),
];

/**
 * Inserts or replaces the level. Don't call inside a transaction: after a rollback the write would
 * not be retried.
 */
export const saveLevel = (level: LPLevelRecord): void =>
  changeRow(rowKey(level.childId, level.level), level, () =>
    storage().db.execute(
      `REPLACE INTO ${table} (child_id, ${COLUMNS}) VALUES ($1, $2, $3, $4, $5, $6, $7, $8)`,
      toRow(level),
    ),
  );

/**
 * Adds an unplayed level. If the level exists, only its game and options are changed, or nothing if
 * it is completed.
 */
export function addIncompleteLevel(
  childId: string,
  level: number,
  gameId: string,
  optionsExtra: Record<string, unknown> = {},
): void {
  const unplayed = { starsEarned: 0, numberOfPlay: 0, revision: 1 };
  const newLevel: LPLevelRecord = { childId, level, gameId, optionsExtra, ...unplayed };
  changeRow(rowKey(childId, level), newLevel, () =>
    upsertRows(storage().db, table, [toRow(newLevel)]),
  );
}

/** Marks all levels of all children on this device as unplayed. */
export function removeAllProgress(): void {
  storage().db.execute(
    `UPDATE ${table} SET completed_at = NULL, total_stars_earned = 0, num_of_play = 0;`,
  );
}

const progressToRecord = (childId: string, progress: LevelProgress): LPLevelRecord => ({
  childId,
  level: progress.level,
  gameId: progress.gameId,
  starsEarned: progress.totalStarsEarned,
  numberOfPlay: progress.numberOfPlay,
  revision: progress.revision,
  optionsExtra: parseObject(progress.options) ?? {},
  ...(progress.completedAt && { completedAt: new Date(Math.round(toMs(progress.completedAt))) }),
});

/** Replaces the stored level with the service's copy. */
export const forceUpdateLevel = (childId: string, progress: LevelProgress): void =>
  saveLevel(progressToRecord(childId, progress));

/** Adds levels from the service. Levels that this device already has keep their progress. */
export const addLevelProgress = (childId: string, ...levels: LevelProgress[]): HostResult =>
  upsertRows(
    storage().db,
    table,
    levels.map((progress) => toRow(progressToRecord(childId, progress))),
  );

/**
 * Sets the stored revision to the service's, plus one for each play that the service has not
 * received. So a level with such plays still counts as newer than the service's copy.
 */
export function adoptRevision(childId: string, progress: LevelProgress): void {
  const { level, gameId, numberOfPlay, revision } = progress;
  const unwrittenLevel = getUnwrittenChange(rowKey(childId, level))?.row as
    | LPLevelRecord
    | undefined;
  if (unwrittenLevel) {
    saveLevel({
      ...unwrittenLevel,
      revision: revision + unwrittenLevel.numberOfPlay - numberOfPlay,
    });
    return;
  }
  storage().db.execute(
    `UPDATE ${table} SET revision = num_of_play + $1 WHERE child_id = $2 AND level = $3 AND game_id = $4 AND num_of_play >= $5`,
    [revision - numberOfPlay, childId, level, gameId, numberOfPlay],
  );
}

const readyKey = (childId: string) => `lp-ready-${childId}`;

export const checkLevelsReady = (childId: string): boolean => getItem(readyKey(childId)) === 'true';

export const marksLevelsAsReady = (childId: string): void => setItem(readyKey(childId), 'true');
