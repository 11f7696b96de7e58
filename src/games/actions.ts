import { navigationPush } from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { Edition } from '#app/constants/identity.ts';
import { url } from '#app/navigation/address.ts';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import type { AppThunk } from '#app/store/index.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { CONTENT_LIMIT } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { capabilities, deviceinfo } from '#sdk/native/device.ts';
import { IS_ANDROID, OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { refuseAnswer } from '#sdk/refuseAnswer.ts';
import { RegistryService } from '#sdk/rpc/clients.ts';
import { cacheCategories, cachedGames, cacheGames, prepGamesLite } from '#sdk/storage/index.ts';
import { gamesDir, mapRemoteUrlFromPackage } from './packages.ts';
import type { GameRecord } from './record.ts';
import { createGame, filterGamesForChildAndLanguage, prepareGamesForChild } from './records.ts';
import { entryOf, type Settings } from './savedData.ts';
import type { GamesAction } from './slice.ts';

const logger = createLogger('actions.games');

export const openGame = ({ gameId }: GameRecord): void =>
  event('family:game:detail', { game: gameId });

export const openCategory = ({ name }: GameCategory): void =>
  event('family:category:list', { cat: name });

export const openGameAndNavigate =
  (game: GameRecord, navigator: Pick<Navigation, 'navigate'>): AppThunk =>
  (dispatch) => {
    const id = game.gameId;
    if (Edition.select({ school: true })) {
      navigator.navigate('GameDetail', { id });
      return;
    }
    openGame(game);
    dispatch(navigationPush(url(`/family/catalog/game/${id}`), 'category', true));
    navigator.navigate('Game', { id });
  };

export const setIsInGame = (isInGame: boolean): GamesAction => ({ type: 'SetIsInGame', isInGame });

/** For a child who has just been selected. */
export const updateGamesForChild =
  (child: Child): AppThunk =>
  (dispatch, getState) => {
    const { common, games } = getState();
    // The speech and board apps have none.
    if (!games) return;
    const list = prepareGamesForChild(child, common.profile, games._games, games.categories);
    // Records of the child before carry that child's settings.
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
  const { games } = await new RegistryService().getAllGames(request, { timeout: CONTENT_LIMIT });
  cacheGames(games);
  return games;
}

/** Loads games and categories from the registry. */
export const fetchGamesAndCategories =
  (): AppThunk<Promise<void>> => async (dispatch, getState) => {
    try {
      logger.log('fetchCategories');
      const { categories } = await new RegistryService().listCategories(
        {},
        { timeout: CONTENT_LIMIT },
      );
      cacheCategories(categories);
      dispatch({ type: 'CategoriesSuccess', categories });
      const games = await fetchGames(getState().common.language);
      dispatch({ type: 'GamesSuccess', games });
      const { child, language } = getState().common;
      if (!child) throw new Error('no child is selected');
      // The registry was asked for one language, and a child's path may have games of others.
      dispatch(updateGameActiveStatuses(language));
      logger.log('Fetch completed with', categories.length, 'category', games.length, 'games');
      if (IS_ANDROID) prepGamesLite(games, categories, gamesDir, mapRemoteUrlFromPackage);
    } catch (error) {
      logger.error('failed to fetch', error);
    }
  };

/** Rebuilds the selected child's games for a language from the cached releases. */
export const updateGameActiveStatuses =
  (code: string, ignorePrev = false): AppThunk =>
  (dispatch, getState) => {
    // A child may have the phone's, which the app need not have, or none.
    const language = supportedOrDefaultLanguage(code);
    const state = getState();
    const cached = cachedGames();
    const games = cached.length ? cached : state.games._games;
    const list = filterGamesForChildAndLanguage(games, state.common.child?.id, language).flatMap(
      (release) => createGame(release, language, state) ?? [],
    );
    dispatch({ type: 'GamesSetList', list, games, ignorePrev });
  };

/** Puts what the service answered in the place of what the app knew of the child. */
const takeAnswer =
  (answer: Child, gameId: string): AppThunk =>
  (dispatch, getState) => {
    if (!entryOf(answer, gameId)) refuseAnswer('the service answered without the game');
    // An answer may have been overtaken by a newer one, which the store then holds.
    const childGame = entryOf(findChild(answer.id) ?? answer, gameId);
    // The games on show may be another child's by now.
    if (childGame && getState().common.child?.id === answer.id)
      dispatch({ type: 'UpdateChildGame', childGame });
  };

/** Gives a child a game, or takes it away. */
export const activateGame =
  (child: Child, gameId: string, on: boolean): AppThunk<Promise<void>> =>
  async (dispatch) => {
    event('family:game:activation', { activate: on ? 1 : 0, game: gameId });
    dispatch(takeAnswer(await newAccountsApi().activateGame(child, gameId, on), gameId));
  };

const running = new Set<string>();

/** The same for the selected child; pressed again before the answer, it asks once. */
export const changeActivation =
  (gameId: string, on: boolean, onFailed: (error: unknown) => void): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { child } = getState().common;
    const change = `${child?.id}/${gameId}/${on}`;
    if (running.has(change)) return;
    running.add(change);
    try {
      if (!child) throw new Error('no child is selected');
      await dispatch(activateGame(child, gameId, on));
    } catch (error) {
      onFailed(error);
    } finally {
      running.delete(change);
    }
  };

/**
 * Sends a child's settings of a game, always whole. Editors go through `changeSettings`, which
 * knows what else was changed meanwhile.
 */
export const updateSettings =
  (child: Child, gameId: string, settings: Settings): AppThunk<Promise<void>> =>
  async (dispatch) => {
    event('family:game:settings', { game: gameId });
    const text = JSON.stringify(settings);
    dispatch(takeAnswer(await newAccountsApi().updateGameSettings(child, gameId, text), gameId));
  };
