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
import { ANSWER_LIMIT, CONTENT_LIMIT, isNoAnswer } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { refuseAnswer } from '#sdk/refuseAnswer.ts';
import { ApiService } from '#sdk/rpc/clients.ts';
import type { CallOptions } from '#sdk/rpc/transport.ts';
import { cachedChild, cachedChildren, cachedProfile, cacheProfile } from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';
import { IdentityApi } from './identity.ts';
import { inTurn } from './inTurn.ts';

const logger = createLogger('internal.account');

/** Who may use the games that a family of this edition adds. */
const PARTNER_ACCESS = ['kavuni.com/corvanta', 'kavuni.com/premium'];

/** Bytes a millisecond: 2 Mbit/s. */
const SLOW_NETWORK = 250;

/**
 * An answer about children brings all that their games keep, as drawings. Whoever has little of that is
 * told of a dead network as early as ever. What is sent comes back with the answer.
 */
function enoughFor(isAsked: (child: Child) => boolean, sent = 0): CallOptions {
  const { children = [] } = app().store.getState().common;
  const size = children
    .filter(isAsked)
    .flatMap(({ games }) => games)
    .reduce((sum, { settings, localSettings }) => sum + settings.length + localSettings.length, 0);
  const transfer = Math.floor((size + 2 * sent) / SLOW_NETWORK);
  return { timeout: Math.min(ANSWER_LIMIT + transfer, CONTENT_LIMIT) };
}

async function askProfile(question: () => Promise<Profile>): Promise<Profile> {
  const profile = await ofThisAccount(question);
  const { store } = app();
  const { session } = store.getState().config;
  if (session && session.profileID !== profile.id) return profile;
  cacheProfile(profile);
  store.dispatch({ type: 'CommonProfileUpdate', profile });
  return profile;
}

async function askChild(
  childId: string | undefined,
  question: (options: CallOptions) => Promise<Child>,
  sent?: number,
): Promise<Child> {
  const options = enoughFor(({ id }) => id === childId, sent);
  const child = await ofThisAccount(() => question(options));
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

const readChild = (childId: string, options: CallOptions): Promise<Child> =>
  twice('account-get-child', () => new ApiService().getChild({ childId }, options));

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
      return askChild(childId, (options) => inTurn(options, () => readChild(childId, options)));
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
    const options = timeout ? { timeout } : enoughFor(() => true);
    const { children } = await ofThisAccount(() =>
      new ApiService().getChildren({ profileId: parentId }, options),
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
    const { id = '' } = child;
    // A service may take a change without paths for one of all fields.
    if (!paths.length) return askChild(id, (options) => readChild(id, options));
    const parentId = app().store.getState().config.session?.profileID;
    // No path is about games, and what they keep, as drawings, may take a slow network long to send.
    const changed = { parentId, ...child, games: [] };
    return askChild(id, (options) =>
      new ApiService().updateChild({ fields: { paths }, child: changed }, options),
    );
  }

  async updateChildrenLanguage(language: string, parentId: string, ids: string[]): Promise<void> {
    const options = enoughFor(({ id }) => ids.includes(id));
    const { child } = await ofThisAccount(() =>
      new ApiService().batchUpdateChildren(
        { fields: { paths: ['language'] }, child: { language, parentId }, ids },
        options,
      ),
    );
    if (!child.length) refuseAnswer('the service answered without a child');
    app().store.dispatch({ type: 'CommonChildrenUpdate', children: child });
  }

  addChild(child: Init<Child>): Promise<Child> {
    return askChild(undefined, () => new ApiService().addChild(child));
  }

  /** Without an id, for the child that is selected in the store. */
  async updateStarProgress(
    progress: Init<UpdateProgressReq>,
    childId = app().store.getState().common.child?.id,
    goesOut?: () => void,
  ): Promise<Child> {
    if (!childId) throw new Error('no child is selected');
    return askChild(childId, (options) =>
      inTurn(options, () => {
        goesOut?.();
        return new ApiService().updateProgress({ ...progress, childId }, options);
      }),
    );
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
    return askChild(child.id, (options) => new ApiService().updateGameEntry(request, options));
  }

  updateGameSettings(child: Child, gameId: string, settings: string): Promise<Child> {
    return this.keepForGame(Change.SETTINGS, child.id, gameId, settings);
  }

  /** The game's own state. */
  updateGameLocalSettings(childId: string, gameId: string, settings: string): Promise<Child> {
    return this.keepForGame(Change.LOCALSETTINGS, childId, gameId, settings);
  }

  private keepForGame(type: Change, childId: string, gameId: string, text: string): Promise<Child> {
    const request = () => ({ childId, gameId, settings: toUtf8(text), type });
    return askChild(
      childId,
      (options) => inTurn(options, () => new ApiService().updateGameEntry(request(), options)),
      text.length,
    );
  }
}

export const newAccountsApi = (): AccountApi =>
  new AccountApi(config().clientID, app().store.getState().common.cloud);
