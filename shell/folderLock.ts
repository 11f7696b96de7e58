import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'better-sqlite3';

const LOCK_TIMEOUT_MS = 2000;

/**
 * Returns a function that unlocks the folder. The system releases a database lock when the process is killed,
 * while a lock file would be left behind.
 */
export function lockFolder(folder: string): () => void {
  mkdirSync(folder, { recursive: true });
  const lock = new Database(join(folder, 'lock'), { timeout: LOCK_TIMEOUT_MS });
  try {
    lock.exec('BEGIN EXCLUSIVE');
  } catch (error) {
    lock.close();
    if ((error as { code?: string }).code !== 'SQLITE_BUSY') throw error;
    throw new Error('it is running already with the same data. Stop it, or use the running one.');
  }
  return () => lock.close();
}
