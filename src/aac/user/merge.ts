import {
  type AACUser,
  AACUserOptions,
  type UpdateUserReq,
  type UserFavoritePhrase,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { Transaction } from './queue.ts';

export type Change = Transaction<UpdateUserReq, AACUser>;

/** Of `other`, only single entries change. */
const optionFields = new Set(
  AACUserOptions.fields.map(([name]) => name).filter((name) => name !== 'other'),
);

const toCamelCase = (name: string) =>
  name.replace(/_([a-z])/g, (_, letter) => letter.toUpperCase());

type Values = Record<string, unknown>;

/** The field that a path such as "options.other.displayType" names, if a change may set it. */
function fieldOf(path: string) {
  const [group, name = '', key, ...rest] = path.split('.');
  const recordOf = (user: Partial<AACUser> | undefined): Values | undefined => {
    if (group === 'annotations') return user?.annotations;
    const options = user?.options;
    return key === undefined ? (options as Values | undefined) : options?.other;
  };
  const field = key ?? (group === 'options' ? toCamelCase(name) : name);
  const isKnown =
    !rest.length &&
    (key !== undefined
      ? group === 'options' && name === 'other'
      : group === 'annotations' || (group === 'options' && optionFields.has(field)));
  if (!isKnown) return undefined;
  return {
    of: (user: Partial<AACUser> | undefined) => recordOf(user)?.[field],
    set(user: Partial<AACUser>, value: unknown) {
      const record = recordOf(user);
      if (record) record[field] = value;
    },
  };
}

/** `list` with what was added and taken away between `from` and `to`, and nothing else. */
export function changeList<T>(list: readonly T[], from: readonly T[], to: readonly T[]): T[] {
  return [
    ...to.filter((value) => list.includes(value) || !from.includes(value)),
    ...list.filter((value) => !from.includes(value) && !to.includes(value)),
  ];
}

/** Whether it switches single entries of a list, which another device may switch too. */
export const changesList = ({ request }: Change): boolean =>
  request.fields?.paths.some((path) => Array.isArray(fieldOf(path)?.of(request.user))) ?? false;

/**
 * Lays the changes over `target`, oldest first, and gives the paths that hold. Where `base` has
 * become something since that this device did not make of it, it keeps its value. Of a list, only
 * the entries that were switched here change.
 */
export function mergeOptions(changes: readonly Change[], base: AACUser, target: Partial<AACUser>) {
  const applied: string[] = [];
  const ours = new Map<string, unknown[]>();
  const switched = new Map<string, Array<{ from: unknown[]; to: unknown[] }>>();
  for (const { request, checkpoint } of changes) {
    for (const path of request.fields?.paths ?? []) {
      const field = fieldOf(path);
      const value = field?.of(request.user);
      if (!field || value === undefined) continue;
      if (Array.isArray(value)) {
        const earlier = switched.get(path) ?? [];
        // Earlier versions kept the service's list with it, without what waited already
        const from = earlier.reduce(
          (list, change) => changeList(list, change.from, change.to),
          (field.of(checkpoint) ?? []) as unknown[],
        );
        switched.set(path, [...earlier, { from, to: value }]);
        const list = field.of(earlier.length ? target : base) ?? from;
        field.set(target, changeList(list as unknown[], from, value));
        applied.push(path);
        continue;
      }
      // An earlier change may have arrived although its answer was lost.
      const known = [field.of(checkpoint), ...(ours.get(path) ?? [])];
      ours.set(path, [...(ours.get(path) ?? []), value]);
      const isNewer = base.revision > checkpoint.revision;
      const present = field.of(base);
      // What the service lacks, nobody has chosen: this device may have compared with a default.
      if (isNewer && present !== undefined && !known.includes(present)) continue;
      field.set(target, value);
      applied.push(path);
    }
  }
  return applied;
}

/** What the changes do to the favourites, all in all: the last one of each phrase counts. */
export function mergeFavorites(changes: readonly Change[], held: readonly UserFavoritePhrase[]) {
  const last = new Map<string, UserFavoritePhrase | undefined>();
  for (const { request } of changes) {
    for (const phrase of request.addedFavoritePhrases) last.set(phrase.id, phrase);
    for (const id of request.removedFavoritePhrases) last.set(id, undefined);
  }
  const heldIds = new Set(held.map(({ id }) => id));
  const added: UserFavoritePhrase[] = [];
  const removed: string[] = [];
  for (const [id, phrase] of last) {
    if (phrase && !heldIds.has(id)) added.push(phrase);
    if (!phrase && heldIds.has(id)) removed.push(id);
  }
  return { added, removed };
}

/** The user as this device sees it: the service's copy with what still waits to be sent. */
export function withChanges(user: AACUser, changes: readonly Change[]): AACUser {
  if (!changes.length) return user;
  const options = { ...user.options, other: { ...user.options?.other } } as AACUserOptions;
  const view = { ...user, options, annotations: { ...user.annotations } };
  mergeOptions(changes, user, view);
  const { added, removed } = mergeFavorites(changes, user.favoritePhrases);
  view.favoritePhrases = [
    ...user.favoritePhrases.filter(({ id }) => !removed.includes(id)),
    ...added,
  ];
  return view;
}
