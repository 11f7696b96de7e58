import { compareVersions, validate } from 'compare-versions';

/** What is no version is never newer, and nothing is newer than it. */
export const isNewerVersion = (version: string, than: string): boolean =>
  validate(version) && validate(than) && compareVersions(version, than) > 0;
