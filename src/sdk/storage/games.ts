import { GameRelease } from '#messages/generated/apipb/game.ts';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { isSafeFileName } from '#sdk/fileNames.ts';
import { createLogger } from '#sdk/logger.ts';
import { storage } from './engine.ts';
import { cacheRows, readMessages, toRows } from './messageRows.ts';
import { CategoryTable, GamesLiteTable, GameTable } from './tables.ts';
import { upsertRows } from './upsert.ts';

const logger = createLogger('sdk.storage.game');

/** Stores the newest release of each game. Leaves out releases without a manifest. */
export function cacheGames(releases: readonly GameRelease[]): void {
  const date = Date.now();
  cacheRows(GameTable, releases, (release) => {
    if (!release.gameManifest) throw new Error(`release without manifest: ${release.gameId}`);
    return [
      release.gameId,
      JSON.stringify(release.gameManifest.languages),
      date,
      // A game's folder is named after `version`. If that is no valid name, the release can't be played, and
      // 0 lets every playable release of the game replace it.
      isSafeFileName(release.version) ? unsafeLongAsNumber(release.intVersion) : 0,
      GameRelease.encode(release),
    ];
  });
}

export function cachedGames(): GameRelease[] {
  const games = readMessages(GameTable, 'gameId', GameRelease);
  logger.log('there are', games.length, 'cached games in db');
  return games;
}

/** Reads only the ids, since reading whole releases takes long. */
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
  readMessages(CategoryTable, 'name', GameCategory);

/**
 * Stores the colours and icons of the games' cards for Android's native side, which may read the table
 * directly.
 */
export function prepGamesLite(
  releases: readonly GameRelease[],
  categories: readonly GameCategory[],
  gamesDirectory: string,
  toRemoteUrl: (packageUrl: string, file: string) => string,
): void {
  if (!releases.length || !categories.length) return;
  const colors = new Map(categories.map(({ name, locales }) => [name, locales[0]?.color]));
  const rows = toRows(releases, ({ gameId, version, packageUrl, gameManifest }) => {
    const icon = gameManifest?.metadata[0]?.icon;
    if (icon === undefined) throw new Error(`release without card data: ${gameId}`);
    return [
      gameId,
      colors.get(gameManifest?.labels.categories ?? '') || '#ff00ff',
      [gamesDirectory, gameId, version, icon].join('/'),
      toRemoteUrl(packageUrl, icon),
      gameManifest?.loadingColor || '#ffffff',
    ];
  });
  upsertRows(storage().db, GamesLiteTable, rows);
}
