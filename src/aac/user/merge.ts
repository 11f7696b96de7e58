import {
  type AACUser,
  AACUserOptions,
  type UpdateUserReq,
  type UserFavoritePhrase,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { Transaction } from './queue.ts';

export type Change = Transaction<UpdateUserReq, AACUser>;

/** Fields that a change can set as a whole. Of the map `other`, it can only set single entries. */
const optionFields = new Set(
  AACUserOptions.fields.map(([name]) => name).filter((name) => name !== 'other'),
);

const toCamelCase = (name: string) =>
  name.replace(/_([a-z])/g, (_, letter) => letter.toUpperCase());

type Values = Record<string, unknown>;

/**
 * Returns the getter and setter of the field at a path such as "options.other.displayType", or
 * `undefined` if changes can't set it.
 */
function findField(path: string) {
  const [group, name = '', key, ...rest] = path.split('.');
  const getRecord = (user: Partial<AACUser> | undefined): Values | undefined => {
    if (group === 'annotations') return user?.annotations;
    const options = user?.options;
    return key === undefined ? (options as Values | undefined) : options?.other;
  };
  const fieldName = key ?? (group === 'options' ? toCamelCase(name) : name);
  const canBeSet =
    !rest.length &&
    (key !== undefined
      ? group === 'options' && name === 'other'
      : group === 'annotations' || (group === 'options' && optionFields.has(fieldName)));
  if (!canBeSet) return undefined;
  return {
    get: (user: Partial<AACUser> | undefined) => getRecord(user)?.[fieldName],
    set(user: Partial<AACUser>, value: unknown) {
      const record = getRecord(user);
      if (record) record[fieldName] = value;
    },
  };
}

/** Returns `list` with the same entries added and removed as between `from` and `to`. */
export function applyListChange<T>(list: readonly T[], from: readonly T[], to: readonly T[]): T[] {
  return [
    ...to.filter((value) => list.includes(value) || !from.includes(value)),
    ...list.filter((value) => !from.includes(value) && !to.includes(value)),
  ];
}

/** Whether the change sets a list, which is merged by entry with the changes of other devices. */
export const hasListChange = ({ request }: Change): boolean =>
  request.fields?.paths.some((path) => Array.isArray(findField(path)?.get(request.user))) ?? false;

/**
 * Applies the changes to the options and annotations of `target`, and returns the applied paths.
 * Expects the oldest change first. The `checkpoint` of a change is the service's copy that the change is
 * based on, but with the lists as they were on this device. `base` is the service's latest known copy. A field
 * that another device has changed between the two is skipped. Lists are merged by entry instead.
 */
export function mergeOptions(changes: readonly Change[], base: AACUser, target: Partial<AACUser>) {
  const appliedPaths: string[] = [];
  const ownValues = new Map<string, unknown[]>();
  const listChanges = new Map<string, Array<{ from: unknown[]; to: unknown[] }>>();
  for (const { request, checkpoint } of changes) {
    for (const path of request.fields?.paths ?? []) {
      const field = findField(path);
      const value = field?.get(request.user);
      if (!field || value === undefined) continue;
      if (Array.isArray(value)) {
        const earlierChanges = listChanges.get(path) ?? [];
        // Checkpoints of earlier app versions lack the list changes that were already queued, so
        // these are applied first.
        const from = earlierChanges.reduce(
          (list, change) => applyListChange(list, change.from, change.to),
          (field.get(checkpoint) ?? []) as unknown[],
        );
        listChanges.set(path, [...earlierChanges, { from, to: value }]);
        const list = field.get(earlierChanges.length ? target : base) ?? from;
        field.set(target, applyListChange(list as unknown[], from, value));
        appliedPaths.push(path);
        continue;
      }
      // The service may have received an earlier change although its response was lost.
      const expectedValues = [field.get(checkpoint), ...(ownValues.get(path) ?? [])];
      ownValues.set(path, [...(ownValues.get(path) ?? []), value]);
      const isBaseNewer = base.revision > checkpoint.revision;
      const currentValue = field.get(base);
      // If `base` has no value, no other device has set one. The checkpoint may still contain a default.
      if (isBaseNewer && currentValue !== undefined && !expectedValues.includes(currentValue))
        continue;
      field.set(target, value);
      appliedPaths.push(path);
    }
  }
  return appliedPaths;
}

/** Returns the phrases to add and remove. Only the last change of each phrase counts. */
export function mergeFavorites(
  changes: readonly Change[],
  favorites: readonly UserFavoritePhrase[],
) {
  const lastChanges = new Map<string, UserFavoritePhrase | undefined>();
  for (const { request } of changes) {
    for (const phrase of request.addedFavoritePhrases) lastChanges.set(phrase.id, phrase);
    for (const id of request.removedFavoritePhrases) lastChanges.set(id, undefined);
  }
  const favoriteIds = new Set(favorites.map(({ id }) => id));
  const added: UserFavoritePhrase[] = [];
  const removed: string[] = [];
  for (const [id, phrase] of lastChanges) {
    if (phrase && !favoriteIds.has(id)) added.push(phrase);
    if (!phrase && favoriteIds.has(id)) removed.push(id);
  }
  return { added, removed };
}

export function withChanges(user: AACUser, changes: readonly Change[]): AACUser {
  if (!changes.length) return user;
  const options = { ...user.options, other: { ...user.options?.other } } as AACUserOptions;
  const changedUser = { ...user, options, annotations: { ...user.annotations } };
  mergeOptions(changes, user, changedUser);
  const { added, removed } = mergeFavorites(changes, user.favoritePhrases);
  changedUser.favoritePhrases = [
    ...user.favoritePhrases.filter(({ id }) => !removed.includes(id)),
    ...added,
  ];
  return changedUser;
}
