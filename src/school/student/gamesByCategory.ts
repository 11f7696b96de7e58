import type { GameRecord } from '#games/record.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';

interface CatalogGroup {
  /** Identifies the category in all languages. */
  name: string;
  /** The category's name in the language of the games. */
  title: string;
  games: GameRecord[];
}

/** Returns the categories that have games, sorted by title. */
export function gamesByCategory(
  games: readonly GameRecord[],
  categories: readonly GameCategory[],
  language: string,
): CatalogGroup[] {
  const groups = new Map<string, CatalogGroup>();
  const names = new Set(categories.map(({ name }) => name));
  for (const game of games) {
    const { categoryName: name, categoryTitle: title } = game;
    if (!names.has(name)) continue;
    const group = groups.get(name);
    if (group) group.games.push(game);
    else groups.set(name, { name, title, games: [game] });
  }
  return [...groups.values()].sort((a, b) => a.title.localeCompare(b.title, language));
}
