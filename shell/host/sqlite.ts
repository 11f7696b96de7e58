import Database from 'better-sqlite3';
import type { ConnectionHandle, HostSqlite, Row, SqlValue } from '#sdk/native/host.ts';
import type { CheckPath } from './checkPath.ts';
import { attempt } from './result.ts';

const MAX_CACHED_STATEMENTS = 200;
/** SQLite's limit on older phones. */
const MAX_PARAMETERS = 999;
const IN_MEMORY = ':memory:';

const QUOTED_OR_COMMENT =
  /'(?:[^']|'')*'|"(?:[^"]|"")*"|`(?:[^`]|``)*`|\[[^\]]*\]|--[^\n]*|\/\*[\s\S]*?(?:\*\/|$)/;
const EVERY_QUOTED_OR_COMMENT = new RegExp(QUOTED_OR_COMMENT, 'g');
const PARAMETER = new RegExp(
  `${QUOTED_OR_COMMENT.source}|[A-Za-z_\\u0080-\\uffff][\\w$\\u0080-\\uffff]*|\\$([1-9]\\d*)`,
  'g',
);

/** Throws if the SQL could open or write files besides its database: `checkPath` doesn't see their paths. */
function rejectForeignFiles(sql: string) {
  const unquoted = sql.replace(EVERY_QUOTED_OR_COMMENT, ' ');
  if (
    /\battach\b|\bvacuum\b[^;]*\binto\b/i.test(unquoted) ||
    // The name of a pragma may be quoted.
    /temp_store_directory/i.test(sql)
  )
    throw new Error('SQL may not open or write files besides its own database');
}

export function isDamaged(path: string): boolean {
  const db = new Database(path, { timeout: 1000 });
  try {
    return db.pragma('quick_check(1)', { simple: true }) !== 'ok';
  } catch (error) {
    return /^SQLITE_(NOTADB|CORRUPT)/.test((error as { code?: string }).code ?? '');
  } finally {
    db.close();
  }
}

class PreparedStatement {
  private readonly statement: Database.Statement;
  private parameterCount = 0;

  constructor(db: Database.Database, sql: string) {
    rejectForeignFiles(sql);
    // Use `?`, since SQLite takes `$1` for a named parameter, which is slower to bind.
    const positional = sql.replace(PARAMETER, (token, number?: string) => {
      if (number === undefined) return token;
      this.parameterCount += 1;
      // Real phones ignore the number and bind the values in the order of the parameters.
      if (Number(number) !== this.parameterCount)
        throw new Error(`found ${token} instead of $${this.parameterCount}: ${sql}`);
      return '?';
    });
    if (this.parameterCount > MAX_PARAMETERS)
      throw new Error(`too many SQL parameters: ${this.parameterCount}`);
    this.statement = db.prepare(positional);
    if (this.statement.reader) this.statement.raw().safeIntegers();
  }

  run(params: readonly SqlValue[]): Row[] {
    if (params.length !== this.parameterCount)
      throw new Error(`${params.length} values for ${this.parameterCount} parameters`);
    // better-sqlite3 binds a number as REAL, and a text column would store it as "5.0".
    const values = params.map((value) =>
      Number.isSafeInteger(value) ? BigInt(value as number) : (value ?? null),
    );
    if (this.statement.reader) return this.statement.all(values) as Row[];
    this.statement.run(values);
    return [];
  }
}

class Connection {
  readonly db: Database.Database;
  private readonly statements = new Map<string, PreparedStatement>();

  constructor(path: string) {
    this.db = new Database(path, { timeout: 1000 });
    this.db.pragma('journal_mode = WAL');
  }

  prepare(sql: string): PreparedStatement {
    let statement = this.statements.get(sql);
    if (!statement) {
      statement = new PreparedStatement(this.db, sql);
      if (this.statements.size >= MAX_CACHED_STATEMENTS)
        this.statements.delete(this.statements.keys().next().value as string);
      this.statements.set(sql, statement);
    }
    return statement;
  }
}

function toHostRows(rows: Row[]): Row[] {
  for (const row of rows)
    for (let i = 0; i < row.length; i++) {
      const value = row[i];
      if (typeof value === 'bigint') {
        const number = Number(value);
        if (Number.isSafeInteger(number)) row[i] = number;
      } else if (typeof value === 'object' && value !== null)
        row[i] = new Uint8Array(value.buffer, value.byteOffset, value.byteLength);
    }
  return rows;
}

export function createSqlite(
  checkPath: CheckPath,
): HostSqlite & { isInTransaction(): boolean; closeAll(): void } {
  const connections = new Map<ConnectionHandle, Connection>();
  let lastHandle = 0;

  const getConnection = (handle: ConnectionHandle) => {
    const connection = connections.get(handle);
    if (!connection) throw new Error('unknown connection');
    return connection;
  };

  return {
    new_connection: (path) =>
      attempt(() => {
        const connection = new Connection(path === IN_MEMORY ? IN_MEMORY : checkPath(path));
        connections.set(++lastHandle, connection);
        return lastHandle;
      }),
    close_connection(handle) {
      connections.get(handle)?.db.close();
      connections.delete(handle);
    },
    query: (handle, stmt, params) =>
      attempt(() => toHostRows(getConnection(handle).prepare(stmt).run(params))),
    execute: (handle, stmt, params) =>
      attempt(() => {
        getConnection(handle).prepare(stmt).run(params);
      }),
    execute_batch: (handle, sql) =>
      attempt(() => {
        rejectForeignFiles(sql);
        getConnection(handle).db.exec(sql);
      }),
    isInTransaction: () => [...connections.values()].some(({ db }) => db.inTransaction),
    closeAll() {
      for (const { db } of connections.values()) db.close();
      connections.clear();
    },
  };
}
