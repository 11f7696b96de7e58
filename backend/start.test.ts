import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import Database from 'better-sqlite3';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { startBackend } from './index.ts';
import { sampleFamily } from './seed/sampleFamily.ts';

let dataDir: string;
beforeEach(() => {
  dataDir = mkdtempSync(join(tmpdir(), 'backend-'));
});
afterEach(() => rmSync(dataDir, { recursive: true }));

async function content() {
  const backend = await startBackend({ dataDir });
  const { httpAddress, content } = backend;
  await backend.stop();
  const [game] = content.games;
  const revisions = [Number(game.intVersion), content.categories[0].revision];
  return { port: Number(httpAddress.split(':')[1]), revisions };
}

test('content that moves to another address is newer than what phones keep', async () => {
  const first = await content();
  expect(await content()).toEqual(first);
  const taken = createServer().listen(first.port, '127.0.0.1');
  await once(taken, 'listening');
  const moved = await content();
  taken.close();
  expect(moved.port).not.toBe(first.port);
  moved.revisions.forEach((revision, kind) => {
    expect(revision).toBeGreaterThan(first.revisions[kind]);
  });
});

/** As an earlier version of the services has left it. */
async function change(sql: string) {
  await content();
  const db = new Database(join(dataDir, 'backend.sqlite'));
  db.exec(sql);
  db.close();
}

test('a sample family of another address stays beside the new one', async () => {
  await change(
    `UPDATE accounts SET email = 'old@example.com' WHERE email = '${sampleFamily.email}'`,
  );
  await content();
  const db = new Database(join(dataDir, 'backend.sqlite'));
  const emails = db.prepare('SELECT email FROM accounts ORDER BY email').pluck().all();
  db.close();
  expect(emails).toEqual([sampleFamily.email, 'old@example.com', 'taken@example.com']);
});

test('accounts of other columns are left alone, and the start says what to do', async () => {
  await change('ALTER TABLE accounts DROP COLUMN timezone');
  await expect(content()).rejects.toThrow(/backend.sqlite has the tables of .+ Move it away/);
});
