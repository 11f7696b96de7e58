import { createLogger } from '#sdk/logger.ts';
import { MemoryDB, Sqlite, SystemDB } from './sqlite.ts';

const logger = createLogger('sdk.storage');

interface MigrationStep {
  /** May hold several statements. */
  stmt: string;
}

export interface Migrations {
  tableName: string;
  /** Only append steps: a database stores how many it has run. */
  list: readonly MigrationStep[];
}

type Failure = string | Error;

/** Returns `undefined` to commit, or an error to roll back. */
type TransactionHandler = (db: Sqlite) => Failure | undefined;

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
    const selectLastStep = () =>
      this.db.query<[number | null]>(`SELECT MAX(num) FROM ${tableName}`).one();
    // At most starts there is nothing to migrate: find that out with one query, without a transaction.
    if (list.length > 0 && (selectLastStep().value?.[0] ?? 0) >= list.length) return;
    const createResult = this.db.execute_batch(
      `CREATE TABLE IF NOT EXISTS ${tableName} (num INTEGER NOT NULL, at INTEGER NOT NULL);`,
    );
    if (!createResult.is_ok) throw new Error(createResult.error);

    let isDone = false;
    while (!isDone) {
      const result = this.transaction('IMMEDIATE', (db) => {
        const lastStep = selectLastStep();
        if (!lastStep.is_ok) {
          logger.warn('select max failed ', lastStep.error);
          return lastStep.error;
        }
        const appliedCount = lastStep.value?.[0] ?? 0;
        const step = list[appliedCount];
        if (!step) {
          isDone = true;
          return undefined;
        }
        const stepResult = db.execute_batch(step.stmt);
        if (!stepResult.is_ok) {
          logger.warn('execute ', stepResult.error);
          return stepResult.error;
        }
        const insertResult = db.execute(
          `INSERT INTO ${tableName} (num, at) VALUES ($1, strftime('%s','now'))`,
          [appliedCount + 1],
        );
        if (!insertResult.is_ok)
          logger.warn('insert to migration table failed ', insertResult.error);
        return insertResult.error;
      });
      if (result !== 'OK') {
        logger.error('Migration Failed', result);
        return;
      }
    }
  }

  /** Returns "OK", "Rollback", or the error if beginning, committing or rolling back failed. */
  transaction(kind: 'IMMEDIATE' | 'DEFERRED', handler: TransactionHandler): string {
    const beginResult = this.db.execute_batch(`BEGIN ${kind} TRANSACTION;`);
    if (!beginResult.is_ok) return beginResult.error;

    let failure: unknown;
    try {
      failure = handler(this.db);
    } catch (error) {
      failure = error ?? 'unknown error';
    }
    if (failure !== undefined) {
      logger.error('transaction handler returned error:', failure);
      const rollbackResult = this.db.execute_batch('ROLLBACK;');
      return rollbackResult.is_ok ? 'Rollback' : rollbackResult.error;
    }

    const commitResult = this.db.execute_batch('COMMIT;');
    if (commitResult.is_ok) return 'OK';
    // A failed commit leaves the transaction open, so that no later one could begin.
    this.db.execute_batch('ROLLBACK;');
    return commitResult.error;
  }
}
