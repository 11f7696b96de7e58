import { removeItem, scanItems, setItem } from './keyValue.ts';
import { parsed, readableJson } from './readable.ts';

/** Something of each child's, or account's, that stays on the device, as what the service does not have yet. */
export function keptByChild<T>(name: string) {
  const keyOf = (childId: string) => `${name}:${childId}`;
  return {
    get: (childId: string): T | undefined => readableJson<T>(keyOf(childId)),
    /** Nothing forgets it. */
    set(childId: string, value: T | undefined): void {
      if (value === undefined) removeItem(keyOf(childId));
      else setItem(keyOf(childId), JSON.stringify(value));
    },
    children: (): string[] =>
      scanItems(`${name}:`, `${name};`)
        // A damaged one could never be sent, and would hold up every sign-out.
        .filter(({ value }) => parsed(value) !== undefined)
        .map(({ key }) => key.slice(name.length + 1)),
  };
}
