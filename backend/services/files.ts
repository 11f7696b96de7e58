import { createHash } from 'node:crypto';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Account } from '../accounts/accounts.ts';
import type { Db } from '../database.ts';

/** What families keep with the service, found again by its labels. */
export class Files {
  constructor(
    private readonly db: Db,
    private readonly folder: string,
  ) {
    mkdirSync(folder, { recursive: true });
  }

  /** The address can't be guessed, and a file that comes again keeps it. */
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
