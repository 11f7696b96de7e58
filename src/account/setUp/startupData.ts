import { calculateUserConfigStatus, setUserHasNoChildren, updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { deselectRemovedChild } from '#children/actions.ts';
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
import { prepareChildrenUpdate } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { ACCOUNT_LEFT, watchAccount } from '#sdk/app.ts';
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
import { tryRead } from '#sdk/storage/tryRead.ts';
import { CONTENT_TIMEOUT_MS, isTimeout } from '#sdk/timeout.ts';
import { applyStatus, checkAbTests, storedStatus } from './abStatus.ts';
import { waitForTokenRefresh } from './freshToken.ts';

const logger = createLogger('bootstrap.cache');
const LANGUAGE_TIMEOUT_MS = 5000;

interface StartupResult {
  user?: Profile;
  children: Child[];
  /** The selected child. */
  child?: Child;
  catalog?: Catalog;
  games: GameRelease[];
  categories?: GameCategory[];
  userConfig?: UserStatus;
}

interface StartupData {
  result: StartupResult;
  isCached: boolean;
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Falls back to the first active child. */
function findLastSelected(children: readonly Child[]): Child | undefined {
  const id = getItem(ChildIdKey) ?? tryRead(cachedChild)?.id;
  const activeChildren = children.filter((child) => child.active);
  return activeChildren.find((child) => child.id === id) ?? activeChildren[0];
}

/** Returns an empty result if the cache has another account's data. */
export function cachedData(userId: string): StartupData {
  const user = tryRead(cachedProfile);
  if (user?.id !== userId) return { result: { children: [], games: [] }, isCached: true };
  const children = tryRead(cachedChildren)?.filter(
    ({ parentId, active }) => parentId === userId && active,
  );
  const result = {
    user,
    children: children ?? [],
    games: tryRead(cachedGames) ?? [],
    categories: tryRead(cachedCategories) ?? [],
    catalog: tryRead(cachedCatalog),
    userConfig: tryRead(storedStatus) ?? UserStatus.create(),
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

/**
 * Returns the selected child if it is active and belongs to this user. Used if the startup data contains no
 * active children.
 */
function selectedChildOf(userId: string | undefined): Child | undefined {
  const { child } = store.getState().common;
  return child?.active && child.parentId === userId ? child : undefined;
}

export function initGamesCache(result: StartupResult, shouldCacheGames = true): void {
  const { user, games, categories } = result;
  const child = findLastSelected(result.children) ?? selectedChildOf(user?.id);
  result.child = child;
  if (!user || !games.length || !categories?.length) return;
  if (IS_ANDROID && shouldCacheGames)
    prepGamesLite(games, categories, gamesDir, mapRemoteUrlFromPackage);
  const list = child ? prepareGamesForChild(child, user, games, categories) : [];
  if (child && shouldCacheGames) cacheGames(games);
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
  storeAllChildren: (children: Child[]) => void,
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
    storeAllChildren(result.children);
    separateForeignData();
    store.dispatch(deselectRemovedChild());
  }
  if (noChild) store.dispatch(setUserHasNoChildren(true));
  if (userConfig) {
    result.userConfig = userConfig;
    checkAbTests({ result });
  }
  if (game) result.games.push(game);
}

function loadStream(request: Init<GetReq>, hasLeftAccount: () => boolean): Promise<StartupResult> {
  const startedAt = Date.now();
  const result: StartupResult = { children: [], games: [] };
  const storeAllChildren = prepareChildrenUpdate();
  let isAwaitingChildren = true;
  // Wait longer for the message with the children: it contains the data of their games.
  const getNextTimeout = () => (isAwaitingChildren ? CONTENT_TIMEOUT_MS : undefined);
  return new Promise((resolve, reject) => {
    let hasFailed = false;
    const onMessage: StreamCallback<BatchStreamResponse> = (done, error, message) => {
      if (hasFailed) return;
      try {
        if (error) throw error;
        if (hasLeftAccount()) throw new Error(ACCOUNT_LEFT);
        if (message) applyMessage(message, result, storeAllChildren);
        if (message?.noChild || message?.children.length) isAwaitingChildren = false;
        if (!done) return;
        const durationMs = Date.now() - startedAt;
        logger.info(
          `Batch streaming Completed in ${durationMs} ms with ${result.games.length} games`,
        );
        initGamesCache(result);
        // A user without test groups still gets the general settings.
        if (!result.userConfig) store.dispatch(calculateUserConfigStatus());
        resolve(result);
      } catch (failure) {
        hasFailed = true;
        reject(failure);
      }
    };
    new BatchService().getStream(request, onMessage, { getNextTimeout });
  });
}

function cachedLanguage(userId: string): string | undefined {
  const { profile } = store.getState().common;
  const cachedUser = profile?.id === userId ? profile : tryRead(cachedProfile);
  return cachedUser?.id === userId ? cachedUser.language : undefined;
}

/**
 * Returns the account's language, and requests it if no profile is cached. Games loaded in the
 * wrong language would have to be loaded again.
 */
async function findLanguage(userId: string): Promise<string | undefined> {
  const language = cachedLanguage(userId);
  if (language !== undefined || supportedLanguages.length === 1) return language;
  // Don't cache this profile: if nothing else arrives, the account must not seem to be loaded.
  return new ApiService().getProfile({ id: userId }, { timeout: LANGUAGE_TIMEOUT_MS }).then(
    ({ language }) => language,
    () => undefined,
  );
}

function createRequest(userId: string, language = cachedLanguage(userId)): Init<GetReq> {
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
 * Loads an account with its children and games. With `useCache`, a complete cache is returned
 * without any request, and an incomplete one if the requests fail. Without `useCache`, rejects if
 * they fail.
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
  const hasLeftAccount = watchAccount(userId);
  await waitForTokenRefresh();
  const request = createRequest(userId, await findLanguage(userId));
  for (let attempt = 0; ; attempt++) {
    try {
      const result = await loadStream(request, hasLeftAccount);
      // If another device has changed the family's language, load the games in the new one.
      const latestRequest = createRequest(userId);
      const isSameLanguage = latestRequest.language === request.language;
      const secondResult = isSameLanguage
        ? undefined
        : await loadStream(latestRequest, hasLeftAccount).catch(() => undefined);
      if (hasLeftAccount()) throw new Error(ACCOUNT_LEFT);
      // If the second request failed, games in the old language are better than none.
      return { result: secondResult ?? result, isCached: false };
    } catch (error) {
      // Don't go on with the cache: another account may be signed in by now.
      if (hasLeftAccount()) throw error;
      logError('batcher-get', error);
      // Don't retry after a timeout: the user has waited long enough.
      if (attempt < retries && !isTimeout(error)) await wait(delay * (attempt + 1));
      else if (!useCache) throw error;
      else break;
    }
  }
  // Read the cache again: the failed attempts may have filled some of it.
  const partialData = cachedData(userId);
  applyCached(partialData);
  return partialData;
}
