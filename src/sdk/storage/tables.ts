import type { Migrations } from './manager.ts';

export const KVTable = 'kavuni_kv';
export const WikiTable = 'wiki';
export const SessionTable = 'session';
export const GameTable = 'games';
export const CategoryTable = 'category';
export const SpeechCategoryTable = 'speech_category';
export const SpeechExerciseTable = 'speech_exercise';
export const SpeechTracksTable = 'speech_tracks';
export const SpeechStagesTable = 'speech_stages';
export const SpeechUsersTable = 'speech_users';
export const SpeechPracticesTable = 'speech_practices';
export const KVBlobTable = 'blob_kv';
export const FilesTable = 'files';
export const LearningPathLevelsTable = 'learning_path_levels';
export const GamesLiteTable = 'games_lite';
export const RemoteUpdateTable = 'remote_updates';

export const Tables = {
  KVTable,
  WikiTable,
  SessionTable,
  GameTable,
  CategoryTable,
  SpeechCategoryTable,
  SpeechExerciseTable,
  SpeechTracksTable,
  SpeechStagesTable,
  SpeechUsersTable,
  SpeechPracticesTable,
  KVBlobTable,
  FilesTable,
  LearningPathLevelsTable,
  GamesLiteTable,
  RemoteUpdateTable,
} as const;

export const __queryTableKV = `CREATE TABLE IF NOT EXISTS ${KVTable} (
  key TEXT PRIMARY KEY NOT NULL,
  value TEXT NOT NULL
);`;

export const __queryTableKVBlob = `CREATE TABLE IF NOT EXISTS ${KVBlobTable} (
  key TEXT PRIMARY KEY NOT NULL,
  value BLOB NOT NULL
);`;

export const __queryTableSession = `CREATE TABLE IF NOT EXISTS ${SessionTable} (
  profileid TEXT PRIMARY KEY NOT NULL,
  email TEXT NOT NULL,
  jwt TEXT,
  refresh TEXT,
  tokentype TEXT
);`;

export const migrations: Migrations = {
  tableName: 'kavuni_migrations',
  // Only append steps: phones in use never run a step again.
  list: [
    {
      stmt: `${__queryTableKV}
${__queryTableKVBlob}
${__queryTableSession}
CREATE TABLE IF NOT EXISTS ${WikiTable} (
  slug TEXT PRIMARY KEY NOT NULL,
  language TEXT NOT NULL,
  received_at INTEGER,
  revision INTEGER,
  title TEXT,
  category TEXT,
  available_at INTEGER,
  image TEXT,
  time_to_read REAL,
  markdown TEXT,
  data BLOB
);
CREATE TABLE IF NOT EXISTS ${GameTable} (
  gameId TEXT PRIMARY KEY NOT NULL,
  languages TEXT NOT NULL,
  date INTEGER,
  version INTEGER,
  data BLOB
);
CREATE TABLE IF NOT EXISTS ${CategoryTable} (
  name TEXT PRIMARY KEY NOT NULL,
  revision INTEGER,
  data BLOB
);
CREATE TABLE IF NOT EXISTS ${SpeechCategoryTable} (
  id TEXT PRIMARY KEY NOT NULL,
  updated_at INTEGER,
  data BLOB
);
CREATE TABLE IF NOT EXISTS ${SpeechExerciseTable} (
  id TEXT PRIMARY KEY NOT NULL,
  updated_at INTEGER,
  data BLOB
);`,
    },
    {
      stmt: `CREATE TABLE IF NOT EXISTS ${FilesTable} (
  collection TEXT NOT NULL,
  name TEXT NOT NULL,
  path TEXT NOT NULL,
  type TEXT,
  created_at INTEGER,
  PRIMARY KEY (collection, name)
);`,
    },
    {
      stmt: `CREATE TABLE IF NOT EXISTS ${LearningPathLevelsTable} (
  child_id TEXT NOT NULL,
  level INTEGER NOT NULL,
  game_id TEXT NOT NULL,
  total_stars_earned INTEGER NOT NULL,
  num_of_play INTEGER NOT NULL,
  completed_at INTEGER,
  revision INTEGER NOT NULL,
  options TEXT,
  PRIMARY KEY (child_id, level)
);`,
    },
    {
      stmt: `CREATE TABLE IF NOT EXISTS ${GamesLiteTable} (
  game_id TEXT PRIMARY KEY NOT NULL,
  color TEXT NOT NULL,
  image_local TEXT NOT NULL,
  image_remote TEXT NOT NULL,
  loading_color TEXT NOT NULL
);`,
    },
    {
      stmt: `CREATE TABLE IF NOT EXISTS ${SpeechTracksTable} (
  name TEXT PRIMARY KEY NOT NULL,
  title TEXT NOT NULL
);
CREATE TABLE IF NOT EXISTS ${SpeechStagesTable} (
  id TEXT PRIMARY KEY NOT NULL,
  track TEXT NOT NULL,
  stage_index INTEGER NOT NULL,
  updated_at INTEGER NOT NULL,
  data BLOB
);`,
    },
    {
      stmt: `CREATE TABLE IF NOT EXISTS ${SpeechUsersTable} (
  id TEXT PRIMARY KEY NOT NULL,
  parent_id TEXT NOT NULL,
  updated_at INTEGER NOT NULL,
  streak_target INTEGER NOT NULL,
  is_disabled INTEGER NOT NULL,
  data BLOB NOT NULL
);
CREATE TABLE IF NOT EXISTS ${SpeechPracticesTable} (
  user_id TEXT NOT NULL,
  datestr TEXT NOT NULL,
  exercise TEXT NOT NULL,
  duration_ms INTEGER NOT NULL,
  timestamp INTEGER NOT NULL,
  stage_id TEXT
);`,
    },
    {
      stmt: `CREATE TABLE IF NOT EXISTS ${RemoteUpdateTable} (
  id TEXT PRIMARY KEY NOT NULL,
  user_id TEXT NOT NULL,
  edition TEXT NOT NULL,
  message TEXT NOT NULL,
  request BLOB NOT NULL,
  checkpoint BLOB NOT NULL,
  timestamp INTEGER NOT NULL
);`,
    },
  ],
};
