import { removeItem, scanItems, setItem } from './keyValue.ts';
import { getJsonItem, tryParse } from './tryRead.ts';

/** Returns a store for one JSON value per child or account, such as unsent data. */
export function createJsonStore<T>(name: string) {
  const keyOf = (childId: string) => `${name}:${childId}`;
  /** Leaves out unreadable values: unsent data that can't be read would delay every sign-out. */
  const getAll = (): Map<string, T> =>
    new Map(
      scanItems(`${name}:`, `${name};`).flatMap(({ key, value }) => {
        const parsedValue = tryParse<T>(value);
        return parsedValue === undefined
          ? []
          : [[key.slice(name.length + 1), parsedValue] as const];
      }),
    );
  return {
    get: (childId: string): T | undefined => getJsonItem<T>(keyOf(childId)),
    /** `undefined` deletes the value. */
    set(childId: string, value: T | undefined): void {
      if (value === undefined) removeItem(keyOf(childId));
      else setItem(keyOf(childId), JSON.stringify(value));
    },
    getAll,
    getIds: (): string[] => [...getAll().keys()],
  };
}
