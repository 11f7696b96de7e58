/**
 * The database on users' phones after the first seven migrations, for tests of later ones. Don't change it.
 */
export const TABLES_ON_PHONES = `
  CREATE TABLE kavuni_kv (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL);
  CREATE TABLE blob_kv (key TEXT PRIMARY KEY NOT NULL, value BLOB NOT NULL);
  CREATE TABLE session (profileid TEXT PRIMARY KEY NOT NULL, email TEXT NOT NULL, jwt TEXT,
    refresh TEXT, tokentype TEXT);
  CREATE TABLE wiki (slug TEXT PRIMARY KEY NOT NULL, language TEXT NOT NULL, received_at
    INTEGER, revision INTEGER, title TEXT, category TEXT, available_at INTEGER, image TEXT,
    time_to_read REAL, markdown TEXT, data BLOB);
  CREATE TABLE games (gameId TEXT PRIMARY KEY NOT NULL, languages TEXT NOT NULL, date INTEGER,
    version INTEGER, data BLOB);
  CREATE TABLE category (name TEXT PRIMARY KEY NOT NULL, revision INTEGER, data BLOB);
  CREATE TABLE speech_category (id TEXT PRIMARY KEY NOT NULL, updated_at INTEGER, data BLOB);
  CREATE TABLE speech_exercise (id TEXT PRIMARY KEY NOT NULL, updated_at INTEGER, data BLOB);
  CREATE TABLE files (collection TEXT NOT NULL, name TEXT NOT NULL, path TEXT NOT NULL, type
    TEXT, created_at INTEGER, PRIMARY KEY (collection, name));
  CREATE TABLE learning_path_levels (child_id TEXT NOT NULL, level INTEGER NOT NULL, game_id
    TEXT NOT NULL, total_stars_earned INTEGER NOT NULL, num_of_play INTEGER NOT NULL,
    completed_at INTEGER, revision INTEGER NOT NULL, options TEXT, PRIMARY KEY (child_id,
    level));
  CREATE TABLE games_lite (game_id TEXT PRIMARY KEY NOT NULL, color TEXT NOT NULL, image_local
    TEXT NOT NULL, image_remote TEXT NOT NULL, loading_color TEXT NOT NULL);
  CREATE TABLE speech_tracks (name TEXT PRIMARY KEY NOT NULL, title TEXT NOT NULL);
  CREATE TABLE speech_stages (id TEXT PRIMARY KEY NOT NULL, track TEXT NOT NULL, stage_index
    INTEGER NOT NULL, updated_at INTEGER NOT NULL, data BLOB);
  CREATE TABLE speech_users (id TEXT PRIMARY KEY NOT NULL, parent_id TEXT NOT NULL, updated_at
    INTEGER NOT NULL, streak_target INTEGER NOT NULL, is_disabled INTEGER NOT NULL, data BLOB
    NOT NULL);
  CREATE TABLE speech_practices (user_id TEXT NOT NULL, datestr TEXT NOT NULL, exercise TEXT NOT
    NULL, duration_ms INTEGER NOT NULL, timestamp INTEGER NOT NULL, stage_id TEXT);
  CREATE TABLE remote_updates (id TEXT PRIMARY KEY NOT NULL, user_id TEXT NOT NULL, edition TEXT
    NOT NULL, message TEXT NOT NULL, request BLOB NOT NULL, checkpoint BLOB NOT NULL, timestamp
    INTEGER NOT NULL);
  CREATE TABLE kavuni_migrations (num INTEGER NOT NULL, at INTEGER NOT NULL);
  INSERT INTO kavuni_migrations VALUES (7, 0);
`;
