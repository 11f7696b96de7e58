import {
  type GameEntryRequest,
  GameEntryRequest_RequestType as RequestType,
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
import { app, runForAccount } from '#sdk/app.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { rejectResponse } from '#sdk/rejectResponse.ts';
import { ApiService } from '#sdk/rpc/clients.ts';
import type { CallOptions } from '#sdk/rpc/transport.ts';
import { cachedChild, cachedChildren, cachedProfile, cacheProfile } from '#sdk/storage/index.ts';
import { tryRead } from '#sdk/storage/tryRead.ts';
import { CONTENT_TIMEOUT_MS, isTimeout, RESPONSE_TIMEOUT_MS } from '#sdk/timeout.ts';
import { IdentityApi } from './identity.ts';
import { queueLargeCall } from './inTurn.ts';

const logger = createLogger('internal.account');

/** Access groups that the partner's edition sends with each game that is turned on or off. */
const PARTNER_ACCESS = ['kavuni.com/corvanta', 'kavuni.com/premium'];

/** 2 Mbit/s. */
const SLOW_NETWORK_BYTES_PER_MS = 250;

/**
 * Returns a timeout that grows with the children's game data, such as drawings: a response with a
 * child contains all of it. With little data, a lost connection is still noticed early. `sentLength`
 * counts twice, because the response contains the sent data too.
 */
function timeoutFor(isRequested: (child: Child) => boolean, sentLength = 0): CallOptions {
  const { children = [] } = app().store.getState().common;
  const size = children
    .filter(isRequested)
    .flatMap(({ games }) => games)
    .reduce((sum, { settings, localSettings }) => sum + settings.length + localSettings.length, 0);
  const transfer = Math.floor((size + 2 * sentLength) / SLOW_NETWORK_BYTES_PER_MS);
  return { timeout: Math.min(RESPONSE_TIMEOUT_MS + transfer, CONTENT_TIMEOUT_MS) };
}

async function requestProfile(request: () => Promise<Profile>): Promise<Profile> {
  const profile = await runForAccount(request);
  const { store } = app();
  const { session } = store.getState().config;
  if (session && session.profileID !== profile.id) return profile;
  cacheProfile(profile);
  store.dispatch({ type: 'CommonProfileUpdate', profile });
  return profile;
}

async function requestChild(
  childId: string | undefined,
  request: (options: CallOptions) => Promise<Child>,
  sentLength?: number,
): Promise<Child> {
  const options = timeoutFor(({ id }) => id === childId, sentLength);
  const child = await runForAccount(() => request(options));
  app().store.dispatch({ type: 'CommonChildrenUpdate', children: [child] });
  return child;
}

/**
 * Call this before requesting all children of the account, and pass the response to the returned
 * function. If the response lacks a child known before the request, that child was removed on
 * another device.
 */
export function prepareChildrenUpdate(): (children: Child[]) => void {
  const { store } = app();
  const {
    common,
    config: { session },
  } = store.getState();
  const isOwn = ({ parentId }: Child) => parentId === session?.profileID;
  const knownChildren = common.children ?? tryRead(cachedChildren)?.filter(isOwn) ?? [];
  return (children) => {
    store.dispatch({ type: 'CommonChildrenUpdate', children, known: knownChildren });
  };
}

async function retryOnce<T>(where: string, call: () => Promise<T>): Promise<T> {
  try {
    return await call();
  } catch (error) {
    logError(where, error);
    if (isTimeout(error)) throw error;
    return call();
  }
}

const fetchChild = (childId: string, options: CallOptions): Promise<Child> =>
  retryOnce('account-get-child', () => new ApiService().getChild({ childId }, options));

/** Client for the parent's account. Even partial updates return the whole profile or child. */
export class AccountApi extends IdentityApi {
  async profile(id: string, useCache = true): Promise<Profile> {
    const cached = useCache ? cachedProfile() : undefined;
    if (cached?.id === id) return cached;
    return requestProfile(() =>
      retryOnce('account-get-api', () => new ApiService().getProfile({ id })),
    );
  }

  /**
   * Without `childId`, returns the cached selected child if it belongs to this parent, or else
   * requests the parent's first child. Then the result is `undefined` if there is no child or the
   * request fails.
   */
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
      return requestChild(childId, (options) =>
        queueLargeCall(options, () => fetchChild(childId, options)),
      );
    try {
      return (await this.children(parentId))[0];
    } catch (error) {
      logError('account-get-children', error);
      return undefined;
    }
  }

  /**
   * Returns only active children. Throws if the request fails, whereas `child` without `childId` returns
   * `undefined`.
   */
  async children(parentId?: string, timeout?: number): Promise<Child[]> {
    const updateAll = prepareChildrenUpdate();
    const options = timeout ? { timeout } : timeoutFor(() => true);
    const { children } = await runForAccount(() =>
      new ApiService().getChildren({ profileId: parentId }, options),
    );
    if (children.length) updateAll(children);
    return children.filter(({ active }) => active);
  }

  /** Changes only the fields in `paths`, such as "first_name" or "labels.headless". */
  updateProfile(profile: Init<Profile>, paths: string[]): Promise<Profile> {
    return requestProfile(() => new ApiService().updateProfile({ fields: { paths }, profile }));
  }

  changeSpeechDataCollectionConsent(id: string, consent: string): Promise<Profile> {
    return this.updateProfile({ id, labels: { consent } }, ['labels.consent']);
  }

  /** Reports that the app has completed a task that the server gave it, such as showing an alert. */
  consumeProfileAction(profileId: string, actionId: string): Promise<Profile> {
    return requestProfile(() => new ApiService().consumeAction({ profileId, actionId }));
  }

  /** Adds a task for the app, unless the profile has one of the same kind for the same edition. */
  addProfileAction(profileId: string, action: Init<ProfileAction>): Promise<Profile> {
    const constraints = [AddProfileActionConstraint.UNIQUE_KIND_IN_EDITIONS_IGNORE_THIS];
    return requestProfile(() =>
      new ApiService().addProfileAction({ profileId, action, constraints }),
    );
  }

  /** Changes only the fields in `paths`, such as "active" or "child_info.flowState". */
  updateChild(child: Init<Child>, paths: string[]): Promise<Child> {
    const { id = '' } = child;
    // Don't send an update without paths: a service may apply it to all fields.
    if (!paths.length) return requestChild(id, (options) => fetchChild(id, options));
    const parentId = app().store.getState().config.session?.profileID;
    // Leave out the games: they are not updated here, and sending their drawings may take long.
    const withoutGames = { parentId, ...child, games: [] };
    return requestChild(id, (options) =>
      new ApiService().updateChild({ fields: { paths }, child: withoutGames }, options),
    );
  }

  async updateChildrenLanguage(language: string, parentId: string, ids: string[]): Promise<void> {
    const options = timeoutFor(({ id }) => ids.includes(id));
    const { child } = await runForAccount(() =>
      new ApiService().batchUpdateChildren(
        { fields: { paths: ['language'] }, child: { language, parentId }, ids },
        options,
      ),
    );
    if (!child.length) rejectResponse('the response contains no children');
    app().store.dispatch({ type: 'CommonChildrenUpdate', children: child });
  }

  addChild(child: Init<Child>): Promise<Child> {
    return requestChild(undefined, () => new ApiService().addChild(child));
  }

  /** Calls `onSend` just before the request is sent. */
  async updateStarProgress(
    progress: Init<UpdateProgressReq>,
    childId = app().store.getState().common.child?.id,
    onSend?: () => void,
  ): Promise<Child> {
    if (!childId) throw new Error('no child is selected');
    return requestChild(childId, (options) =>
      queueLargeCall(options, () => {
        onSend?.();
        return new ApiService().updateProgress({ ...progress, childId }, options);
      }),
    );
  }

  activateGame(child: Child, gameId: string, isActive: boolean): Promise<Child> {
    const hasGame = child.games.some((game) => game.id === gameId);
    const request: Init<GameEntryRequest> = {
      childId: child.id,
      gameId,
      index: child.games.length,
      type: isActive ? (hasGame ? RequestType.ACTIVATE : RequestType.ADD) : RequestType.DEACTIVATE,
      ...(deviceinfo.edition === 'corvanta' && { limitAccess: PARTNER_ACCESS }),
    };
    logger.warn('activateGame', request);
    return requestChild(child.id, (options) => new ApiService().updateGameEntry(request, options));
  }

  updateGameSettings(child: Child, gameId: string, settings: string): Promise<Child> {
    return this.saveForGame(RequestType.SETTINGS, child.id, gameId, settings);
  }

  /** Saves the state of the game itself, not the parent's settings. */
  updateGameLocalSettings(childId: string, gameId: string, settings: string): Promise<Child> {
    return this.saveForGame(RequestType.LOCALSETTINGS, childId, gameId, settings);
  }

  private saveForGame(
    type: RequestType,
    childId: string,
    gameId: string,
    text: string,
  ): Promise<Child> {
    const request = () => ({ childId, gameId, settings: toUtf8(text), type });
    return requestChild(
      childId,
      (options) =>
        queueLargeCall(options, () => new ApiService().updateGameEntry(request(), options)),
      text.length,
    );
  }
}

export const newAccountsApi = (): AccountApi =>
  new AccountApi(config().clientID, app().store.getState().common.cloud);
