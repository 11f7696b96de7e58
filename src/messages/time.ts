import type { Timestamp } from './generated/google/protobuf/timestamp.ts';

/** Converts a 64-bit value to a number, which is exact up to 2^53. */
export const unsafeLongAsNumber = (value: bigint | number | null | undefined): number =>
  Number(value ?? 0);

export const toMs = (timestamp: Timestamp): number =>
  unsafeLongAsNumber(timestamp.seconds) * 1000 + timestamp.nanos / 1_000_000;

export const toMsOptional = (timestamp: Timestamp | null | undefined): number =>
  timestamp ? toMs(timestamp) : 0;

export const toDate = (timestamp: Timestamp): Date => new Date(toMs(timestamp));

export function toTimestamp(ms: number): Timestamp {
  const seconds = Math.floor(ms / 1000);
  return { seconds: BigInt(seconds), nanos: Math.round((ms - seconds * 1000) * 1_000_000) };
}

export const now = (): Timestamp => toTimestamp(Date.now());
