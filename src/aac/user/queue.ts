import type { Init, MessageType } from '#messages/message.ts';
import { createLogger } from '#sdk/logger.ts';
import { RemoteUpdateTable, storage } from '#sdk/storage/index.ts';

const logger = createLogger('aac.queue');

/** A change that the service has not accepted yet, and the record that it was made against. */
export interface Transaction<Request, Checkpoint> {
  id: string;
  request: Request;
  checkpoint: Checkpoint;
  timestamp: number;
}

export const randomId = (): string => Math.random().toString(36).slice(2, 11);

const places = (ids: readonly string[], first = 1) => ids.map((_, i) => `$${i + first}`).join(',');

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
      storage().db.execute(`INSERT INTO ${RemoteUpdateTable} VALUES ($1, $2, $3, $4, $5, $6, $7)`, [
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
      const { value, error } = storage()
        .db.query<[string, Uint8Array, Uint8Array, number]>(
          `SELECT id, request, checkpoint, timestamp FROM ${RemoteUpdateTable}
WHERE user_id = $1 AND edition = $2 AND message = $3 ORDER BY timestamp, rowid`,
          [userId, edition, message],
        )
        .map((row) => row);
      if (!value) {
        logger.error('listTransactions failed:', error);
        return [];
      }
      return value.flatMap(([id, request, checkpoint, timestamp]) => {
        try {
          return {
            id,
            request: requestType.decode(request),
            checkpoint: checkpointType.decode(checkpoint),
            timestamp,
          };
        } catch (problem) {
          logger.warn(`skipped ${id}:`, problem);
          return [];
        }
      });
    },

    removeTransactions(ids: readonly string[]): void {
      if (!ids.length) return;
      storage().db.execute(`DELETE FROM ${RemoteUpdateTable} WHERE id IN (${places(ids)})`, ids);
    },

    /** These changes now stand on a newer copy. */
    moveTransactions(ids: readonly string[], checkpoint: Init<Checkpoint>): void {
      if (!ids.length) return;
      storage().db.execute(
        `UPDATE ${RemoteUpdateTable} SET checkpoint = $1 WHERE id IN (${places(ids, 2)})`,
        [checkpointType.encode(checkpoint), ...ids],
      );
    },
  };
}
