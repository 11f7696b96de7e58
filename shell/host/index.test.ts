import {
  existsSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { createHost, type DeviceHost } from './index.ts';

let dataDir: string;
let host: DeviceHost;
let documents: string;
let outside: string;

beforeEach(() => {
  dataDir = mkdtempSync(join(tmpdir(), 'host-'));
  outside = mkdtempSync(join(tmpdir(), 'outside-'));
  host = createHost({ dataDir, device: 'phone' });
  documents = host.directories.documentDirectory;
});

afterEach(() => {
  host.close();
  rmSync(dataDir, { recursive: true });
  rmSync(outside, { recursive: true });
});

const query = (sql: string, params: Parameters<DeviceHost['sqlite']['query']>[2] = []) =>
  host.sqlite.query(host.systemdb, sql, params);

describe('databases', () => {
  it('returns values of all types as they were written', () => {
    host.sqlite.execute_batch(host.systemdb, 'CREATE TABLE t (a TEXT, b INTEGER, c BLOB NOT NULL)');
    const rows = [
      ['ç', 2 ** 53 - 1, new Uint8Array([0, 255])],
      ['', -1.5, new Uint8Array()],
      [null, 2n ** 62n + 1n, new Uint8Array([1])],
    ];
    for (const row of rows)
      expect(
        host.sqlite.execute(host.systemdb, 'INSERT INTO t VALUES ($1, $2, $3)', row).is_ok,
      ).toBe(true);
    expect(query('SELECT a, b, c FROM t')).toEqual({ is_ok: true, value: rows });
    expect(query('SELECT b FROM t WHERE a = $1', ['']).value).toEqual([[-1.5]]);
  });

  it('stores a whole number in a text column without a decimal point', () => {
    host.sqlite.execute_batch(host.systemdb, 'CREATE TABLE t (a TEXT)');
    expect(query('INSERT INTO t VALUES ($1) RETURNING a', [5]).value).toEqual([['5']]);
  });

  it.each([
    ['bad SQL', 'SELEKT', []],
    ['a missing parameter', 'SELECT $1, $2', [1]],
    ['a parameter out of order', 'SELECT $2, $1', [1, 2]],
    ['a parameter used twice', 'SELECT $1, $1', [1]],
    ['a number beyond 64 bits', 'SELECT $1', [2n ** 64n]],
  ])('returns an error for %s', (_, sql, params) => {
    expect(query(sql, params)).toEqual({ is_ok: false, error: expect.any(String) });
  });

  it('renames a damaged database file and creates a new database', () => {
    host.close();
    const databases = join(dataDir, 'phone', 'databases');
    writeFileSync(join(databases, 'system.db'), 'no database');
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    host = createHost({ dataDir, device: 'phone' });
    expect(warn).toHaveBeenCalledOnce();
    warn.mockRestore();
    expect(query('SELECT 1').value).toEqual([[1]]);
    expect(readFileSync(join(databases, 'system.db.damaged'), 'utf8')).toBe('no database');
  });

  it('keeps data across a restart, except that of an unfinished transaction', () => {
    host.sqlite.execute_batch(host.systemdb, 'CREATE TABLE t (a); INSERT INTO t VALUES (1); BEGIN');
    host.sqlite.execute(host.systemdb, 'INSERT INTO t VALUES (2)', []);
    host.close();
    host = createHost({ dataDir, device: 'phone' });
    expect(query('SELECT a FROM t').value).toEqual([[1]]);
  });

  it('creates another database file, and returns an error once its connection is closed', () => {
    const connection = host.sqlite.new_connection(`${documents}/own.db`);
    const handle = connection.value ?? 0;
    expect(host.sqlite.execute_batch(handle, 'CREATE TABLE t (a)').is_ok).toBe(true);
    host.sqlite.close_connection(handle);
    expect(host.sqlite.execute_batch(handle, 'CREATE TABLE u (a)').is_ok).toBe(false);
    expect(existsSync(`${documents}/own.db`)).toBe(true);
  });

  it.each([
    "ATTACH 'FILE' AS x",
    "SELECT 1; /* ; ' */ aTTach database 'FILE' AS x; CREATE TABLE x.t (a)",
    "VACUUM main INTO 'FILE'",
    "SELECT '--'; VACUUM--\ninto 'FILE'",
    'PRAGMA "temp_store_directory" = \'DIR\'',
    "SELECT load_extension('FILE')",
  ])('rejects SQL that could access other files: %s', (template) => {
    const sql = template.replace('FILE', `${outside}/x.db`).replace('DIR', outside);
    expect(host.sqlite.execute_batch(host.systemdb, sql).is_ok).toBe(false);
    expect(query(sql).is_ok).toBe(false);
    expect(readdirSync(outside)).toEqual([]);
  });

  it('accepts the words "attach" and "vacuum into" in a string', () => {
    expect(query("SELECT 'attach', 'it''s vacuum into'").is_ok).toBe(true);
  });
});

describe('files', () => {
  it('writes, reads, lists, copies, moves and deletes files', () => {
    host.fs_mkdir(`${documents}/a/b`);
    expect(host.fs_createText(`${documents}/a/b/t`, 'şarkı').is_ok).toBe(true);
    expect(host.fs_createBinary(`${documents}/a/b/x`, new Uint8Array([1, 2])).is_ok).toBe(true);
    expect(host.fs_cp(`${documents}/a`, `${documents}/c`).is_ok).toBe(true);
    expect(host.fs_mv(`${documents}/a/b/t`, `${documents}/moved`).is_ok).toBe(true);
    expect(host.fs_unlink(`${documents}/a/b/x`).is_ok).toBe(true);
    expect(host.fs_ls(`${documents}/a/b`).value).toEqual([]);
    expect(host.fs_ls(`${documents}/c/b`).value?.sort()).toEqual(['t', 'x']);
    expect(host.fs_readText(`${documents}/moved`).value).toBe('şarkı');
    expect(host.fs_readBinary(`${documents}/c/b/x`).value).toEqual(new Uint8Array([1, 2]));
  });

  it('returns an error for a missing file or folder, and when it reads a binary file as text', () => {
    host.fs_createBinary(`${documents}/x`, new Uint8Array([0xff]));
    expect(host.fs_readText(`${documents}/x`).is_ok).toBe(false);
    expect(host.fs_readText(`${documents}/none`).is_ok).toBe(false);
    expect(host.fs_ls(`${documents}/none`)).toEqual({ is_ok: false, error: expect.any(String) });
    expect(host.fs_exists(`${documents}/none`)).toBe(false);
  });

  it("rejects paths outside the device's folder, also through symbolic links", () => {
    host.fs_createText(`${documents}/inside`, 'inside');
    symlinkSync(outside, `${documents}/link`);
    symlinkSync(`${outside}/new`, `${documents}/dangling`);
    const forbiddenPaths = [
      `${outside}/new`,
      `${documents}/../../../${outside.slice(resolve(tmpdir()).length + 1)}/new`,
      `${documents}/link/new`,
      `${documents}/link/deeper/new`,
      `${documents}/dangling`,
      `${dataDir}/phone-2`,
      'relative',
    ];
    for (const path of forbiddenPaths) {
      const results = [
        host.fs_createText(path, 'x'),
        host.fs_createBinary(path, new Uint8Array(1)),
        host.fs_mkdir(path),
        host.fs_cp(`${documents}/inside`, path),
        host.fs_mv(`${documents}/inside`, path),
        host.sqlite.new_connection(path),
      ];
      for (const result of results)
        expect(result.error, path).toMatch(/outside the device|not an absolute path|ENOENT/);
    }
    expect(host.fs_exists(outside)).toBe(false);
    expect(readdirSync(outside)).toEqual([]);
    expect(readdirSync(dataDir)).toEqual(['phone']);
  });
});

describe('downloads', () => {
  it('creates the file once the download is complete, and none for an error or a web page', async () => {
    let finish = () => {};
    const server = createServer((request, response) => {
      if (request.url === '/page') return response.end('<!DOCTYPE html><p>Sign in');
      if (request.url !== '/good') return response.writeHead(404).end('no');
      response.write('first ');
      finish = () => response.end('second');
    });
    await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    try {
      const serverUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
      host.download_file(`${serverUrl}/good`, `${documents}/good`);
      host.download_file(`${serverUrl}/bad?token=secret`, `${documents}/bad`);
      host.download_file(`${serverUrl}/page`, `${documents}/page`);
      host.download_file(`${serverUrl}/good`, `${outside}/x`);
      await vi.waitFor(() =>
        expect(readdirSync(host.directories.temporaryDirectory)).toHaveLength(1),
      );
      expect(host.fs_exists(`${documents}/good`)).toBe(false);
      finish();
      await vi.waitFor(() => expect(host.fs_exists(`${documents}/good`)).toBe(true));
      expect(readFileSync(`${documents}/good`, 'utf8')).toBe('first second');
      await vi.waitFor(() => expect(warn).toHaveBeenCalledTimes(3));
      expect(JSON.stringify(warn.mock.calls)).not.toContain('secret');
      expect(host.fs_ls(documents).value).toEqual(['good']);
      expect(readdirSync(outside)).toEqual([]);
    } finally {
      warn.mockRestore();
      server.close();
    }
  });
});
