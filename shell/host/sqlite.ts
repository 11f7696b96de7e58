import Database from 'better-sqlite3';
import type { ConnectionHandle, HostSqlite, Row, SqlValue } from '#sdk/native/host.ts';
import type { Fence } from './fence.ts';
import { attempt } from './result.ts';

const STATEMENTS_KEPT = 200;
/** SQLite's limit on older phones. */
const MAX_PARAMETERS = 999;
const MEMORY = ':memory:';

const QUOTED_OR_COMMENT =
  /'(?:[^']|'')*'|"(?:[^"]|"")*"|`(?:[^`]|``)*`|\[[^\]]*\]|--[^\n]*|\/\*[\s\S]*?(?:\*\/|$)/;
const SKIPPED = new RegExp(QUOTED_OR_COMMENT, 'g');
const PARAMETER = new RegExp(
  `${QUOTED_OR_COMMENT.source}|[A-Za-z_\\u0080-\\uffff][\\w$\\u0080-\\uffff]*|\\$([1-9]\\d*)`,
  'g',
);

/** SQL reaches files besides its own database by these, past the fence. */
function refuseForeignFiles(sql: string) {
  const bare = sql.replace(SKIPPED, ' ');
  if (
    /\battach\b|\bvacuum\b[^;]*\binto\b/i.test(bare) ||
    // A pragma's name may stand in quotes.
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

class Prepared {
  private readonly statement: Database.Statement;
  private count = 0;

  constructor(db: Database.Database, sql: string) {
    refuseForeignFiles(sql);
    // `$1` is a name to SQLite, and names bind slowly.
    const positional = sql.replace(PARAMETER, (token, number?: string) => {
      if (number === undefined) return token;
      this.count += 1;
      // Phones give the first value to whichever name comes first.
      if (Number(number) !== this.count)
        throw new Error(`${token} stands where $${this.count} belongs: ${sql}`);
      return '?';
    });
    if (this.count > MAX_PARAMETERS) throw new Error(`too many SQL parameters: ${this.count}`);
    this.statement = db.prepare(positional);
    if (this.statement.reader) this.statement.raw().safeIntegers();
  }

  run(params: readonly SqlValue[]): Row[] {
    if (params.length !== this.count)
      throw new Error(`${params.length} values for ${this.count} parameters`);
    // A plain number is bound as a real, which a text column would keep as "5.0".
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
  private readonly prepared = new Map<string, Prepared>();

  constructor(path: string) {
    this.db = new Database(path, { timeout: 1000 });
    this.db.pragma('journal_mode = WAL');
  }

  prepare(sql: string): Prepared {
    let prepared = this.prepared.get(sql);
    if (!prepared) {
      prepared = new Prepared(this.db, sql);
      if (this.prepared.size >= STATEMENTS_KEPT)
        this.prepared.delete(this.prepared.keys().next().value as string);
      this.prepared.set(sql, prepared);
    }
    return prepared;
  }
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

export function createSqlite(
  fence: Fence,
): HostSqlite & { isInTransaction(): boolean; closeAll(): void } {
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
      attempt(() => toContract(connection(handle).prepare(stmt).run(params))),
    execute: (handle, stmt, params) =>
      attempt(() => {
        connection(handle).prepare(stmt).run(params);
      }),
    execute_batch: (handle, sql) =>
      attempt(() => {
        refuseForeignFiles(sql);
        connection(handle).db.exec(sql);
      }),
    isInTransaction: () => [...connections.values()].some(({ db }) => db.inTransaction),
    closeAll() {
      for (const { db } of connections.values()) db.close();
      connections.clear();
    },
  };
}
