import { compareVersions, validate } from 'compare-versions';

/** Returns false if one of the texts is not a valid version. */
export const isNewerVersion = (version: string, than: string): boolean =>
  validate(version) && validate(than) && compareVersions(version, than) > 0;
