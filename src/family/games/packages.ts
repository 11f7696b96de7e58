import { dirs } from '#sdk/files.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';

/** Holds a folder for each game, and in it one for each version. */
export const gamesDir = `${dirs.documentDirectory}/${IS_ANDROID ? 'games' : 'Games'}`;

/** Where a game's package can be downloaded from, whatever storage the registry names. */
export const mapRemoteUrl = (address: string): string => address;

/** The address of one file of a package that is not on the device. */
export const mapRemoteUrlFromPackage = (packageUrl: string, file: string): string =>
  `${mapRemoteUrl(packageUrl.replace('/package.zip', ''))}/${file}`;
