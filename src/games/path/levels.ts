import type { LevelProgress } from '#messages/generated/kavuni/child/v1/learning_path.ts';
import { toMs } from '#messages/time.ts';
import { createLogger } from '#sdk/logger.ts';
import type { HostResult, SqlValue } from '#sdk/native/host.ts';
import {
  changeRow,
  getItem,
  setItem,
  storage,
  LearningPathLevelsTable as table,
  unwrittenRow,
  upsertRows,
  withUnwritten,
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

type LevelRow = [number, string, number, number, number | null, number, string | null];

const COLUMNS = 'level, game_id, total_stars_earned, num_of_play, completed_at, revision, options';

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
  ([level, gameId, starsEarned, numberOfPlay, completedAt, revision, options]: LevelRow) => {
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

/** For what a full phone cannot write down. */
const placeOf = (childId: string, level: number | '') => `${table}/${childId}/${level}`;

/** The highest completed level, 0 for none. */
export const maxLevel = (childId: string): number =>
  getLevels(childId).findLast(({ completedAt }) => completedAt)?.level ?? 0;

export const maxGeneratedLevel = (childId: string): number => getLevels(childId).at(-1)?.level ?? 0;

/** In rising order: all levels, or at most `limit` of those after `afterLevel`. */
export function getLevels(childId: string, afterLevel?: number, limit?: number): LPLevelRecord[] {
  const params: SqlValue[] = [childId];
  const bind = (clause: string, value: number | undefined) =>
    value === undefined ? '' : ` ${clause} $${params.push(value)}`;
  const sql = `SELECT ${COLUMNS} FROM ${table} WHERE child_id = $1${bind('AND level >', afterLevel)} ORDER BY level ASC${bind('LIMIT', limit)}`;
  const { value, error } = storage().db.query<LevelRow>(sql, params).map(toRecord(childId));
  if (error !== undefined) logger.error('kavuni-storage: getLevels failed:', error);
  const stored = (value ?? []).map((one): [string, LPLevelRecord] => [
    placeOf(childId, one.level),
    one,
  ]);
  return withUnwritten(stored, (at) => at.startsWith(placeOf(childId, '')))
    .map(([, one]) => one)
    .filter(({ level }) => afterLevel === undefined || level > afterLevel)
    .sort((one, other) => one.level - other.level)
    .slice(0, limit);
}

export const getLevel = (childId: string, level: number): LPLevelRecord | undefined =>
  getLevels(childId, level - 1, 1).find((one) => one.level === level);

/** How often each child has played on its path, without those who never have. */
export function countPlays(): Map<string, number> {
  const { value, error } = storage()
    .db.query<[string, number]>(
      `SELECT child_id, SUM(num_of_play) AS plays FROM ${table} GROUP BY child_id HAVING plays > 0`,
    )
    .map((row) => row);
  if (error !== undefined) logger.error('kavuni-storage: countPlays failed:', error);
  const plays = new Map(value);
  const left = withUnwritten<LPLevelRecord>([], (at) => at.startsWith(`${table}/`));
  for (const childId of new Set(left.map(([, level]) => level.childId))) {
    const count = getLevels(childId).reduce((sum, { numberOfPlay }) => sum + numberOfPlay, 0);
    if (count) plays.set(childId, count);
  }
  return plays;
}

/** The games that stand anywhere on a child's path. */
export function getLevelGames(childId: string): string[] {
  const { value, error } = storage()
    .db.query<[string]>(`SELECT DISTINCT game_id FROM ${table} WHERE child_id = $1`, [childId])
    .map(([gameId]) => gameId);
  if (error !== undefined) logger.error('kavuni-storage: getLevelGames failed:', error);
  const left = withUnwritten<LPLevelRecord>([], (at) => at.startsWith(placeOf(childId, '')));
  return [...new Set([...(value ?? []), ...left.map(([, { gameId }]) => gameId)])];
}

const rowOf = (level: LPLevelRecord): SqlValue[] => [
  level.childId,
  level.level,
  level.gameId,
  level.starsEarned,
  level.numberOfPlay,
  level.completedAt?.getTime() ?? null,
  level.revision,
  optionsText(level.optionsExtra),
];

/** Puts it in the place of the stored one. Never inside a transaction, whose end may still fail. */
export const keepLevel = (level: LPLevelRecord): void =>
  changeRow(placeOf(level.childId, level.level), level, () =>
    storage().db.execute(
      `REPLACE INTO ${table} (child_id, ${COLUMNS}) VALUES ($1, $2, $3, $4, $5, $6, $7, $8)`,
      rowOf(level),
    ),
  );

/** A level that the child has already gets another game, unless it is completed. */
export function addIncompleteLevel(
  childId: string,
  level: number,
  gameId: string,
  optionsExtra: Record<string, unknown> = {},
): void {
  const unplayed = { starsEarned: 0, numberOfPlay: 0, revision: 1 };
  const made: LPLevelRecord = { childId, level, gameId, optionsExtra, ...unplayed };
  changeRow(placeOf(childId, level), made, () => upsertRows(storage().db, table, [rowOf(made)]));
}

/** Of every child on this device. */
export function removeAllProgress(): void {
  storage().db.execute(
    `UPDATE ${table} SET completed_at = NULL, total_stars_earned = 0, num_of_play = 0;`,
  );
}

const recordOf = (childId: string, progress: LevelProgress): LPLevelRecord => ({
  childId,
  level: progress.level,
  gameId: progress.gameId,
  starsEarned: progress.totalStarsEarned,
  numberOfPlay: progress.numberOfPlay,
  revision: progress.revision,
  optionsExtra: parseOptions(progress.options),
  ...(progress.completedAt && { completedAt: new Date(Math.round(toMs(progress.completedAt))) }),
});

/** Puts the service's values in the place of the stored ones. */
export const forceUpdateLevel = (childId: string, progress: LevelProgress): void =>
  keepLevel(recordOf(childId, progress));

/** Stores levels of the service that this device lacks. */
export const addLevelProgress = (childId: string, ...levels: LevelProgress[]): HostResult =>
  upsertRows(
    storage().db,
    table,
    levels.map((progress) => rowOf(recordOf(childId, progress))),
  );

/** Counts on from the service's revision; plays that it has not heard of keep the level newer. */
export function adoptRevision(childId: string, progress: LevelProgress): void {
  const { level, gameId, numberOfPlay, revision } = progress;
  const left = unwrittenRow(placeOf(childId, level))?.row as LPLevelRecord | undefined;
  if (left) {
    keepLevel({ ...left, revision: revision + left.numberOfPlay - numberOfPlay });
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
