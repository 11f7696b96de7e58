import { navigationPush } from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { url } from '#app/navigation/address.ts';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import type { AppThunk } from '#app/store/index.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { capabilities, deviceinfo } from '#sdk/native/device.ts';
import { IS_ANDROID, OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { rejectResponse } from '#sdk/rejectResponse.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { cacheCategories, cachedGames, cacheGames, prepGamesLite } from '#sdk/storage/index.ts';
import { CONTENT_TIMEOUT_MS } from '#sdk/timeout.ts';
import { gamesDir, mapRemoteUrlFromPackage } from './packages.ts';
import type { GameRecord } from './record.ts';
import { createGame, filterGamesForChildAndLanguage, prepareGamesForChild } from './records.ts';
import { entryOf, type Settings } from './savedData.ts';
import type { GamesAction } from './slice.ts';

const logger = createLogger('actions.games');

/** Only reports to analytics that a parent opens a game's page. */
export const openGame = ({ gameId }: GameRecord): void =>
  event('family:game:detail', { game: gameId });

/** Only reports to analytics that a parent opens a category. */
export const openCategory = ({ name }: GameCategory): void =>
  event('family:category:list', { cat: name });

/** Opens a game's page. Doesn't start the game. */
export const openGameAndNavigate =
  (game: GameRecord, navigator: Pick<Navigation, 'navigate'>): AppThunk =>
  (dispatch) => {
    const id = game.gameId;
    if (deviceinfo.edition === 'school') {
      navigator.navigate('GameDetail', { id });
      return;
    }
    openGame(game);
    dispatch(navigationPush(url(`/family/catalog/game/${id}`), 'category', true));
    navigator.navigate('Game', { id });
  };

export const setIsInGame = (isInGame: boolean): GamesAction => ({ type: 'SetIsInGame', isInGame });

export const updateGamesForChild =
  (child: Child): AppThunk =>
  (dispatch, getState) => {
    const { common, games } = getState();
    // The speech and board apps have no games.
    if (!games) return;
    const list = prepareGamesForChild(child, common.profile, games._games, games.categories);
    // Replace all records: those of the previous child contain that child's settings.
    dispatch({ type: 'GamesSetList', list, games: games._games, ignorePrev: true });
  };

async function fetchGames(language: string): Promise<GameRelease[]> {
  logger.log('fetchGames');
  const request = {
    language,
    capabilities,
    deviceCountry: deviceinfo.deviceCountry,
    deviceOs: OPERATING_SYSTEM,
    appEdition: deviceinfo.edition,
  };
  const { games } = await new RegistryService().getAllGames(request, {
    timeout: CONTENT_TIMEOUT_MS,
  });
  cacheGames(games);
  return games;
}

/** Logs errors instead of throwing them. */
export const fetchGamesAndCategories =
  (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    try {
      logger.log('fetchCategories');
      const { categories } = await new RegistryService().listCategories(
        {},
        { timeout: CONTENT_TIMEOUT_MS },
      );
      cacheCategories(categories);
      dispatch({ type: 'CategoriesSuccess', categories });
      const games = await fetchGames(getState().common.language);
      dispatch({ type: 'GamesSuccess', games });
      const { child, language } = getState().common;
      if (!child) throw new Error('no child is selected');
      // Use all cached games: the learning path may contain games in other languages, which the response
      // lacks.
      dispatch(updateGameActiveStatuses(language));
      logger.log('Fetch completed with', categories.length, 'category', games.length, 'games');
      if (IS_ANDROID) prepGamesLite(games, categories, gamesDir, mapRemoteUrlFromPackage);
    } catch (error) {
      logger.error('failed to fetch', error);
    }
  };

/**
 * Builds the selected child's game records for a language and merges them into the store's list. With
 * `ignorePrev`, they replace the list.
 */
export const updateGameActiveStatuses =
  (languageCode: string, ignorePrev = false): AppThunk =>
  (dispatch, getState) => {
    // A child's language may be empty, or one that the app doesn't support.
    const language = supportedOrDefaultLanguage(languageCode);
    const state = getState();
    const cached = cachedGames();
    const games = cached.length ? cached : state.games._games;
    const list = filterGamesForChildAndLanguage(games, state.common.child?.id, language).flatMap(
      (release) => createGame(release, language, state) ?? [],
    );
    dispatch({ type: 'GamesSetList', list, games, ignorePrev });
  };

/** Updates a game's record from the service's response. Throws if the child lacks the game. */
const applyResponse =
  (response: Child, gameId: string): AppThunk =>
  (dispatch, getState) => {
    if (!entryOf(response, gameId)) rejectResponse('the response does not contain the game');
    // The store may already have a newer response.
    const childGame = entryOf(findChild(response.id) ?? response, gameId);
    // If another child was selected during the request, the records are now that child's.
    if (childGame && getState().common.child?.id === response.id)
      dispatch({ type: 'UpdateChildGame', childGame });
  };

export const activateGame =
  (child: Child, gameId: string, isActive: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    event('family:game:activation', { activate: isActive ? 1 : 0, game: gameId });
    dispatch(applyResponse(await newAccountsApi().activateGame(child, gameId, isActive), gameId));
  };

const runningChanges = new Set<string>();

/** Activates or deactivates a game for the selected child. Does nothing if the same request is running. */
export const changeActivation =
  (
    gameId: string,
    isActive: boolean,
    onFailed: (error: unknown) => void,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { child } = getState().common;
    const changeKey = `${child?.id}/${gameId}/${isActive}`;
    if (runningChanges.has(changeKey)) return;
    runningChanges.add(changeKey);
    try {
      if (!child) throw new Error('no child is selected');
      await dispatch(activateGame(child, gameId, isActive));
    } catch (error) {
      onFailed(error);
    } finally {
      runningChanges.delete(changeKey);
    }
  };

/**
 * Replaces all settings of a child's game at the service. Screens call `changeSettings` instead, which
 * keeps the changes of other screens and devices.
 */
export const updateSettings =
  (child: Child, gameId: string, settings: Settings): AppThunk<Promise<void>> =>
  async (dispatch) => {
    event('family:game:settings', { game: gameId });
    const text = JSON.stringify(settings);
    dispatch(applyResponse(await newAccountsApi().updateGameSettings(child, gameId, text), gameId));
  };
