import { status } from '@grpc/grpc-js';
import { type AllHandlers, RpcError } from '../rpc.ts';
import type { Families } from './families.ts';
import type { Files } from './files.ts';
import type { Play, Plays } from './plays.ts';

/**
 * Event that a game runner sends when a game has ended. Its payload is a `PlayReport` as JSON, its
 * timestamp the end of the game in milliseconds.
 */
export const playEvent = 'game:played';

type PlayReport = Omit<Play, 'endedAt'> & { childId: string };

/** Adds a drawing to the child's gallery. The payload is a `DrawingReport` as JSON. */
export const drawingEvent = 'game:drawing';

interface DrawingReport {
  childId: string;
  gameId: string;
  /** A PNG in base64. */
  image: string;
}

const PNG_SIGNATURE = Buffer.from('89504e470d0a1a0a', 'hex');

function readDrawing(payload: Uint8Array) {
  try {
    const { childId, gameId, image } = JSON.parse(
      new TextDecoder().decode(payload),
    ) as DrawingReport;
    const png = Buffer.from(image, 'base64');
    if (childId && gameId && png.subarray(0, PNG_SIGNATURE.length).equals(PNG_SIGNATURE))
      return { childId, gameId, png };
  } catch {
    // Malformed JSON gets the same error as a missing field.
  }
  throw new RpcError(status.INVALID_ARGUMENT, 'payload is not a drawing');
}

const isNonNegative = (value: unknown) => Number.isFinite(value) && Number(value) >= 0;

function readReport(payload: Uint8Array): PlayReport {
  try {
    const {
      childId,
      gameId,
      seconds,
      score = 0,
      items = {},
    } = JSON.parse(new TextDecoder().decode(payload));
    const isValid =
      typeof childId === 'string' &&
      typeof gameId === 'string' &&
      [seconds, score].every(isNonNegative) &&
      Object.values(items).every((item) => {
        const { right, wrong } = item as PlayReport['items'][string];
        return isNonNegative(right) && isNonNegative(wrong);
      });
    if (isValid) return { childId, gameId, seconds, score, items };
  } catch {
    // Malformed JSON gets the same error as a missing field.
  }
  throw new RpcError(status.INVALID_ARGUMENT, 'payload is not a play report');
}

export const listenerServices = (families: Families, plays: Plays, files: Files): AllHandlers => ({
  'apipb.ListenerService': {
    appEvent({ event, eventId, timestamp, payload }, caller) {
      const account = caller.account();
      if (!eventId) throw new RpcError(status.INVALID_ARGUMENT, 'eventId is missing');
      if (event === playEvent) {
        const { childId, ...play } = readReport(payload);
        families.childOf(account, childId);
        plays.add(eventId, childId, { ...play, endedAt: Number(timestamp) || Date.now() });
      }
      if (event === drawingEvent) {
        const { childId, gameId, png } = readDrawing(payload);
        families.childOf(account, childId);
        files.add(account, eventId, 'png', png, { kind: 'drawing', game: gameId, child: childId });
      }
      return { eventId, success: true };
    },
  },
});
