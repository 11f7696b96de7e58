import { deviceinfo } from '#sdk/native/device.ts';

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

export const Edition = createSelector<
  'kavuni' | 'speech' | 'kid' | 'school' | 'relva' | 'corvanta'
>(() => deviceinfo.edition);

export const App = createSelector<'kavuni' | 'speech' | 'aac'>(() => deviceinfo.app);

/** False in the standalone speech and board apps. */
export const IS_FAMILY_APP = App.select({ kavuni: true }) ?? false;
