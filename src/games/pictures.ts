import { categoryLocale } from './categories.ts';
import { canBeOnDevice, gameExportDir } from './packages.ts';
import type { GameRecord } from './record.ts';

/**
 * Returns the URLs at which to look for a game's image, the preferred one first: `url` itself, the same file
 * in the package on the device, and the image of the game's category.
 */
export function gameImageUrls(game: GameRecord, url: string): string[] {
  const { urlRoot, downloadTask, category, language } = game;
  const packageUrls =
    url.startsWith(urlRoot) && canBeOnDevice(downloadTask)
      ? [`file://${gameExportDir(downloadTask)}/${url.slice(urlRoot.length)}`]
      : [];
  const categoryImage = category && categoryLocale(category, language)?.image;
  return [url, ...packageUrls, ...(categoryImage ? [categoryImage] : [])];
}
