import { status } from '@grpc/grpc-js';
import type { MessageType } from '#messages/message.ts';
import { RpcError } from '../rpc.ts';

const toCamelCase = (name: string) =>
  name.replace(/_([a-z0-9])/g, (_, letter) => letter.toUpperCase());

/**
 * Returns a copy of `savedMessage` with the fields in `paths` taken from `changes`, even if they are empty
 * there. A path is a field's name in the schema ("first_name") or an entry of a map
 * ("labels.consent"). Throws if a field isn't in `writable`.
 */
export function applyMask<T extends object>(
  type: MessageType<T>,
  savedMessage: T,
  changes: T,
  paths: readonly string[],
  writable: readonly (keyof T & string)[],
): T {
  const result = { ...savedMessage } as Record<string, unknown>;
  const newValues = changes as Record<string, unknown>;
  for (const path of paths) {
    const dot = path.indexOf('.');
    const name = toCamelCase(dot < 0 ? path : path.slice(0, dot));
    const field = type.fields.find(([fieldName]) => fieldName === name);
    if (!field || !writable.includes(name as keyof T & string)) {
      throw new RpcError(status.INVALID_ARGUMENT, `${path} cannot be changed`);
    }
    if (dot < 0) {
      result[name] = newValues[name];
      continue;
    }
    const key = path.slice(dot + 1);
    if (field[1] !== 'map' || !key) {
      throw new RpcError(status.INVALID_ARGUMENT, `${path} cannot be changed`);
    }
    const entries = new Map(Object.entries(result[name] as object));
    const values = newValues[name] as Record<string, unknown>;
    if (Object.hasOwn(values, key)) entries.set(key, values[key]);
    else entries.delete(key);
    result[name] = Object.fromEntries(entries);
  }
  return result as T;
}
