import { categoryLocale } from './categories.ts';
import { canBeOnDevice, gameExportDir } from './packages.ts';
import type { GameRecord } from './record.ts';

/**
 * Where a game's picture can be had: from the service, from the game's package on the device, and
 * while there is neither, its category's drawing stands in.
 */
export function gamePictures(game: GameRecord, address: string): string[] {
  const { urlRoot, downloadTask, category, language } = game;
  const packaged =
    address.startsWith(urlRoot) && canBeOnDevice(downloadTask)
      ? [`file://${gameExportDir(downloadTask)}/${address.slice(urlRoot.length)}`]
      : [];
  const drawing = category && categoryLocale(category, language)?.image;
  return [address, ...packaged, ...(drawing ? [drawing] : [])];
}
