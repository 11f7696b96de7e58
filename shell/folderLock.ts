import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'better-sqlite3';

const PATIENCE = 2000;

/**
 * Keeps a folder to this process until the returned function is called. The system lets go of the
 * lock by itself when the process is killed, as it would not of a file that says "in use".
 */
export function lockFolder(folder: string): () => void {
  mkdirSync(folder, { recursive: true });
  const lock = new Database(join(folder, 'lock'), { timeout: PATIENCE });
  try {
    lock.exec('BEGIN EXCLUSIVE');
  } catch (error) {
    lock.close();
    if ((error as { code?: string }).code !== 'SQLITE_BUSY') throw error;
    throw new Error('it is running already, with the same data. Stop it, or use it as it is.');
  }
  return () => lock.close();
}
