import { createHash } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Account } from '../accounts/accounts.ts';
import type { Db } from '../database.ts';

/** Stores uploaded files, with labels by which the app finds them. */
export class Files {
  constructor(
    private readonly db: Db,
    private readonly folder: string,
  ) {
    mkdirSync(folder, { recursive: true });
  }

  /**
   * Saves a file under a name that strangers can't guess. A second upload with the same key is
   * ignored.
   */
  add(
    { id }: Account,
    key: string,
    type: 'png',
    bytes: Uint8Array,
    labels: Record<string, string>,
  ) {
    const name = `${createHash('sha256').update(`${id}/${key}`).digest('hex')}.${type}`;
    const path = `kept/${name}`;
    if (this.db.prepare('SELECT 1 FROM files WHERE path = ?').get(path)) return;
    writeFileSync(join(this.folder, name), bytes);
    this.db.prepare('INSERT INTO files VALUES (?, ?, ?)').run(path, id, JSON.stringify(labels));
  }
}
