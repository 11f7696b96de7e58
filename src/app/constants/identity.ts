import { deviceinfo } from '#sdk/native/device.ts';
import type { DeviceInfo } from '#sdk/native/modules.ts';

/**
 * Creates a function like `Platform.select`, which chooses by edition or by app. A falsy entry,
 * such as `''`, counts as missing.
 */
function createSelector<Id extends string>(getId: () => string) {
  function select<T>(choices: { [K in Id]?: T } & { default: T }): T;
  function select<T>(choices: { [K in Id | 'default']?: T }): T | undefined;
  function select<T>(choices: { [K in Id | 'default']?: T }): T | undefined {
    return choices[getId() as Id] || choices.default;
  }
  return { select };
}

/** To check for one edition, compare `deviceinfo.edition` instead. */
export const Edition = createSelector<DeviceInfo['edition']>(() => deviceinfo.edition);

export const App = createSelector<'kavuni' | 'speech' | 'aac'>(() => deviceinfo.app);

/** False in the standalone speech and board apps. */
export const IS_FAMILY_APP = deviceinfo.app === 'kavuni';
