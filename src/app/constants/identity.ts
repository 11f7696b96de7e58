import { deviceinfo } from '#sdk/native/device.ts';

/** Chooses by the running edition or app; an entry that holds nothing counts as missing. */
function selector<Id extends string>(running: () => string) {
  function select<T>(choices: { [K in Id]?: T } & { default: T }): T;
  function select<T>(choices: { [K in Id | 'default']?: T }): T | undefined;
  function select<T>(choices: { [K in Id | 'default']?: T }): T | undefined {
    return choices[running() as Id] || choices.default;
  }
  return { select };
}

export const Edition = selector<'kavuni' | 'speech' | 'kid' | 'school' | 'relva' | 'corvanta'>(
  () => deviceinfo.edition,
);

export const App = selector<'kavuni' | 'speech' | 'aac'>(() => deviceinfo.app);

/** Games, reminders, articles and the learning path are the family app's alone. */
export const IS_FAMILY_APP = App.select({ kavuni: true }) ?? false;
