import {
  type ConnectionHandle,
  type HostResult,
  host,
  type Row,
  type SqlValue,
  toBytes,
  toResult,
} from '#sdk/native/host.ts';

export const MemoryDB = ':memory:';
export const SystemDB = ':system:';

const connectionClosed = (): HostResult<never> => ({ is_ok: false, error: 'connection closed' });

/** A query that runs anew with each call of `map`, `forEach`, `one` or `mapOne`. */
export class QueryResult<R extends Row = Row> {
  constructor(
    readonly conn: ConnectionHandle | undefined,
    readonly stmt: string,
    readonly params: readonly SqlValue[],
  ) {}

  static create<R extends Row = Row>(
    conn: ConnectionHandle | undefined,
    stmt: string,
    params: readonly SqlValue[],
  ) {
    return new QueryResult<R>(conn, stmt, params);
  }

  private run(): HostResult<R[]> {
    if (this.conn === undefined) return connectionClosed();
    const result = toResult(host().sqlite.query(this.conn, this.stmt, this.params));
    const rows = result.value?.map((row) =>
      row.map((cell) => (typeof cell === 'object' && cell ? toBytes(cell) : cell)),
    );
    return (rows ? { is_ok: true, value: rows } : result) as HostResult<R[]>;
  }

  map<T>(transform: (row: R) => T): HostResult<T[]> {
    const result = this.run();
    if (!result.is_ok || !result.value) return result as HostResult<T[]>;
    return { is_ok: true, value: result.value.map((row) => transform(row)) };
  }

  forEach(visit: (row: R, index: number) => void): HostResult<never> {
    const result = this.run();
    if (!result.is_ok || !result.value) return { is_ok: false, error: result.error ?? 'no result' };
    result.value.forEach((row, index) => {
      visit(row, index);
    });
    return { is_ok: true };
  }

  one(): HostResult<R> {
    return this.mapOne((row) => row.slice() as R);
  }

  mapOne<T>(transform: (row: R) => T): HostResult<T> {
    const result = this.run();
    if (!result.is_ok) return result;
    const firstRow = result.value?.[0];
    if (!firstRow) return { is_ok: false, error: 'no result' };
    return { is_ok: true, value: transform(firstRow) };
  }
}

/** Opening a database may throw; all other methods return their errors. */
export class Sqlite {
  constructor(private conn: ConnectionHandle | undefined) {}

  static open(path = MemoryDB): Sqlite {
    const openResult = toResult(host().sqlite.new_connection(path));
    if (!openResult.is_ok || openResult.value === undefined)
      throw new Error(openResult.error ?? 'no connection');
    return new Sqlite(openResult.value);
  }

  static openSystem(): Sqlite {
    const { systemdb } = host();
    if (systemdb === undefined || systemdb === null) throw new Error('systemdb not available');
    return new Sqlite(systemdb);
  }

  execute(stmt: string, params?: readonly SqlValue[] | null): HostResult {
    if (this.conn === undefined) return connectionClosed();
    return toResult(host().sqlite.execute(this.conn, stmt, params ?? []));
  }

  execute_batch(sql: string): HostResult {
    if (this.conn === undefined) return connectionClosed();
    return toResult(host().sqlite.execute_batch(this.conn, sql));
  }

  query<R extends Row = Row>(stmt: string, params?: readonly SqlValue[] | null): QueryResult<R> {
    return QueryResult.create<R>(this.conn, stmt, params ?? []);
  }

  close(): HostResult<never> {
    if (this.conn === undefined) return connectionClosed();
    host().sqlite.close_connection(this.conn);
    this.conn = undefined;
    return { is_ok: true };
  }
}
