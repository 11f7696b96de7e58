import { calculateUserConfigStatus, setUserHasNoChildren, updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { leaveRemovedChild } from '#children/actions.ts';
import { separateForeignData } from '#common/ownChildren.ts';
import { gamesDir, mapRemoteUrlFromPackage } from '#games/packages.ts';
import { prepareGamesForChild } from '#games/records.ts';
import { supportedLanguages, supportedOrDefaultLanguage } from '#i18n/language.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import { UserStatus } from '#messages/generated/kavuni/ab/v1/ab.ts';
import type { BatchStreamResponse, GetReq } from '#messages/generated/kavuni/batcher/v1/batcher.ts';
import type { Catalog } from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import type { Init } from '#messages/message.ts';
import { expectAllChildren } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { ACCOUNT_LEFT, watchAccount } from '#sdk/app.ts';
import { CONTENT_LIMIT, isNoAnswer } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { capabilities, deviceinfo } from '#sdk/native/device.ts';
import { IS_ANDROID, OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { ApiService, BatchService } from '#sdk/rpc/clients.ts';
import type { StreamCallback } from '#sdk/rpc/transport.ts';
import {
  ChildIdKey,
  cacheCatalog,
  cacheCategories,
  cachedCatalog,
  cachedCategories,
  cachedChild,
  cachedChildren,
  cachedGames,
  cachedProfile,
  cacheGames,
  cacheProfile,
  getItem,
  prepGamesLite,
} from '#sdk/storage/index.ts';
import { readable } from '#sdk/storage/readable.ts';
import { applyStatus, checkAbTests, storedStatus } from './abStatus.ts';
import { freshToken } from './freshToken.ts';

const logger = createLogger('bootstrap.cache');
const LANGUAGE_LIMIT = 5000;

export interface StartupResult {
  user?: Profile;
  children: Child[];
  /** The one that the app is for. */
  child?: Child;
  catalog?: Catalog;
  games: GameRelease[];
  categories?: GameCategory[];
  userConfig?: UserStatus;
}

export interface StartupData {
  result: StartupResult;
  isCached: boolean;
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

export const isSignedIn = (userId: string): boolean =>
  store.getState().config.session?.profileID === userId;

/** The child that was selected last. */
function currentChild(children: readonly Child[]): Child | undefined {
  const id = getItem(ChildIdKey) ?? readable(cachedChild)?.id;
  const active = children.filter((child) => child.active);
  return active.find((child) => child.id === id) ?? active[0];
}

/** What earlier runs have kept of this account. The device holds one account at a time. */
export function cachedData(userId: string): StartupData {
  const user = readable(cachedProfile);
  if (user?.id !== userId) return { result: { children: [], games: [] }, isCached: true };
  const children = readable(cachedChildren)?.filter(
    ({ parentId, active }) => parentId === userId && active,
  );
  const result = {
    user,
    children: children ?? [],
    games: readable(cachedGames) ?? [],
    categories: readable(cachedCategories) ?? [],
    catalog: readable(cachedCatalog),
    userConfig: readable(storedStatus) ?? UserStatus.create(),
  };
  return { result, isCached: true };
}

const isComplete = ({ result: { user, games, children, categories } }: StartupData) =>
  Boolean(user && games.length && children.length && categories?.length);

export function initCatalogCache({ catalog }: StartupResult): void {
  if (!catalog?.groups.length) return;
  catalog.groups.sort((a, b) => a.index - b.index);
  store.dispatch({ type: 'SetCatalog', catalog });
  cacheCatalog(catalog);
}

/** Whom the games are for when an answer says nothing of the children. */
function heldChild(userId: string | undefined): Child | undefined {
  const { child } = store.getState().common;
  return child?.active && child.parentId === userId ? child : undefined;
}

export function initGamesCache(result: StartupResult, keepGames = true): void {
  const { user, games, categories } = result;
  const child = currentChild(result.children) ?? heldChild(user?.id);
  result.child = child;
  if (!user || !games.length || !categories?.length) return;
  if (IS_ANDROID && keepGames) prepGamesLite(games, categories, gamesDir, mapRemoteUrlFromPackage);
  const list = child ? prepareGamesForChild(child, user, games, categories) : [];
  if (child && keepGames) cacheGames(games);
  store.dispatch({ type: 'SetGamesAndCategories', games, list, categories });
}

function applyCached({ result }: StartupData): void {
  initGamesCache(result, false);
  if (result.catalog) store.dispatch({ type: 'SetCatalog', catalog: result.catalog });
  if (result.userConfig) applyStatus(result.userConfig);
}

function applyMessage(
  message: BatchStreamResponse,
  result: StartupResult,
  takeAllChildren: (children: Child[]) => void,
): void {
  const { catalog, categories, user, noChild, children, userConfig, game } = message;
  if (catalog) {
    result.catalog = catalog;
    initCatalogCache(result);
  }
  if (categories.length) {
    result.categories = categories;
    cacheCategories(categories);
  }
  if (user) {
    result.user = user;
    cacheProfile(user);
    store.dispatch(updateProfile(user));
  }
  if (noChild || children.length) {
    result.children = noChild ? [] : children;
    takeAllChildren(result.children);
    separateForeignData();
    store.dispatch(leaveRemovedChild());
  }
  if (noChild) store.dispatch(setUserHasNoChildren(true));
  if (userConfig) {
    result.userConfig = userConfig;
    checkAbTests({ result });
  }
  if (game) result.games.push(game);
}

function stream(request: Init<GetReq>, hasLeft: () => boolean): Promise<StartupResult> {
  const startedAt = Date.now();
  const result: StartupResult = { children: [], games: [] };
  const takeAllChildren = expectAllChildren();
  let areChildrenDue = true;
  // All come in one message, with whatever games keep for them.
  const pause = () => (areChildrenDue ? CONTENT_LIMIT : undefined);
  return new Promise((resolve, reject) => {
    let isOver = false;
    const take: StreamCallback<BatchStreamResponse> = (done, error, message) => {
      if (isOver) return;
      try {
        if (error) throw error;
        if (hasLeft()) throw new Error(ACCOUNT_LEFT);
        if (message) applyMessage(message, result, takeAllChildren);
        if (message?.noChild || message?.children.length) areChildrenDue = false;
        if (!done) return;
        const took = Date.now() - startedAt;
        logger.info(`Batch streaming Completed in ${took} ms with ${result.games.length} games`);
        initGamesCache(result);
        // Who is in no test group still gets the settings that hold for everybody.
        if (!result.userConfig) store.dispatch(calculateUserConfigStatus());
        resolve(result);
      } catch (failure) {
        isOver = true;
        reject(failure);
      }
    };
    new BatchService().getStream(request, take, { pause });
  });
}

function knownLanguage(userId: string): string | undefined {
  const { profile } = store.getState().common;
  const known = profile?.id === userId ? profile : readable(cachedProfile);
  return known?.id === userId ? known.language : undefined;
}

/** A new sign-in has to ask: else it would load all games twice, as only their answer tells it. */
async function languageOf(userId: string): Promise<string | undefined> {
  const known = knownLanguage(userId);
  if (known !== undefined || supportedLanguages.length === 1) return known;
  // Not kept: an account of which nothing else comes has not been loaded.
  return new ApiService().getProfile({ id: userId }, { timeout: LANGUAGE_LIMIT }).then(
    ({ language }) => language,
    () => undefined,
  );
}

function requestFor(userId: string, language = knownLanguage(userId)): Init<GetReq> {
  const { child } = store.getState().common;
  const { appVersion, bundleId, deviceCountry, buildNumber } = deviceinfo;
  return {
    userId,
    childId: child?.parentId === userId ? child.id : '',
    language: supportedOrDefaultLanguage(language),
    os: OPERATING_SYSTEM,
    appVersion,
    appId: bundleId,
    country: deviceCountry,
    versionCode: String(buildNumber),
    capabilities,
    availableLanguages: supportedLanguages,
  };
}

/**
 * The account with its children and games: from a complete cache if that may be used, else from
 * the service. A failed service leaves what the cache has, or fails when it may not be used.
 */
export async function batchedData(
  userId: string,
  useCache = false,
  retries = 0,
  delay = 1000,
): Promise<StartupData> {
  const cached = useCache ? cachedData(userId) : undefined;
  if (cached && isComplete(cached)) {
    applyCached(cached);
    return cached;
  }
  const hasLeft = watchAccount(userId);
  await freshToken();
  const request = requestFor(userId, await languageOf(userId));
  for (let attempt = 0; ; attempt++) {
    try {
      const result = await stream(request, hasLeft);
      // Another device may have changed the family's language.
      const latest = requestFor(userId);
      const isSame = latest.language === request.language;
      const other = isSame ? undefined : await stream(latest, hasLeft).catch(() => undefined);
      if (hasLeft()) throw new Error(ACCOUNT_LEFT);
      // Without a second answer the first is better than none.
      return { result: other ?? result, isCached: false };
    } catch (error) {
      // Whoever signs in next must get nothing of this account.
      if (hasLeft()) throw error;
      logError('batcher-get', error);
      // Somebody is waiting, and has waited long enough when the service was silent.
      if (attempt < retries && !isNoAnswer(error)) await wait(delay * (attempt + 1));
      else if (!useCache) throw error;
      else break;
    }
  }
  // Read anew: the attempts may have brought some of it.
  const left = cachedData(userId);
  applyCached(left);
  return left;
}
