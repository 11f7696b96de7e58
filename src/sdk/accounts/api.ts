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
import { app } from '#sdk/app.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { ApiService } from '#sdk/rpc/clients.ts';
import {
  cacheChild,
  cacheChildren,
  cachedChild,
  cachedProfile,
  cacheProfile,
} from '#sdk/storage/index.ts';
import { IdentityApi } from './identity.ts';

const logger = createLogger('internal.account');

/** Who may use the games that a family of this edition adds. */
const PARTNER_ACCESS = ['kavuni.com/corvanta', 'kavuni.com/premium'];

function keepProfile(profile: Profile): Profile {
  const { store } = app();
  const { session } = store.getState().config;
  // An answer may come after its account has been left for another.
  if (session && session.profileID !== profile.id) return profile;
  cacheProfile(profile);
  store.dispatch({ type: 'CommonProfileUpdate', profile });
  return profile;
}

function keepChild(child: Child): Child {
  // An empty answer decodes too, and must not pass for a child.
  if (!child.id) throw new Error('the service answered without a child');
  cacheChild(child);
  return child;
}

async function twice<T>(where: string, call: () => Promise<T>): Promise<T> {
  try {
    return await call();
  } catch (error) {
    logError(where, error);
    return call();
  }
}

/** Everything about the parent's account. Answers of the profile and child calls are whole records. */
export class AccountApi extends IdentityApi {
  async profile(id: string, useCache = true): Promise<Profile> {
    const cached = useCache ? cachedProfile() : undefined;
    if (cached?.id === id) return cached;
    return keepProfile(await twice('account-get-api', () => new ApiService().getProfile({ id })));
  }

  /** Without an id, the parent's first child. Nothing when there is none or it is not known. */
  async child(
    childId: string | undefined,
    parentId?: string,
    useCache = true,
  ): Promise<Child | undefined> {
    const cached = useCache ? cachedChild() : undefined;
    if (cached && (cached.id === childId || cached.parentId === parentId)) return cached;
    if (childId !== undefined)
      return keepChild(
        await twice('account-get-child', () => new ApiService().getChild({ childId })),
      );
    try {
      return (await this.children(parentId))[0];
    } catch (error) {
      logError('account-get-children', error);
      return undefined;
    }
  }

  /** Straight from the service. Unlike `child` it fails when they are not known. */
  async children(parentId?: string): Promise<Child[]> {
    const { children } = await new ApiService().getChildren({ profileId: parentId });
    cacheChildren(children);
    cacheChild(children[0], true);
    return children;
  }

  /** Changes only the fields whose paths are given, as "first_name" or "labels.headless". */
  async updateProfile(profile: Init<Profile>, paths: string[]): Promise<Profile> {
    return keepProfile(await new ApiService().updateProfile({ fields: { paths }, profile }));
  }

  changeSpeechDataCollectionConsent(id: string, consent: string): Promise<Profile> {
    return this.updateProfile({ id, labels: { consent } }, ['labels.consent']);
  }

  async consumeProfileAction(profileId: string, actionId: string): Promise<Profile> {
    return keepProfile(await new ApiService().consumeAction({ profileId, actionId }));
  }

  async addProfileAction(profileId: string, action: Init<ProfileAction>): Promise<Profile> {
    const constraints = [AddProfileActionConstraint.UNIQUE_KIND_IN_EDITIONS_IGNORE_THIS];
    return keepProfile(await new ApiService().addProfileAction({ profileId, action, constraints }));
  }

  /** Changes only the fields whose paths are given, as "active" or "child_info.flowState". */
  async updateChild(child: Init<Child>, paths: string[]): Promise<Child> {
    return keepChild(await new ApiService().updateChild({ fields: { paths }, child }));
  }

  async updateLanguage(
    language: string,
    parentId: string,
    ids: string[],
  ): Promise<{ child: Child[]; profile: Profile }> {
    const { child } = await new ApiService().batchUpdateChildren({
      fields: { paths: ['language'] },
      child: { language, parentId },
      ids,
    });
    cacheChildren(child);
    return { child, profile: await this.updateProfile({ id: parentId, language }, ['language']) };
  }

  async addChild(child: Init<Child>): Promise<Child> {
    return keepChild(await new ApiService().addChild(child));
  }

  /** For the child that is selected in the store. */
  async updateStarProgress(progress: Init<UpdateProgressReq>): Promise<Child> {
    const { child } = app().store.getState().common;
    if (!child) throw new Error('no child is selected');
    return new ApiService().updateProgress({ ...progress, childId: child.id });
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
    return new ApiService().updateGameEntry(request);
  }

  updateGameSettings(child: Child, gameId: string, settings: string): Promise<Child> {
    return new ApiService().updateGameEntry({
      childId: child.id,
      gameId,
      settings: toUtf8(settings),
      type: Change.SETTINGS,
    });
  }

  /** The game's own state, kept for the current child. */
  async updateGameLocalSettings(gameId: string, settings: string): Promise<Child> {
    const child = cachedChild();
    if (!child) throw new Error('no child to keep the settings of the game for');
    return keepChild(
      await new ApiService().updateGameEntry({
        childId: child.id,
        gameId,
        settings: toUtf8(settings),
        type: Change.LOCALSETTINGS,
      }),
    );
  }
}

export const newAccountsApi = (): AccountApi =>
  new AccountApi(config().clientID, app().store.getState().common.cloud);
