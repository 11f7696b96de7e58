import {
  GameEntryRequest_RequestType as Change,
  type GameEntryRequest,
} from '#messages/generated/apipb/account.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { Profile, ProfileAction } from '#messages/generated/apipb/profile.ts';
import {
  AddProfileActionConstraint,
  type UpdateProgressReq,
} from '#messages/generated/kavuni/v2/api.ts';
import type { Init } from '#messages/message.ts';
import { toUtf8 } from '#messages/text.ts';
import { logError } from '#sdk/analytics/index.ts';
import { app, ofThisAccount } from '#sdk/app.ts';
import { config } from '#sdk/config.ts';
import { isNoAnswer } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { refuseAnswer } from '#sdk/refuseAnswer.ts';
import { ApiService } from '#sdk/rpc/clients.ts';
import { cachedChild, cachedChildren, cachedProfile, cacheProfile } from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';
import { IdentityApi } from './identity.ts';

const logger = createLogger('internal.account');

/** Who may use the games that a family of this edition adds. */
const PARTNER_ACCESS = ['kavuni.com/corvanta', 'kavuni.com/premium'];

async function askProfile(question: () => Promise<Profile>): Promise<Profile> {
  const profile = await ofThisAccount(question);
  const { store } = app();
  const { session } = store.getState().config;
  if (session && session.profileID !== profile.id) return profile;
  cacheProfile(profile);
  store.dispatch({ type: 'CommonProfileUpdate', profile });
  return profile;
}

async function askChild(question: () => Promise<Child>): Promise<Child> {
  const child = await ofThisAccount(question);
  app().store.dispatch({ type: 'CommonChildrenUpdate', children: [child] });
  return child;
}

/**
 * Call it before all children of the account are asked for, and what it gives with the answer:
 * whoever was known by then and is missing has been removed on another device.
 */
export function expectAllChildren(): (children: Child[]) => void {
  const { store } = app();
  const {
    common,
    config: { session },
  } = store.getState();
  const isOwn = ({ parentId }: Child) => parentId === session?.profileID;
  const known = common.children ?? readable(cachedChildren)?.filter(isOwn) ?? [];
  return (children) => {
    store.dispatch({ type: 'CommonChildrenUpdate', children, known });
  };
}

async function twice<T>(where: string, call: () => Promise<T>): Promise<T> {
  try {
    return await call();
  } catch (error) {
    logError(where, error);
    if (isNoAnswer(error)) throw error;
    return call();
  }
}

/** Everything about the parent's account. Answers of the profile and child calls are whole records. */
export class AccountApi extends IdentityApi {
  async profile(id: string, useCache = true): Promise<Profile> {
    const cached = useCache ? cachedProfile() : undefined;
    if (cached?.id === id) return cached;
    return askProfile(() => twice('account-get-api', () => new ApiService().getProfile({ id })));
  }

  /** Without an id, the parent's first child. Nothing when there is none or it is not known. */
  child(childId: string, parentId?: string, useCache?: boolean): Promise<Child>;
  child(childId?: string, parentId?: string, useCache?: boolean): Promise<Child | undefined>;
  async child(
    childId: string | undefined,
    parentId?: string,
    useCache = true,
  ): Promise<Child | undefined> {
    const cached = useCache ? cachedChild() : undefined;
    if (cached && (cached.id === childId || cached.parentId === parentId)) return cached;
    if (childId !== undefined)
      return askChild(() =>
        twice('account-get-child', () => new ApiService().getChild({ childId })),
      );
    try {
      return (await this.children(parentId))[0];
    } catch (error) {
      logError('account-get-children', error);
      return undefined;
    }
  }

  /**
   * Straight from the service, which may tell of removed ones too: these are left out. Unlike `child` it
   * fails when they are not known.
   */
  async children(parentId?: string, timeout?: number): Promise<Child[]> {
    const takeAll = expectAllChildren();
    const { children } = await ofThisAccount(() =>
      new ApiService().getChildren({ profileId: parentId }, { timeout }),
    );
    if (children.length) takeAll(children);
    return children.filter(({ active }) => active);
  }

  /** Changes only the fields whose paths are given, as "first_name" or "labels.headless". */
  updateProfile(profile: Init<Profile>, paths: string[]): Promise<Profile> {
    return askProfile(() => new ApiService().updateProfile({ fields: { paths }, profile }));
  }

  changeSpeechDataCollectionConsent(id: string, consent: string): Promise<Profile> {
    return this.updateProfile({ id, labels: { consent } }, ['labels.consent']);
  }

  consumeProfileAction(profileId: string, actionId: string): Promise<Profile> {
    return askProfile(() => new ApiService().consumeAction({ profileId, actionId }));
  }

  addProfileAction(profileId: string, action: Init<ProfileAction>): Promise<Profile> {
    const constraints = [AddProfileActionConstraint.UNIQUE_KIND_IN_EDITIONS_IGNORE_THIS];
    return askProfile(() => new ApiService().addProfileAction({ profileId, action, constraints }));
  }

  /** Changes only the fields whose paths are given, as "active" or "child_info.flowState". */
  updateChild(child: Init<Child>, paths: string[]): Promise<Child> {
    // A service may take a change without paths for one of all fields.
    if (!paths.length) return this.child(child.id ?? '', undefined, false);
    const parentId = app().store.getState().config.session?.profileID;
    return askChild(() =>
      new ApiService().updateChild({ fields: { paths }, child: { parentId, ...child } }),
    );
  }

  async updateChildrenLanguage(language: string, parentId: string, ids: string[]): Promise<void> {
    const { child } = await ofThisAccount(() =>
      new ApiService().batchUpdateChildren({
        fields: { paths: ['language'] },
        child: { language, parentId },
        ids,
      }),
    );
    if (!child.length) refuseAnswer('the service answered without a child');
    app().store.dispatch({ type: 'CommonChildrenUpdate', children: child });
  }

  addChild(child: Init<Child>): Promise<Child> {
    return askChild(() => new ApiService().addChild(child));
  }

  /** Without an id, for the child that is selected in the store. */
  async updateStarProgress(
    progress: Init<UpdateProgressReq>,
    childId = app().store.getState().common.child?.id,
  ): Promise<Child> {
    if (!childId) throw new Error('no child is selected');
    return askChild(() => new ApiService().updateProgress({ ...progress, childId }));
  }

  activateGame(child: Child, gameId: string, on: boolean): Promise<Child> {
    const isKnown = child.games.some((game) => game.id === gameId);
    const request: Init<GameEntryRequest> = {
      childId: child.id,
      gameId,
      index: child.games.length,
      type: on ? (isKnown ? Change.ACTIVATE : Change.ADD) : Change.DEACTIVATE,
      ...(deviceinfo.edition === 'corvanta' && { limitAccess: PARTNER_ACCESS }),
    };
    logger.warn('activateGame', request);
    return askChild(() => new ApiService().updateGameEntry(request));
  }

  updateGameSettings(child: Child, gameId: string, settings: string): Promise<Child> {
    return askChild(() =>
      new ApiService().updateGameEntry({
        childId: child.id,
        gameId,
        settings: toUtf8(settings),
        type: Change.SETTINGS,
      }),
    );
  }

  /** The game's own state. */
  updateGameLocalSettings(childId: string, gameId: string, settings: string): Promise<Child> {
    return askChild(() =>
      new ApiService().updateGameEntry({
        childId,
        gameId,
        settings: toUtf8(settings),
        type: Change.LOCALSETTINGS,
      }),
    );
  }
}

export const newAccountsApi = (): AccountApi =>
  new AccountApi(config().clientID, app().store.getState().common.cloud);
