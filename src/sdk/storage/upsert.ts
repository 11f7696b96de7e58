import type { HostResult, SqlValue } from '#sdk/native/host.ts';
import type { Sqlite } from './sqlite.ts';
import * as tables from './tables.ts';

interface UpsertRule {
  key: readonly string[];
  /** The other columns, in the order of a row's values. */
  columns: readonly string[];
  /** Columns that an update leaves as they are. */
  insertOnly?: readonly string[];
  /** Only a greater value in this column updates a stored row. */
  versionColumn?: string;
  /** A stored row is updated only if this SQL condition is true. */
  updateCondition?: string;
}

const encodedItem: UpsertRule = {
  key: ['id'],
  columns: ['updated_at', 'data'],
  versionColumn: 'updated_at',
};

/** How a new row updates the stored row with the same key. */
const upsertRules = {
  [tables.KVTable]: { key: ['key'], columns: ['value'] },
  [tables.KVBlobTable]: { key: ['key'], columns: ['value'] },
  [tables.SessionTable]: {
    key: ['profileid'],
    columns: ['email', 'jwt', 'refresh', 'tokentype'],
  },
  [tables.GameTable]: {
    key: ['gameId'],
    columns: ['languages', 'date', 'version', 'data'],
    versionColumn: 'version',
  },
  [tables.CategoryTable]: {
    key: ['name'],
    columns: ['revision', 'data'],
    versionColumn: 'revision',
  },
  [tables.WikiTable]: {
    key: ['slug'],
    columns: [
      'language',
      'received_at',
      'revision',
      'title',
      'category',
      'available_at',
      'image',
      'time_to_read',
      'markdown',
      'data',
    ],
    insertOnly: ['language'],
    versionColumn: 'revision',
  },
  [tables.SpeechCategoryTable]: encodedItem,
  [tables.SpeechExerciseTable]: encodedItem,
  [tables.SpeechStagesTable]: {
    key: ['id'],
    columns: ['track', 'stage_index', 'updated_at', 'data'],
    insertOnly: ['track', 'stage_index'],
    versionColumn: 'updated_at',
  },
  [tables.SpeechUsersTable]: {
    key: ['id'],
    columns: ['parent_id', 'updated_at', 'streak_target', 'is_disabled', 'data'],
    insertOnly: ['parent_id'],
    versionColumn: 'updated_at',
  },
  [tables.SpeechTracksTable]: { key: ['name'], columns: ['title'] },
  [tables.GamesLiteTable]: {
    key: ['game_id'],
    columns: ['color', 'image_local', 'image_remote', 'loading_color'],
  },
  [tables.FilesTable]: {
    key: ['collection', 'name'],
    columns: ['path', 'type', 'created_at'],
  },
  [tables.LearningPathLevelsTable]: {
    key: ['child_id', 'level'],
    columns: [
      'game_id',
      'total_stars_earned',
      'num_of_play',
      'completed_at',
      'revision',
      'options',
    ],
    insertOnly: ['total_stars_earned', 'num_of_play', 'completed_at', 'revision'],
    updateCondition: `${tables.LearningPathLevelsTable}.completed_at IS NULL`,
  },
} satisfies Record<string, UpsertRule>;

export type UpsertTable = keyof typeof upsertRules;

/** How many parameters a statement can have on older phones. */
export const MAX_PARAMETERS = 999;

function buildStatement(table: UpsertTable, rowCount: number): string {
  const { key, columns, insertOnly, versionColumn, updateCondition }: UpsertRule =
    upsertRules[table];
  const columnCount = key.length + columns.length;
  const rows = Array.from({ length: rowCount }, (_, row) => {
    const values = Array.from(
      { length: columnCount },
      (_, column) => `$${row * columnCount + column + 1}`,
    );
    return `(${values.join(',')})`;
  });
  const updatedColumns = columns.filter((column) => !insertOnly?.includes(column));
  const condition = versionColumn
    ? `excluded.${versionColumn} > ${table}.${versionColumn}`
    : updateCondition;
  return `INSERT INTO ${table} (${[...key, ...columns].join(',')}) VALUES ${rows.join(',')}
ON CONFLICT (${key.join(',')}) DO UPDATE SET ${updatedColumns.map((name) => `${name} = excluded.${name}`).join(',')}${condition ? ` WHERE ${condition}` : ''}`;
}

/** A row has the values of `key`, then those of `columns`. */
export function upsertRows(
  db: Sqlite,
  table: UpsertTable,
  rows: readonly (readonly SqlValue[])[],
): HostResult {
  const { key, columns }: UpsertRule = upsertRules[table];
  // Write many rows per statement: a host call is slow if the host runs in another process.
  const batchSize = Math.floor(MAX_PARAMETERS / (key.length + columns.length));
  let result: HostResult = { is_ok: true };
  for (let start = 0; start < rows.length && result.is_ok; start += batchSize) {
    const batch = rows.slice(start, start + batchSize);
    result = db.execute(buildStatement(table, batch.length), batch.flat());
  }
  return result;
}
