import type { LevelProgress } from '#messages/generated/kavuni/child/v1/learning_path.ts';
import { toMs } from '#messages/time.ts';
import { createLogger } from '#sdk/logger.ts';
import type { SqlValue } from '#sdk/native/host.ts';
import {
  getItem,
  setItem,
  storage,
  LearningPathLevelsTable as table,
  upsertRows,
} from '#sdk/storage/index.ts';

const logger = createLogger('lp.levels');

/** A level of a child's path as this device holds it. */
export interface LPLevelRecord {
  childId: string;
  level: number;
  gameId: string;
  starsEarned: number;
  numberOfPlay: number;
  /** 1 for a level made on this device; every play raises it. */
  revision: number;
  completedAt?: Date;
  /** What the level's game is started with, such as its `scene`. */
  optionsExtra: Record<string, unknown>;
}

type LevelRow = [number, string, number, number, number, number | null, string | null];

const COLUMNS = 'level, game_id, total_stars_earned, num_of_play, revision, completed_at, options';

function parseOptions(text: string | null): Record<string, unknown> {
  if (!text) return {};
  try {
    const options = JSON.parse(text);
    return options && typeof options === 'object' && !Array.isArray(options) ? options : {};
  } catch {
    return {};
  }
}

export const optionsText = (options: Record<string, unknown> | undefined): string =>
  options && Object.keys(options).length ? JSON.stringify(options) : '';

const toRecord =
  (childId: string) =>
  ([level, gameId, starsEarned, numberOfPlay, revision, completedAt, options]: LevelRow) => {
    const record: LPLevelRecord = {
      childId,
      level,
      gameId,
      starsEarned,
      numberOfPlay,
      revision,
      optionsExtra: parseOptions(options),
    };
    if (completedAt !== null) record.completedAt = new Date(completedAt);
    return record;
  };

function highestLevel(childId: string, condition = ''): number {
  const sql = `SELECT level FROM ${table} WHERE child_id = $1${condition} ORDER BY level DESC LIMIT 1;`;
  return (
    storage()
      .db.query<[number]>(sql, [childId])
      .mapOne(([level]) => level).value ?? 0
  );
}

/** The highest completed level, 0 for none. */
export const maxLevel = (childId: string): number =>
  highestLevel(childId, ' AND completed_at IS NOT NULL');

export const maxGeneratedLevel = (childId: string): number => highestLevel(childId);

/** In rising order: all levels, or at most `limit` of those after `afterLevel`. */
export function getLevels(childId: string, afterLevel?: number, limit?: number): LPLevelRecord[] {
  const params: SqlValue[] = [childId];
  const bind = (clause: string, value: number | undefined) =>
    value === undefined ? '' : ` ${clause} $${params.push(value)}`;
  const sql = `SELECT ${COLUMNS} FROM ${table} WHERE child_id = $1${bind('AND level >', afterLevel)} ORDER BY level ASC${bind('LIMIT', limit)}`;
  const { value, error } = storage().db.query<LevelRow>(sql, params).map(toRecord(childId));
  if (error !== undefined) logger.error('kavuni-storage: getLevels failed:', error);
  return value ?? [];
}

export function getLevel(childId: string, level: number): LPLevelRecord | undefined {
  const { value, error } = storage()
    .db.query<LevelRow>(`SELECT ${COLUMNS} FROM ${table} WHERE child_id = $1 AND level = $2 ;`, [
      childId,
      level,
    ])
    .mapOne(toRecord(childId));
  if (error !== undefined) logger.error('kavuni-storage: getLevel failed:', error);
  return value;
}

/** How often each child has played on its path. */
export function countPlays(): Map<string, number> {
  const { value, error } = storage()
    .db.query<[string, number]>(
      `SELECT child_id, SUM(num_of_play) FROM ${table} WHERE num_of_play > 0 GROUP BY child_id`,
    )
    .map((row) => row);
  if (error !== undefined) logger.error('kavuni-storage: countPlays failed:', error);
  return new Map(value);
}

/** The games that stand anywhere on a child's path. */
export function getLevelGames(childId: string): string[] {
  const { value, error } = storage()
    .db.query<[string]>(`SELECT DISTINCT game_id FROM ${table} WHERE child_id = $1`, [childId])
    .map(([gameId]) => gameId);
  if (error !== undefined) logger.error('kavuni-storage: getLevelGames failed:', error);
  return value ?? [];
}

/** A level that the child has already gets another game, unless it is completed. */
export function addIncompleteLevel(
  childId: string,
  level: number,
  gameId: string,
  options?: Record<string, unknown>,
): void {
  const row = [childId, level, gameId, 0, 0, null, 1, optionsText(options)];
  upsertRows(storage().db, table, [row]);
}

/** Of every child on this device. */
export function removeAllProgress(): void {
  storage().db.execute(
    `UPDATE ${table} SET completed_at = NULL, total_stars_earned = 0, num_of_play = 0;`,
  );
}

const progressValues = (childId: string, progress: LevelProgress): SqlValue[] => [
  childId,
  progress.level,
  progress.gameId,
  progress.totalStarsEarned,
  progress.numberOfPlay,
  progress.revision,
  progress.options,
  progress.completedAt ? Math.round(toMs(progress.completedAt)) : null,
];

/** Puts the service's values in the place of the stored ones. */
export function forceUpdateLevel(childId: string, progress: LevelProgress): void {
  storage().db.execute(
    `UPDATE ${table} SET game_id = $3, total_stars_earned = $4, num_of_play = $5, revision = $6, options = $7, completed_at = $8 WHERE child_id = $1 AND level = $2`,
    progressValues(childId, progress),
  );
}

/** Stores a level of the service that this device lacks; one that it has stays. */
export function addLevelProgress(childId: string, progress: LevelProgress): void {
  storage().db.execute(
    `INSERT INTO ${table} (child_id, level, game_id, total_stars_earned, num_of_play, revision, options, completed_at) VALUES ($1, $2, $3, $4, $5, $6, $7, $8)`,
    progressValues(childId, progress),
  );
}

/** Counts on from the service's revision; plays that it has not heard of keep the level newer. */
export function adoptRevision(childId: string, progress: LevelProgress): void {
  const { level, gameId, numberOfPlay, revision } = progress;
  storage().db.execute(
    `UPDATE ${table} SET revision = $5 + num_of_play - $4 WHERE child_id = $1 AND level = $2 AND game_id = $3 AND num_of_play >= $4`,
    [childId, level, gameId, numberOfPlay, revision],
  );
}

const readyKey = (childId: string) => `lp-ready-${childId}`;

export const checkLevelsReady = (childId: string): boolean => getItem(readyKey(childId)) === 'true';

export const marksLevelsAsReady = (childId: string): void => setItem(readyKey(childId), 'true');
