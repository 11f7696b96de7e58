import type { Child, ChildGameEntry } from '#messages/generated/apipb/child.ts';
import { fromUtf8 } from '#messages/text.ts';

export type Settings = Record<string, unknown>;

export const entryOf = (child: Child | undefined, gameId: string): ChildGameEntry | undefined =>
  child?.games.find(({ id }) => id === gameId);

/** Returns `undefined` if the text is not a JSON object. */
export function parseObject(text: string | null | undefined): Record<string, unknown> | undefined {
  if (!text) return undefined;
  try {
    const value = JSON.parse(text);
    return value && typeof value === 'object' && !Array.isArray(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

export const readSettings = (entry: ChildGameEntry | undefined): Settings =>
  parseObject(entry && fromUtf8(entry.settings)) ?? {};
