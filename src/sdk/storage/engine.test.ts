import { beforeEach, describe, expect, it, vi } from 'vitest';
import { installTestHost } from '../../../shell/testing/host.ts';
import { TABLES_ON_PHONES } from '../../../shell/testing/tablesOnPhones.ts';
import { engine, prepareEngineWithMigrations } from './engine.ts';
import { Manager, type Migrations } from './manager.ts';
import { Sqlite } from './sqlite.ts';
import { migrations, Tables } from './tables.ts';

const host = installTestHost();

const error = vi.spyOn(console, 'error');
const warn = vi.spyOn(console, 'warn');
beforeEach(() => {
  error.mockReset().mockImplementation(() => {});
  warn.mockReset().mockImplementation(() => {});
});

const getLoggedErrors = () => error.mock.calls.map((args) => args[1]);
const selectColumn = (db: Sqlite, sql: string) => db.query(sql).map((row) => row[0]).value;

describe("the app's database", () => {
  it('opens at the first call after the host has a system database, and creates all tables', () => {
    const { systemdb } = host;
    Object.assign(host, { systemdb: undefined });
    expect(engine()).toBeUndefined();
    expect(getLoggedErrors()).toEqual(['failed to open system db']);
    expect(() => Sqlite.openSystem()).toThrow('systemdb not available');

    host.systemdb = systemdb;
    const db = engine()?.db as Sqlite;
    expect(prepareEngineWithMigrations({ tableName: 'other', list: [] })).toBe(engine());
    expect(selectColumn(db, 'SELECT num FROM kavuni_migrations ORDER BY num')).toEqual(
      migrations.list.map((_, i) => i + 1),
    );
    const tables = selectColumn(db, "SELECT name FROM sqlite_master WHERE type = 'table'");
    expect(tables?.sort()).toEqual([...Object.values(Tables), 'kavuni_migrations'].sort());
    const migratedAt = selectColumn(db, 'SELECT at FROM kavuni_migrations')?.[0];
    expect(Math.abs(Number(migratedAt) - Date.now() / 1000)).toBeLessThan(60);
  });
});

describe('migrations', () => {
  it('gives an updated app the same tables as a new installation', () => {
    const columnsOf = (name: string, prepare?: (db: Sqlite) => void) => {
      const path = `${host.directories.documentDirectory}/${name}.db`;
      const connection = Sqlite.open(path);
      prepare?.(connection);
      connection.close();
      const { db } = Manager.create(path, migrations) as Manager;
      return Object.values(Tables).map((table) => [
        table,
        db.query(`PRAGMA table_info(${table})`).map((row) => row.slice(1).join(' ')).value,
      ]);
    };
    const columnsInUse = columnsOf('inUse', (db) => {
      db.execute_batch(TABLES_ON_PHONES);
    });
    expect(
      columnsInUse,
      'Phones in use never run a step of `migrations` again. Leave the existing steps as they are, and append a new one: ALTER TABLE …',
    ).toEqual(columnsOf('new'));
  });

  const steps = ['a', 'b', 'c'].map((name) => ({ stmt: `CREATE TABLE ${name} (x);` }));
  const getAppliedSteps = (manager?: Manager) =>
    manager && selectColumn(manager.db, 'SELECT num FROM steps');

  it('runs only missing steps, and retries a failed one at the next start', () => {
    const path = `${host.directories.documentDirectory}/steps.db`;
    const migrate = (list: Migrations['list']) =>
      Manager.create(path, { tableName: 'steps', list });
    const brokenStep = { stmt: 'CREATE TABLE b (x); CREATE TABLE b (x);' };

    const firstStart = migrate([steps[0], brokenStep, steps[2]]);
    expect(getAppliedSteps(firstStart)).toEqual([1]);
    expect(getLoggedErrors()).toContain('Migration Failed');
    expect(firstStart && selectColumn(firstStart.db, 'SELECT name FROM sqlite_master')).toEqual([
      'steps',
      'a',
    ]);
    firstStart?.db.close();

    expect(getAppliedSteps(migrate(steps))).toEqual([1, 2, 3]);
  });

  it('returns no manager for a file that is not a database', () => {
    const path = `${host.directories.documentDirectory}/text.db`;
    host.fs_createText(path, 'This is a text and no database. '.repeat(40));
    expect(Manager.create(path, migrations)).toBeUndefined();
    expect(getLoggedErrors()).toEqual(['failed to open db']);
  });
});

describe('transactions', () => {
  const createManager = () => {
    const db = Sqlite.open();
    db.execute_batch(`
      PRAGMA foreign_keys = ON;
      CREATE TABLE t (x INTEGER PRIMARY KEY);
      CREATE TABLE child (x REFERENCES t DEFERRABLE INITIALLY DEFERRED);`);
    return new Manager(db, migrations);
  };
  const insert = (db: Sqlite) => {
    db.execute('INSERT INTO t VALUES ($1)', [1]);
    return undefined;
  };

  it.each([
    ['commits if the handler returns no error', () => undefined, 'OK', [1]],
    ['rolls back if the handler returns an error', () => 'no', 'Rollback', []],
    [
      'rolls back if the handler throws',
      () => {
        throw new Error('no');
      },
      'Rollback',
      [],
    ],
  ])('%s', (_, getError, outcome, rows) => {
    const manager = createManager();
    expect(manager.transaction('DEFERRED', (db) => insert(db) ?? getError())).toBe(outcome);
    expect(selectColumn(manager.db, 'SELECT x FROM t')).toEqual(rows);
  });

  it('can begin again after a failed commit', () => {
    const manager = createManager();
    const result = manager.transaction('DEFERRED', (db) => {
      db.execute('INSERT INTO child VALUES (5)');
      return undefined;
    });
    expect(result).toMatch(/FOREIGN KEY/);
    expect(manager.transaction('DEFERRED', insert)).toBe('OK');
    expect(selectColumn(manager.db, 'SELECT x FROM child')).toEqual([]);
  });

  it('returns an error for a transaction inside another', () => {
    const manager = createManager();
    let innerResult = '';
    manager.transaction('DEFERRED', () => {
      innerResult = manager.transaction('DEFERRED', () => undefined);
      return undefined;
    });
    expect(innerResult).toMatch(/within a transaction/);
  });
});

describe('a database connection', () => {
  it('returns no rows for an empty result, and an error for a failed query', () => {
    const db = Sqlite.open();
    const emptyQuery = db.query('SELECT 1 WHERE 0');
    expect(emptyQuery.map((row) => row)).toEqual({ is_ok: true, value: [] });
    expect(emptyQuery.one()).toEqual({ is_ok: false, error: 'no result' });
    const brokenQuery = db.query('SELECT x');
    for (const result of [
      brokenQuery.map(String),
      brokenQuery.one(),
      brokenQuery.mapOne(String),
      brokenQuery.forEach(String),
    ])
      expect(result).toEqual({ is_ok: false, error: expect.stringContaining('no such column') });
  });

  it('returns an error for each call after it was closed', () => {
    const db = Sqlite.open();
    const closedError = { is_ok: false, error: 'connection closed' };
    expect(db.close()).toEqual({ is_ok: true });
    expect(db.close()).toEqual(closedError);
    expect(db.execute('SELECT 1')).toEqual(closedError);
    expect(db.query('SELECT 1').one()).toEqual(closedError);
  });
});
