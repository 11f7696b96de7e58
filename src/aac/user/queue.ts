import type { Init, MessageType } from '#messages/message.ts';
import { createLogger } from '#sdk/logger.ts';
import { changeRow, RemoteUpdateTable, storage, withUnwritten } from '#sdk/storage/index.ts';

const logger = createLogger('aac.queue');

/** A change that the service has not accepted yet, and the record that it was made against. */
export interface Transaction<Request, Checkpoint> {
  id: string;
  request: Request;
  checkpoint: Checkpoint;
  timestamp: number;
}

export const randomId = (): string => Math.random().toString(36).slice(2, 11);

type Row = [
  id: string,
  userId: string,
  edition: string,
  message: string,
  request: Uint8Array,
  checkpoint: Uint8Array,
  timestamp: number,
];

const place = (id: string) => `${RemoteUpdateTable}/${id}`;

const write = (row: Row): void =>
  changeRow(place(row[0]), row, () =>
    storage().db.execute(
      `INSERT OR REPLACE INTO ${RemoteUpdateTable} VALUES ($1, $2, $3, $4, $5, $6, $7)`,
      row,
    ),
  );

/** The oldest first. */
function rows(): Row[] {
  const { value, error } = storage()
    .db.query<Row>(
      `SELECT id, user_id, edition, message, request, checkpoint, timestamp FROM ${RemoteUpdateTable}
ORDER BY timestamp, rowid`,
    )
    .map((row): [string, Row] => [place(row[0]), row]);
  if (error !== undefined) logger.error('the changes were not read:', error);
  return withUnwritten(value ?? [], (at) => at.startsWith(place('')))
    .map(([, row]) => row)
    .sort((one, other) => one[6] - other[6]);
}

/** Of whom changes wait for the service, which knows nobody without an account. */
export const usersWithChanges = (edition: string): string[] => [
  ...new Set(rows().flatMap(([, userId, of]) => (of === edition && userId ? userId : []))),
];

function remove(id: string): void {
  changeRow(place(id), undefined, () =>
    storage().db.execute(`DELETE FROM ${RemoteUpdateTable} WHERE id = $1`, [id]),
  );
}

/** Nobody can receive them any more. */
export function forgetChanges(userId: string): void {
  for (const [id, owner] of rows()) if (owner === userId) remove(id);
}

/** Waiting changes of one kind of message, by user and edition. They outlive the app. */
export function createQueue<Request extends object, Checkpoint extends object>(
  message: string,
  requestType: MessageType<Request>,
  checkpointType: MessageType<Checkpoint>,
) {
  return {
    addTransaction(
      userId: string,
      edition: string,
      request: Init<Request>,
      checkpoint: Init<Checkpoint>,
    ): string {
      const id = randomId();
      write([
        id,
        userId,
        edition,
        message,
        requestType.encode(request),
        checkpointType.encode(checkpoint),
        Date.now(),
      ]);
      return id;
    },

    /** The oldest first. */
    listTransactions(userId: string, edition: string): Transaction<Request, Checkpoint>[] {
      return rows()
        .filter(([, owner, of, kind]) => owner === userId && of === edition && kind === message)
        .flatMap(([id, , , , request, checkpoint, timestamp]) => {
          try {
            return {
              id,
              request: requestType.decode(request),
              checkpoint: checkpointType.decode(checkpoint),
              timestamp,
            };
          } catch (problem) {
            logger.warn(`${id} can't be read, now or later:`, problem);
            remove(id);
            return [];
          }
        });
    },

    removeTransactions(ids: readonly string[]): void {
      for (const id of ids) remove(id);
    },

    /** These changes now stand on a newer copy. */
    moveTransactions(ids: readonly string[], checkpoint: Init<Checkpoint>): void {
      if (!ids.length) return;
      const newer = checkpointType.encode(checkpoint);
      for (const [id, userId, edition, kind, request, , timestamp] of rows())
        if (ids.includes(id)) write([id, userId, edition, kind, request, newer, timestamp]);
    },
  };
}
