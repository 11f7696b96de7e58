import type { HostResult, SqlValue } from '#sdk/native/host.ts';
import type { Sqlite } from './sqlite.ts';
import * as tables from './tables.ts';

interface Upsert {
  key: readonly string[];
  /** In the order of a row's values, after those of the key. */
  columns: readonly string[];
  /** Written once and never replaced. */
  fixed?: readonly string[];
  /** A stored row is replaced only by one whose value of this column is greater. */
  newer?: string;
  /** A stored row is replaced only while this holds. */
  when?: string;
}

const encodedItem: Upsert = { key: ['id'], columns: ['updated_at', 'data'], newer: 'updated_at' };

/** How a row meets the stored row of the same key. */
const upserts = {
  [tables.KVTable]: { key: ['key'], columns: ['value'] },
  [tables.KVBlobTable]: { key: ['key'], columns: ['value'] },
  [tables.SessionTable]: {
    key: ['profileid'],
    columns: ['email', 'jwt', 'refresh', 'tokentype'],
  },
  [tables.GameTable]: {
    key: ['gameId'],
    columns: ['languages', 'date', 'version', 'data'],
    newer: 'version',
  },
  [tables.CategoryTable]: { key: ['name'], columns: ['revision', 'data'], newer: 'revision' },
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
    fixed: ['language'],
    newer: 'revision',
  },
  [tables.SpeechCategoryTable]: encodedItem,
  [tables.SpeechExerciseTable]: encodedItem,
  [tables.SpeechStagesTable]: {
    key: ['id'],
    columns: ['track', 'stage_index', 'updated_at', 'data'],
    fixed: ['track', 'stage_index'],
    newer: 'updated_at',
  },
  [tables.SpeechUsersTable]: {
    key: ['id'],
    columns: ['parent_id', 'updated_at', 'streak_target', 'is_disabled', 'data'],
    fixed: ['parent_id'],
    newer: 'updated_at',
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
    fixed: ['total_stars_earned', 'num_of_play', 'completed_at', 'revision'],
    when: `${tables.LearningPathLevelsTable}.completed_at IS NULL`,
  },
} satisfies Record<string, Upsert>;

export type UpsertTable = keyof typeof upserts;

/** Older phones take no more in one statement. */
export const MOST_PARAMETERS = 999;

function statement(table: UpsertTable, count: number): string {
  const { key, columns, fixed, newer, when }: Upsert = upserts[table];
  const width = key.length + columns.length;
  const rows = Array.from({ length: count }, (_, row) => {
    const values = Array.from({ length: width }, (_, column) => `$${row * width + column + 1}`);
    return `(${values.join(',')})`;
  });
  const replaced = columns.filter((column) => !fixed?.includes(column));
  const condition = newer ? `excluded.${newer} > ${table}.${newer}` : when;
  return `INSERT INTO ${table} (${[...key, ...columns].join(',')}) VALUES ${rows.join(',')}
ON CONFLICT (${key.join(',')}) DO UPDATE SET ${replaced.map((name) => `${name} = excluded.${name}`).join(',')}${condition ? ` WHERE ${condition}` : ''}`;
}

/** Writes rows, each the values of the key and then of the columns; newer stored rows stay. */
export function upsertRows(
  db: Sqlite,
  table: UpsertTable,
  rows: readonly (readonly SqlValue[])[],
): HostResult {
  const { key, columns }: Upsert = upserts[table];
  // Few large statements: each call may have to cross into another process.
  const most = Math.floor(MOST_PARAMETERS / (key.length + columns.length));
  let result: HostResult = { is_ok: true };
  for (let from = 0; from < rows.length && result.is_ok; from += most) {
    const some = rows.slice(from, from + most);
    result = db.execute(statement(table, some.length), some.flat());
  }
  return result;
}
