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

const writableOfProfile = [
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

const writableOfChild = [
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

const invalid = (message: string) => new RpcError(status.INVALID_ARGUMENT, message);

function refuseOther(account: Account, profileId: string) {
  if (profileId !== account.id) throw new RpcError(status.PERMISSION_DENIED, 'not your profile');
}

function refuseUnlessJsonObject(bytes: Uint8Array) {
  try {
    const value = JSON.parse(new TextDecoder('utf-8', { fatal: true }).decode(bytes));
    if (typeof value === 'object' && value !== null && !Array.isArray(value)) return;
  } catch {
    // Bytes that are no JSON are refused like JSON that is no object.
  }
  throw invalid('settings are no JSON object');
}

/** What each request changes in the child's entry for the game. */
const entryChanges: Record<RequestType, (request: GameEntryRequest) => Partial<ChildGameEntry>> = {
  [RequestType.ADD]: () => ({ active: true }),
  [RequestType.ACTIVATE]: () => ({ active: true }),
  [RequestType.DEACTIVATE]: () => ({ active: false }),
  [RequestType.SETTINGS]: ({ settings }) => ({ settings }),
  [RequestType.INDEX]: ({ index }) => ({ dashboardIndex: index }),
  [RequestType.LOCALSETTINGS]: ({ settings }) => ({ localSettings: settings }),
};

function updateEntry(child: Child, request: GameEntryRequest): Child {
  const change = entryChanges[request.type];
  if (!request.gameId || !change) throw invalid('gameId or type is missing');
  if (request.type === RequestType.SETTINGS) refuseUnlessJsonObject(request.settings);

  const now = BigInt(Date.now());
  const held = child.games.find(({ id }) => id === request.gameId);
  // A game without an entry counts as active for the child.
  const before =
    held ??
    ChildGameEntry.create({
      id: request.gameId,
      active: true,
      dashboardIndex: child.games.length,
      addedAt: now,
      activationChangedAt: now,
    });
  const entry = { ...before, ...change(request), updatedAt: now };
  if (entry.active !== before.active) entry.activationChangedAt = now;
  if (request.type === RequestType.LOCALSETTINGS) entry.localSettingsVersion += 1n;
  if (request.limitAccess.length) entry.limitAccess = request.limitAccess;
  const games = held
    ? child.games.map((game) => (game === held ? entry : game))
    : [...child.games, entry];
  return { ...child, games };
}

/** Which held actions a new one competes with, and whether it gives way to them. */
const uniqueness: Record<AddProfileActionConstraint, { inEditions: boolean; givesWay: boolean }> = {
  [AddProfileActionConstraint.UNIQUE_KIND_IGNORE_THIS]: { inEditions: false, givesWay: true },
  [AddProfileActionConstraint.UNIQUE_KIND_IN_EDITIONS_IGNORE_THIS]: {
    inEditions: true,
    givesWay: true,
  },
  [AddProfileActionConstraint.UNIQUE_KIND_REPLACE]: { inEditions: false, givesWay: false },
  [AddProfileActionConstraint.UNIQUE_KIND_IN_EDITIONS_REPLACE]: {
    inEditions: true,
    givesWay: false,
  },
};

function addAction(
  held: ProfileAction[],
  action: ProfileAction,
  constraints: AddProfileActionConstraint[],
) {
  const rivals = new Set<ProfileAction>();
  for (const { inEditions, givesWay } of constraints.map((rule) => uniqueness[rule])) {
    const found = held.filter(
      ({ kind, editions }) =>
        kind === action.kind &&
        (!inEditions || editions.some((edition) => action.editions.includes(edition))),
    );
    if (givesWay && found.length) return held;
    for (const rival of found) rivals.add(rival);
  }
  return [...held.filter((other) => !rivals.has(other)), action];
}

export const apiService = (families: Families): Handlers<'kavuni.v2.ApiService'> => ({
  getProfile({ id }, caller) {
    const account = caller.account();
    refuseOther(account, id);
    return families.profileOf(account);
  },

  updateProfile({ profile, fields }, caller) {
    const account = caller.account();
    refuseOther(account, profile?.id ?? '');
    const held = families.profileOf(account);
    if (!profile || !fields?.paths.length) return held;
    return families.saveProfile(applyMask(Profile, held, profile, fields.paths, writableOfProfile));
  },

  addProfileAction({ profileId, action, constraints }, caller) {
    const account = caller.account();
    refuseOther(account, profileId);
    if (!action?.kind) throw invalid('action has no kind');
    const profile = families.profileOf(account);
    const added = ProfileAction.create({ ...action, id: newId() });
    const actions = addAction(profile.actions, added, constraints);
    return families.saveProfile({ ...profile, actions });
  },

  consumeAction({ profileId, actionId }, caller) {
    const account = caller.account();
    refuseOther(account, profileId);
    const profile = families.profileOf(account);
    const actions = profile.actions.filter(({ id }) => id !== actionId);
    return actions.length < profile.actions.length
      ? families.saveProfile({ ...profile, actions })
      : profile;
  },

  addChild(child, caller) {
    const account = caller.account();
    refuseOther(account, child.parentId);
    return families.addChild(account, child);
  },

  getChild: ({ childId }, caller) => families.childOf(caller.account(), childId),

  getChildren({ profileId }, caller) {
    const account = caller.account();
    refuseOther(account, profileId);
    return { children: families.childrenOf(account).filter(({ active }) => active) };
  },

  updateChild({ child, fields }, caller) {
    const held = families.childOf(caller.account(), child?.id ?? '');
    if (!child || !fields?.paths.length) return held;
    return families.saveChild(applyMask(Child, held, child, fields.paths, writableOfChild));
  },

  batchUpdateChildren({ child, fields, ids }, caller) {
    const account = caller.account();
    const paths = fields?.paths ?? [];
    const changed = ids.map((id) => {
      const held = families.childOf(account, id);
      return child ? applyMask(Child, held, child, paths, writableOfChild) : held;
    });
    return { child: paths.length ? changed.map((one) => families.saveChild(one)) : changed };
  },

  updateGameEntry(request, caller) {
    const child = families.childOf(caller.account(), request.childId);
    return families.saveChild(updateEntry(child, request));
  },

  updateProgress({ childId, starsEarned, newLevel, levelStarCount, badgesEarned }, caller) {
    const child = families.childOf(caller.account(), childId);
    if (starsEarned < 0 || levelStarCount < 0) throw invalid('stars cannot be negative');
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
