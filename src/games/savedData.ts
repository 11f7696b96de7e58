import type { Child, ChildGameEntry } from '#messages/generated/apipb/child.ts';
import { fromUtf8 } from '#messages/text.ts';

export type Settings = Record<string, unknown>;

export const entryOf = (child: Child | undefined, gameId: string): ChildGameEntry | undefined =>
  child?.games.find(({ id }) => id === gameId);

/** Returns no settings if they are not a JSON object. */
export function readSettings(entry: ChildGameEntry | undefined): Settings {
  if (!entry?.settings.length) return {};
  try {
    const settings = JSON.parse(fromUtf8(entry.settings));
    return settings && typeof settings === 'object' && !Array.isArray(settings) ? settings : {};
  } catch {
    return {};
  }
}
