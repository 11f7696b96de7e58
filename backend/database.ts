import { randomBytes } from 'node:crypto';
import { chmodSync, mkdirSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'better-sqlite3';

const schema = `
  CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, value TEXT NOT NULL);
  CREATE TABLE IF NOT EXISTS accounts (
    id TEXT PRIMARY KEY,
    email TEXT NOT NULL UNIQUE COLLATE NOCASE,
    email_verified INTEGER NOT NULL DEFAULT 0,
    password TEXT,
    first_name TEXT NOT NULL,
    last_name TEXT NOT NULL,
    language TEXT NOT NULL,
    locale TEXT NOT NULL,
    country TEXT NOT NULL,
    timezone INTEGER NOT NULL,
    created_at INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS identities (
    connector TEXT NOT NULL,
    subject TEXT NOT NULL COLLATE NOCASE,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    consented INTEGER NOT NULL DEFAULT 0,
    PRIMARY KEY (connector, subject)
  );
  CREATE TABLE IF NOT EXISTS refresh_tokens (
    hash TEXT PRIMARY KEY,
    parent TEXT,
    session TEXT NOT NULL,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    spent INTEGER NOT NULL DEFAULT 0,
    expires_at INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS reset_links (
    hash TEXT PRIMARY KEY,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    email TEXT NOT NULL,
    expires_at INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS profiles (
    account_id TEXT PRIMARY KEY REFERENCES accounts (id),
    data BLOB NOT NULL
  );
  CREATE TABLE IF NOT EXISTS children (
    place INTEGER PRIMARY KEY,
    id TEXT NOT NULL UNIQUE,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    data BLOB NOT NULL
  );
  CREATE TABLE IF NOT EXISTS levels (
    child_id TEXT NOT NULL REFERENCES children (id),
    edition TEXT NOT NULL,
    level INTEGER NOT NULL,
    data BLOB NOT NULL,
    PRIMARY KEY (child_id, edition, level)
  );
  CREATE TABLE IF NOT EXISTS goals (
    child_id TEXT NOT NULL REFERENCES children (id),
    set_at INTEGER NOT NULL,
    seconds INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS plays (
    event_id TEXT PRIMARY KEY,
    child_id TEXT NOT NULL REFERENCES children (id),
    game_id TEXT NOT NULL,
    ended_at INTEGER NOT NULL,
    seconds REAL NOT NULL,
    score REAL NOT NULL,
    items TEXT NOT NULL
  );
  CREATE INDEX IF NOT EXISTS plays_of_child ON plays (child_id, ended_at);
  CREATE TABLE IF NOT EXISTS speech_users (
    place INTEGER PRIMARY KEY,
    id TEXT NOT NULL UNIQUE,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    data BLOB NOT NULL
  );
  CREATE TABLE IF NOT EXISTS speech_practice (
    user_id TEXT NOT NULL REFERENCES speech_users (id),
    ended_at INTEGER NOT NULL,
    exercise_id TEXT NOT NULL,
    PRIMARY KEY (user_id, ended_at, exercise_id)
  );
  CREATE TABLE IF NOT EXISTS board_users (
    id TEXT PRIMARY KEY,
    parent_id TEXT NOT NULL REFERENCES accounts (id),
    data BLOB NOT NULL
  );
  CREATE TABLE IF NOT EXISTS support_tickets (id TEXT PRIMARY KEY, data BLOB NOT NULL);
  CREATE TABLE IF NOT EXISTS files (
    path TEXT NOT NULL,
    account_id TEXT NOT NULL REFERENCES accounts (id),
    labels TEXT NOT NULL
  );
`;

export type Db = Database.Database;

/**
 * Returns whether existing tables have other columns than in `schema`. They may be from an earlier
 * version, and `CREATE TABLE IF NOT EXISTS` doesn't change them.
 */
function hasOtherColumns(db: Db): boolean {
  const referenceDb = new Database(':memory:');
  referenceDb.exec(schema);
  const tables = referenceDb
    .prepare(`SELECT name FROM sqlite_schema WHERE type = 'table'`)
    .pluck()
    .all();
  const differs = tables.some((table) => {
    const [existing, expected] = [db, referenceDb].map(
      (database) => database.pragma(`table_info(${table})`) as object[],
    );
    return existing.length > 0 && JSON.stringify(existing) !== JSON.stringify(expected);
  });
  referenceDb.close();
  return differs;
}

export function openDatabase(dataDir: string): Db {
  mkdirSync(dataDir, { recursive: true });
  const path = join(dataDir, 'backend.sqlite');
  const advice = 'Move it away to start with fresh accounts.';
  const db = new Database(path);
  chmodSync(path, 0o600);
  try {
    db.pragma('journal_mode = WAL');
    db.pragma('synchronous = NORMAL');
    db.pragma('foreign_keys = ON');
    if (hasOtherColumns(db))
      throw new Error(`${path} has the tables of another version of the services. ${advice}`);
    db.exec(schema);
  } catch (error) {
    db.close();
    if (!/^SQLITE_(NOTADB|CORRUPT)/.test((error as { code?: string }).code ?? '')) throw error;
    throw new Error(`${path} is damaged. ${advice}`);
  }
  return db;
}

export function readSetting(db: Db, key: string): string | undefined {
  return db.prepare('SELECT value FROM settings WHERE key = ?').pluck().get(key) as
    | string
    | undefined;
}

export function writeSetting(db: Db, key: string, value: string) {
  db.prepare('INSERT OR REPLACE INTO settings VALUES (?, ?)').run(key, value);
}

/** Returns 24 hexadecimal digits. The first eight are the creation time in seconds. */
export function newId() {
  const seconds = Math.floor(Date.now() / 1000)
    .toString(16)
    .padStart(8, '0');
  return seconds + randomBytes(8).toString('hex');
}
