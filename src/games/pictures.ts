import { categoryLocale } from './categories.ts';
import { canBeOnDevice, gameExportDir } from './packages.ts';
import type { GameRecord } from './record.ts';

/** Returns the URLs at which to look for an image, the preferred one first. */
export function gameImageUrls(game: GameRecord, url: string): string[] {
  const { urlRoot, downloadTask, category, language } = game;
  const packageUrls =
    url.startsWith(urlRoot) && canBeOnDevice(downloadTask)
      ? [`file://${gameExportDir(downloadTask)}/${url.slice(urlRoot.length)}`]
      : [];
  const categoryImage = category && categoryLocale(category, language)?.image;
  return [url, ...packageUrls, ...(categoryImage ? [categoryImage] : [])];
}
