import { GameRelease } from '#messages/generated/apipb/game.ts';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { canNameFolder } from '#sdk/fileNames.ts';
import { createLogger } from '#sdk/logger.ts';
import { storage } from './engine.ts';
import { cachedMessages, cacheRows, rowsOf } from './messageRows.ts';
import { CategoryTable, GamesLiteTable, GameTable } from './tables.ts';
import { upsertRows } from './upsert.ts';

const logger = createLogger('sdk.storage.game');

/** Keeps each game's newest release that has a manifest. */
export function cacheGames(releases: readonly GameRelease[]): void {
  const date = Date.now();
  cacheRows(GameTable, releases, (release) => {
    if (!release.gameManifest) throw new Error(`release without manifest: ${release.gameId}`);
    return [
      release.gameId,
      JSON.stringify(release.gameManifest.languages),
      date,
      // One that cannot be played gives way to any that can, and replaces none.
      canNameFolder(release.version) ? unsafeLongAsNumber(release.intVersion) : 0,
      GameRelease.encode(release),
    ];
  });
}

export function cachedGames(): GameRelease[] {
  const games = cachedMessages(GameTable, 'gameId', GameRelease);
  logger.log('there are', games.length, 'cached games in db');
  return games;
}

/** The same without their content, which takes long to read. */
export const cachedGameIds = (): string[] =>
  storage()
    .db.query<[string]>(`SELECT gameId FROM ${GameTable}`)
    .map(([gameId]) => gameId).value ?? [];

export function cacheCategories(categories: readonly GameCategory[]): void {
  cacheRows(CategoryTable, categories, (category) => [
    category.name,
    category.revision,
    GameCategory.encode(category),
  ]);
}

export const cachedCategories = (): GameCategory[] =>
  cachedMessages(CategoryTable, 'name', GameCategory);

/** Writes what a game's card needs, for readers outside the script. */
export function prepGamesLite(
  releases: readonly GameRelease[],
  categories: readonly GameCategory[],
  gamesDirectory: string,
  remoteAddress: (packageUrl: string, file: string) => string,
): void {
  if (!releases.length || !categories.length) return;
  const colors = new Map(categories.map(({ name, locales }) => [name, locales[0]?.color]));
  const rows = rowsOf(releases, ({ gameId, version, packageUrl, gameManifest }) => {
    const icon = gameManifest?.metadata[0]?.icon;
    if (icon === undefined) throw new Error(`release without card data: ${gameId}`);
    return [
      gameId,
      colors.get(gameManifest?.labels.categories ?? '') || '#ff00ff',
      [gamesDirectory, gameId, version, icon].join('/'),
      remoteAddress(packageUrl, icon),
      gameManifest?.loadingColor || '#ffffff',
    ];
  });
  upsertRows(storage().db, GamesLiteTable, rows);
}
