import { createLogger } from '#sdk/logger.ts';
import { MemoryDB, Sqlite, SystemDB } from './sqlite.ts';

const logger = createLogger('sdk.storage');

export interface MigrationStep {
  /** May hold several statements. */
  stmt: string;
}

export interface Migrations {
  tableName: string;
  /** Databases remember steps by their position: only ever append. */
  list: readonly MigrationStep[];
}

type Failure = string | Error;

/** Gives nothing to commit, or the error for which to roll back. */
export type TransactionHandler = (db: Sqlite) => Failure | undefined;

export class Manager {
  constructor(
    readonly db: Sqlite,
    private readonly migrations: Migrations,
  ) {}

  static create(path = MemoryDB, migrations: Migrations): Manager | undefined {
    let db: Sqlite;
    try {
      db = path === SystemDB ? Sqlite.openSystem() : Sqlite.open(path);
    } catch (error) {
      logger.error(path === SystemDB ? 'failed to open system db' : 'failed to open db', error);
      return undefined;
    }
    const manager = new Manager(db, migrations);
    try {
      manager.migrate();
    } catch (error) {
      logger.error('migration failed', error);
      return undefined;
    }
    return manager;
  }

  migrate(): void {
    const { tableName, list } = this.migrations;
    const newest = () => this.db.query<[number | null]>(`SELECT MAX(num) FROM ${tableName}`).one();
    // Nearly every start: one question instead of a transaction.
    if (list.length > 0 && (newest().value?.[0] ?? 0) >= list.length) return;
    const created = this.db.execute_batch(
      `CREATE TABLE IF NOT EXISTS ${tableName} (num INTEGER NOT NULL, at INTEGER NOT NULL);`,
    );
    if (!created.is_ok) throw new Error(created.error);

    let done = false;
    while (!done) {
      const result = this.transaction('IMMEDIATE', (db) => {
        const last = newest();
        if (!last.is_ok) {
          logger.warn('select max failed ', last.error);
          return last.error;
        }
        const applied = last.value?.[0] ?? 0;
        const step = list[applied];
        if (!step) {
          done = true;
          return undefined;
        }
        const ran = db.execute_batch(step.stmt);
        if (!ran.is_ok) {
          logger.warn('execute ', ran.error);
          return ran.error;
        }
        const noted = db.execute(
          `INSERT INTO ${tableName} (num, at) VALUES ($1, strftime('%s','now'))`,
          [applied + 1],
        );
        if (!noted.is_ok) logger.warn('insert to migration table failed ', noted.error);
        return noted.error;
      });
      if (result !== 'OK') {
        logger.error('Migration Failed', result);
        return;
      }
    }
  }

  /** Gives "OK", "Rollback" or the error that kept the transaction from either. */
  transaction(kind: 'IMMEDIATE' | 'DEFERRED', handler: TransactionHandler): string {
    const begun = this.db.execute_batch(`BEGIN ${kind} TRANSACTION;`);
    if (!begun.is_ok) return begun.error;

    let failure: unknown;
    try {
      failure = handler(this.db);
    } catch (error) {
      failure = error ?? 'unknown error';
    }
    if (failure !== undefined) {
      logger.error('transaction handler returned error:', failure);
      const undone = this.db.execute_batch('ROLLBACK;');
      return undone.is_ok ? 'Rollback' : undone.error;
    }

    const committed = this.db.execute_batch('COMMIT;');
    if (committed.is_ok) return 'OK';
    // A failed commit leaves the transaction open, and every later one would fail to begin.
    this.db.execute_batch('ROLLBACK;');
    return committed.error;
  }
}
