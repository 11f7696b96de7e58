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

async function startAndReadContent() {
  const backend = await startBackend({ dataDir });
  const { httpAddress, content } = backend;
  await backend.stop();
  const [game] = content.games;
  const revisions = [Number(game.intVersion), content.categories[0].revision];
  return { port: Number(httpAddress.split(':')[1]), revisions };
}

test('raises the content’s revisions when the port changes, since the content’s URLs contain the port', async () => {
  const firstStart = await startAndReadContent();
  expect(await startAndReadContent()).toEqual(firstStart);
  const portBlocker = createServer().listen(firstStart.port, '127.0.0.1');
  await once(portBlocker, 'listening');
  const startOnOtherPort = await startAndReadContent();
  portBlocker.close();
  expect(startOnOtherPort.port).not.toBe(firstStart.port);
  startOnOtherPort.revisions.forEach((revision, index) => {
    expect(revision).toBeGreaterThan(firstStart.revisions[index]);
  });
});

/** Changes the database to look like one of an earlier version. */
async function changeDatabase(sql: string) {
  await startAndReadContent();
  const db = new Database(join(dataDir, 'backend.sqlite'));
  db.exec(sql);
  db.close();
}

test('keeps a sample family with an old e-mail address, and adds the current one', async () => {
  await changeDatabase(
    `UPDATE accounts SET email = 'old@example.com' WHERE email = '${sampleFamily.email}'`,
  );
  await startAndReadContent();
  const db = new Database(join(dataDir, 'backend.sqlite'));
  const emails = db.prepare('SELECT email FROM accounts ORDER BY email').pluck().all();
  db.close();
  expect(emails).toEqual([sampleFamily.email, 'old@example.com', 'taken@example.com']);
});

test('refuses to start with tables of another version, and says what to do', async () => {
  await changeDatabase('ALTER TABLE accounts DROP COLUMN timezone');
  await expect(startAndReadContent()).rejects.toThrow(
    /backend.sqlite has the tables of .+ Move it away/,
  );
});
