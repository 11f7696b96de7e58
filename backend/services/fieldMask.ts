import { status } from '@grpc/grpc-js';
import type { MessageType } from '#messages/message.ts';
import { RpcError } from '../rpc.ts';

const toCamelCase = (name: string) =>
  name.replace(/_([a-z0-9])/g, (_, letter) => letter.toUpperCase());

/**
 * A copy of `held` in which the masked fields have the values of `given`, defaults included. A path
 * names a field as the wire does ("first_name") or one entry of a map ("labels.consent").
 */
export function applyMask<T extends object>(
  type: MessageType<T>,
  held: T,
  given: T,
  paths: readonly string[],
  writable: readonly (keyof T & string)[],
): T {
  const changed = { ...held } as Record<string, unknown>;
  const source = given as Record<string, unknown>;
  for (const path of paths) {
    const dot = path.indexOf('.');
    const name = toCamelCase(dot < 0 ? path : path.slice(0, dot));
    const field = type.fields.find(([fieldName]) => fieldName === name);
    if (!field || !writable.includes(name as keyof T & string)) {
      throw new RpcError(status.INVALID_ARGUMENT, `${path} cannot be changed`);
    }
    if (dot < 0) {
      changed[name] = source[name];
      continue;
    }
    const key = path.slice(dot + 1);
    if (field[1] !== 'map' || !key) {
      throw new RpcError(status.INVALID_ARGUMENT, `${path} cannot be changed`);
    }
    const entries = new Map(Object.entries(changed[name] as object));
    const values = source[name] as Record<string, unknown>;
    if (Object.hasOwn(values, key)) entries.set(key, values[key]);
    else entries.delete(key);
    changed[name] = Object.fromEntries(entries);
  }
  return changed as T;
}
