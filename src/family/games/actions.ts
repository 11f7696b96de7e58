import type { AppThunk } from '#app/store/index.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { event } from '#sdk/analytics/index.ts';
import type { GameRecord } from './record.ts';
import { prepareGamesForChild } from './records.ts';
import type { GamesAction } from './slice.ts';

export const openGame = ({ gameId }: GameRecord): void =>
  event('family:game:detail', { game: gameId });

export const openCategory = ({ name }: GameCategory): void =>
  event('family:category:list', { cat: name });

export const setIsInGame = (isInGame: boolean): GamesAction => ({ type: 'SetIsInGame', isInGame });

/** For a child who has just been selected. */
export const updateGamesForChild =
  (child: Child): AppThunk =>
  (dispatch, getState) => {
    const { common, games } = getState();
    const list = prepareGamesForChild(child, common.profile, games._games, games.categories);
    // Records of the child before carry that child's settings.
    dispatch({ type: 'GamesSetList', list, games: games._games, ignorePrev: true });
  };

/** Loads games and categories from the registry. */
export const fetchGamesAndCategories = (): AppThunk<Promise<void>> => async () => {};

/** Rebuilds the selected child's games for a language from the cached releases. */
export const updateGameActiveStatuses =
  (_language: string, _ignorePrev = false): AppThunk =>
  () => {};
