import { status } from '@grpc/grpc-js';
import {
  type GameEntryRequest,
  GameEntryRequest_RequestType as RequestType,
} from '#messages/generated/apipb/account.ts';
import { Child, ChildGameEntry } from '#messages/generated/apipb/child.ts';
import { Profile, ProfileAction } from '#messages/generated/apipb/profile.ts';
import { AddProfileActionConstraint } from '#messages/generated/kavuni/v2/api.ts';
import type { Account } from '../accounts/accounts.ts';
import { newId } from '../database.ts';
import { type Handlers, RpcError } from '../rpc.ts';
import type { Families } from './families.ts';
import { applyMask } from './fieldMask.ts';

const writableProfileFields = [
  'firstName',
  'lastName',
  'language',
  'mobilePhone',
  'address',
  'locale',
  'timezone',
  'country',
  'labels',
] as const;

const writableChildFields = [
  'firstName',
  'lastName',
  'birthDay',
  'gender',
  'language',
  'active',
  'loggedIn',
  'soundsEnabled',
  'locale',
  'childInfo',
] as const;

const invalidArgument = (message: string) => new RpcError(status.INVALID_ARGUMENT, message);

function requireOwnProfile(account: Account, profileId: string) {
  if (profileId !== account.id) throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
}

function requireJsonObject(bytes: Uint8Array) {
  try {
    const value = JSON.parse(new TextDecoder('utf-8', { fatal: true }).decode(bytes));
    if (typeof value === 'object' && value !== null && !Array.isArray(value)) return;
  } catch {
    // Invalid JSON gets the same error as JSON that isn't an object.
  }
  throw invalidArgument('settings must be a JSON object');
}

const entryChanges: Record<RequestType, (request: GameEntryRequest) => Partial<ChildGameEntry>> = {
  [RequestType.ADD]: () => ({ active: true }),
  [RequestType.ACTIVATE]: () => ({ active: true }),
  [RequestType.DEACTIVATE]: () => ({ active: false }),
  [RequestType.SETTINGS]: ({ settings }) => ({ settings }),
  [RequestType.INDEX]: ({ index }) => ({ dashboardIndex: index }),
  [RequestType.LOCALSETTINGS]: ({ settings }) => ({ localSettings: settings }),
};

function updateEntry(child: Child, request: GameEntryRequest): Child {
  const changesOf = entryChanges[request.type];
  if (!request.gameId || !changesOf) throw invalidArgument('gameId or type is missing');
  if (request.type === RequestType.SETTINGS) requireJsonObject(request.settings);

  const now = BigInt(Date.now());
  const savedEntry = child.games.find(({ id }) => id === request.gameId);
  // A game without an entry counts as active for the child.
  const previousEntry =
    savedEntry ??
    ChildGameEntry.create({
      id: request.gameId,
      active: true,
      dashboardIndex: child.games.length,
      addedAt: now,
      activationChangedAt: now,
    });
  const entry = { ...previousEntry, ...changesOf(request), updatedAt: now };
  if (entry.active !== previousEntry.active) entry.activationChangedAt = now;
  if (request.type === RequestType.LOCALSETTINGS) entry.localSettingsVersion += 1n;
  if (request.limitAccess.length) entry.limitAccess = request.limitAccess;
  const games = savedEntry
    ? child.games.map((game) => (game === savedEntry ? entry : game))
    : [...child.games, entry];
  return { ...child, games };
}

/**
 * Rules for a new action when the profile already has an action of the same kind. With
 * `isPerEdition`, the two only conflict if they share an edition. With `keepsExisting`, the new
 * action is ignored; otherwise it replaces the existing one.
 */
const constraintRules: Record<
  AddProfileActionConstraint,
  { isPerEdition: boolean; keepsExisting: boolean }
> = {
  [AddProfileActionConstraint.UNIQUE_KIND_IGNORE_THIS]: {
    isPerEdition: false,
    keepsExisting: true,
  },
  [AddProfileActionConstraint.UNIQUE_KIND_IN_EDITIONS_IGNORE_THIS]: {
    isPerEdition: true,
    keepsExisting: true,
  },
  [AddProfileActionConstraint.UNIQUE_KIND_REPLACE]: { isPerEdition: false, keepsExisting: false },
  [AddProfileActionConstraint.UNIQUE_KIND_IN_EDITIONS_REPLACE]: {
    isPerEdition: true,
    keepsExisting: false,
  },
};

function addAction(
  savedActions: ProfileAction[],
  action: ProfileAction,
  constraints: AddProfileActionConstraint[],
) {
  const replacedActions = new Set<ProfileAction>();
  for (const { isPerEdition, keepsExisting } of constraints.map(
    (constraint) => constraintRules[constraint],
  )) {
    const conflicts = savedActions.filter(
      ({ kind, editions }) =>
        kind === action.kind &&
        (!isPerEdition || editions.some((edition) => action.editions.includes(edition))),
    );
    if (keepsExisting && conflicts.length) return savedActions;
    for (const conflict of conflicts) replacedActions.add(conflict);
  }
  return [...savedActions.filter((other) => !replacedActions.has(other)), action];
}

export const apiService = (families: Families): Handlers<'kavuni.v2.ApiService'> => ({
  getProfile({ id }, caller) {
    const account = caller.account();
    requireOwnProfile(account, id);
    return families.profileOf(account);
  },

  updateProfile({ profile, fields }, caller) {
    const account = caller.account();
    requireOwnProfile(account, profile?.id ?? '');
    const savedProfile = families.profileOf(account);
    if (!profile || !fields?.paths.length) return savedProfile;
    return families.saveProfile(
      applyMask(Profile, savedProfile, profile, fields.paths, writableProfileFields),
    );
  },

  addProfileAction({ profileId, action, constraints }, caller) {
    const account = caller.account();
    requireOwnProfile(account, profileId);
    if (!action?.kind) throw invalidArgument('action has no kind');
    const profile = families.profileOf(account);
    const newAction = ProfileAction.create({ ...action, id: newId() });
    const actions = addAction(profile.actions, newAction, constraints);
    return families.saveProfile({ ...profile, actions });
  },

  consumeAction({ profileId, actionId }, caller) {
    const account = caller.account();
    requireOwnProfile(account, profileId);
    const profile = families.profileOf(account);
    const actions = profile.actions.filter(({ id }) => id !== actionId);
    return actions.length < profile.actions.length
      ? families.saveProfile({ ...profile, actions })
      : profile;
  },

  addChild(child, caller) {
    const account = caller.account();
    requireOwnProfile(account, child.parentId);
    return families.addChild(account, child);
  },

  getChild: ({ childId }, caller) => families.childOf(caller.account(), childId),

  getChildren({ profileId }, caller) {
    const account = caller.account();
    requireOwnProfile(account, profileId);
    return { children: families.childrenOf(account).filter(({ active }) => active) };
  },

  updateChild({ child, fields }, caller) {
    const savedChild = families.childOf(caller.account(), child?.id ?? '');
    if (!child || !fields?.paths.length) return savedChild;
    return families.saveChild(
      applyMask(Child, savedChild, child, fields.paths, writableChildFields),
    );
  },

  batchUpdateChildren({ child, fields, ids }, caller) {
    const account = caller.account();
    const paths = fields?.paths ?? [];
    const changedChildren = ids.map((id) => {
      const savedChild = families.childOf(account, id);
      return child ? applyMask(Child, savedChild, child, paths, writableChildFields) : savedChild;
    });
    return {
      child: paths.length
        ? changedChildren.map((changedChild) => families.saveChild(changedChild))
        : changedChildren,
    };
  },

  updateGameEntry(request, caller) {
    const child = families.childOf(caller.account(), request.childId);
    return families.saveChild(updateEntry(child, request));
  },

  updateProgress({ childId, starsEarned, newLevel, levelStarCount, badgesEarned }, caller) {
    const child = families.childOf(caller.account(), childId);
    if (starsEarned < 0 || levelStarCount < 0) throw invalidArgument('stars cannot be negative');
    const createdAt = BigInt(Date.now());
    return families.saveChild({
      ...child,
      totalStarCount: child.totalStarCount + starsEarned,
      levelStarCount,
      level: newLevel || child.level,
      badges: [...child.badges, ...badgesEarned.map((badge) => ({ ...badge, createdAt }))],
    });
  },
});
