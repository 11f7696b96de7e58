import { getItem, removeItem, scanItems, setItem } from './keyValue.ts';

/** Something of each child's, or account's, that stays on the device, as what the service does not have yet. */
export function keptByChild<T>(name: string) {
  const keyOf = (childId: string) => `${name}:${childId}`;
  return {
    get(childId: string): T | undefined {
      const text = getItem(keyOf(childId));
      return text === null ? undefined : JSON.parse(text);
    },
    /** Nothing forgets it. */
    set(childId: string, value: T | undefined): void {
      if (value === undefined) removeItem(keyOf(childId));
      else setItem(keyOf(childId), JSON.stringify(value));
    },
    children: (): string[] =>
      scanItems(`${name}:`, `${name};`).map(({ key }) => key.slice(name.length + 1)),
  };
}
