import Database from 'better-sqlite3';
import type { ConnectionHandle, HostSqlite, Row, SqlValue } from '#sdk/native/host.ts';
import type { Fence } from './fence.ts';
import { attempt } from './result.ts';

const STATEMENTS_KEPT = 200;
const MEMORY = ':memory:';

const QUOTED_OR_COMMENT =
  /'(?:[^']|'')*'|"(?:[^"]|"")*"|`(?:[^`]|``)*`|\[[^\]]*\]|--[^\n]*|\/\*[\s\S]*?(?:\*\/|$)/g;

/** SQL reaches files besides its own database by these, past the fence. */
function refuseForeignFiles(sql: string) {
  const bare = sql.replace(QUOTED_OR_COMMENT, ' ');
  if (
    /\battach\b|\bvacuum\b[^;]*\binto\b/i.test(bare) ||
    // A pragma's name may stand in quotes.
    /temp_store_directory/i.test(sql)
  )
    throw new Error('SQL may not open or write files besides its own database');
}

class Connection {
  readonly db: Database.Database;
  private readonly statements = new Map<string, Database.Statement>();

  constructor(path: string) {
    this.db = new Database(path, { timeout: 1000 });
    this.db.pragma('journal_mode = WAL');
  }

  prepare(sql: string): Database.Statement {
    let statement = this.statements.get(sql);
    if (!statement) {
      refuseForeignFiles(sql);
      statement = this.db.prepare(sql);
      if (statement.reader) statement.raw().safeIntegers();
      if (this.statements.size >= STATEMENTS_KEPT)
        this.statements.delete(this.statements.keys().next().value as string);
      this.statements.set(sql, statement);
    }
    return statement;
  }
}

/** `$1`, `$2` are named parameters to SQLite, not positions. */
function named(params: readonly SqlValue[]): Record<number, SqlValue> {
  const bound: Record<number, SqlValue> = {};
  for (let i = 0; i < params.length; i++) {
    const value = params[i];
    // A plain number is bound as a real, which a text column would keep as "5.0".
    bound[i + 1] = Number.isSafeInteger(value) ? BigInt(value as number) : (value ?? null);
  }
  return bound;
}

function toContract(rows: Row[]): Row[] {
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

export function createSqlite(fence: Fence): HostSqlite & { closeAll(): void } {
  const connections = new Map<ConnectionHandle, Connection>();
  let lastHandle = 0;

  const connection = (handle: ConnectionHandle) => {
    const found = connections.get(handle);
    if (!found) throw new Error('unknown connection');
    return found;
  };

  return {
    new_connection: (path) =>
      attempt(() => {
        const opened = new Connection(path === MEMORY ? MEMORY : fence(path));
        connections.set(++lastHandle, opened);
        return lastHandle;
      }),
    close_connection(handle) {
      connections.get(handle)?.db.close();
      connections.delete(handle);
    },
    query: (handle, stmt, params) =>
      attempt(() => {
        const statement = connection(handle).prepare(stmt);
        if (statement.reader) return toContract(statement.all(named(params)) as Row[]);
        statement.run(named(params));
        return [];
      }),
    execute: (handle, stmt, params) =>
      attempt(() => {
        const statement = connection(handle).prepare(stmt);
        if (statement.reader) statement.all(named(params));
        else statement.run(named(params));
      }),
    execute_batch: (handle, sql) =>
      attempt(() => {
        refuseForeignFiles(sql);
        connection(handle).db.exec(sql);
      }),
    closeAll() {
      for (const { db } of connections.values()) db.close();
      connections.clear();
    },
  };
}
