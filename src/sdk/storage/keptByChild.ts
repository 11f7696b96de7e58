import { removeItem, scanItems, setItem } from './keyValue.ts';
import { parsed, readableJson } from './readable.ts';

/** Something of each child's, or account's, that stays on the device, as what the service does not have yet. */
export function keptByChild<T>(name: string) {
  const keyOf = (childId: string) => `${name}:${childId}`;
  /** All at once. A damaged one could never be sent, and would hold up every sign-out. */
  const all = (): Map<string, T> =>
    new Map(
      scanItems(`${name}:`, `${name};`).flatMap(({ key, value }) => {
        const found = parsed<T>(value);
        return found === undefined ? [] : [[key.slice(name.length + 1), found] as const];
      }),
    );
  return {
    get: (childId: string): T | undefined => readableJson<T>(keyOf(childId)),
    /** Nothing forgets it. */
    set(childId: string, value: T | undefined): void {
      if (value === undefined) removeItem(keyOf(childId));
      else setItem(keyOf(childId), JSON.stringify(value));
    },
    all,
    children: (): string[] => [...all().keys()],
  };
}
