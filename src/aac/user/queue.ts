import type { Init, MessageType } from '#messages/message.ts';
import { createLogger } from '#sdk/logger.ts';
import {
  applyUnwrittenChanges,
  changeRow,
  RemoteUpdateTable,
  storage,
} from '#sdk/storage/index.ts';

const logger = createLogger('aac.queue');

/** An unsent change. `checkpoint` is the record without it, to recognise the changes of other devices. */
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

const rowKey = (id: string) => `${RemoteUpdateTable}/${id}`;

const saveRow = (row: Row): void =>
  changeRow(rowKey(row[0]), row, () =>
    storage().db.execute(
      `INSERT OR REPLACE INTO ${RemoteUpdateTable} VALUES ($1, $2, $3, $4, $5, $6, $7)`,
      row,
    ),
  );

/** Returns the oldest change first. */
function readRows(): Row[] {
  const { value, error } = storage()
    .db.query<Row>(
      `SELECT id, user_id, edition, message, request, checkpoint, timestamp FROM ${RemoteUpdateTable}
ORDER BY timestamp, rowid`,
    )
    .map((row): [string, Row] => [rowKey(row[0]), row]);
  if (error !== undefined) logger.error('failed to read the unsent changes:', error);
  return applyUnwrittenChanges(value ?? [], (key) => key.startsWith(rowKey('')))
    .map(([, row]) => row)
    .sort((a, b) => a[6] - b[6]);
}

/** Returns the ids of users with unsent changes, except the empty id, which has no account. */
export const usersWithChanges = (edition: string): string[] => [
  ...new Set(
    readRows().flatMap(([, userId, rowEdition]) =>
      rowEdition === edition && userId ? userId : [],
    ),
  ),
];

function deleteRow(id: string): void {
  changeRow(rowKey(id), undefined, () =>
    storage().db.execute(`DELETE FROM ${RemoteUpdateTable} WHERE id = $1`, [id]),
  );
}

/** Deletes the unsent changes of a child that was removed or belongs to another family. */
export function deleteChanges(userId: string): void {
  for (const [id, owner] of readRows()) if (owner === userId) deleteRow(id);
}

/** Creates a queue of unsent changes of one message type. */
export function createQueue<Request extends object, Checkpoint extends object>(
  messageName: string,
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
      saveRow([
        id,
        userId,
        edition,
        messageName,
        requestType.encode(request),
        checkpointType.encode(checkpoint),
        Date.now(),
      ]);
      return id;
    },

    /** Returns the oldest change first. Deletes changes that can't be decoded. */
    listTransactions(userId: string, edition: string): Transaction<Request, Checkpoint>[] {
      return readRows()
        .filter(
          ([, owner, rowEdition, rowMessage]) =>
            owner === userId && rowEdition === edition && rowMessage === messageName,
        )
        .flatMap(([id, , , , request, checkpoint, timestamp]) => {
          try {
            return {
              id,
              request: requestType.decode(request),
              checkpoint: checkpointType.decode(checkpoint),
              timestamp,
            };
          } catch (error) {
            logger.warn(`discarding the unreadable change ${id}:`, error);
            deleteRow(id);
            return [];
          }
        });
    },

    removeTransactions(ids: readonly string[]): void {
      for (const id of ids) deleteRow(id);
    },

    /** Replaces the checkpoint of these changes. */
    moveTransactions(ids: readonly string[], checkpoint: Init<Checkpoint>): void {
      if (!ids.length) return;
      const encodedCheckpoint = checkpointType.encode(checkpoint);
      for (const [id, userId, edition, rowMessage, request, , timestamp] of readRows())
        if (ids.includes(id))
          saveRow([id, userId, edition, rowMessage, request, encodedCheckpoint, timestamp]);
    },
  };
}
