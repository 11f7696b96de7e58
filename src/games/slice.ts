import { assignFields, createReducer } from '#app/store/reducer.ts';
import type { ChildGameEntry } from '#messages/generated/apipb/child.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import type { Catalog } from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { canBeOnDevice } from './packages.ts';
import { type GameRecord, isShowable } from './record.ts';
import { readSettings } from './savedData.ts';
import { isNewerVersion } from './version.ts';

interface GamesState {
  /** All loaded releases that can be shown, one for each game. */
  _games: GameRelease[];
  /** The games of the selected child. */
  list: GameRecord[];
  /** `list` by id. */
  listKv: Record<string, GameRecord>;
  categories: GameCategory[];
  /** `undefined` until loaded. */
  catalog?: Catalog;
  /** Incremented by every change of games or categories. */
  revision: number;
  isInGame: boolean;
}

export type GamesAction =
  | { type: 'GamesSuccess'; games: GameRelease[] }
  | { type: 'CategoriesSuccess'; categories: GameCategory[] }
  | { type: 'GamesSetList'; list: GameRecord[]; games: GameRelease[]; ignorePrev?: boolean }
  | {
      type: 'SetGamesAndCategories';
      games: GameRelease[];
      list: GameRecord[];
      categories: GameCategory[];
    }
  | { type: 'UpdateChildGame'; childGame: ChildGameEntry }
  | { type: 'SetCatalog'; catalog: Catalog }
  | { type: 'SetIsInGame'; isInGame: boolean };

const initialState: GamesState = {
  _games: [],
  list: [],
  listKv: {},
  categories: [],
  revision: 0,
  isInGame: false,
};

const byId = <Game extends { gameId: string }>(games: readonly Game[]) =>
  new Map(games.map((game) => [game.gameId, game]));

const hasNewUrl = (record: GameRecord, { version, downloadTask }: GameRecord) =>
  record.version === version && record.downloadTask.tarballUrl !== downloadTask.tarballUrl;

function mergeRecords(currentRecords: GameRecord[], incomingRecords: GameRecord[]): GameRecord[] {
  const recordsById = byId(currentRecords);
  for (const record of incomingRecords) {
    const previousRecord = recordsById.get(record.gameId);
    if (!previousRecord) recordsById.set(record.gameId, record);
    else if (
      isNewerVersion(record.version, previousRecord.version) ||
      !canBeOnDevice(previousRecord) ||
      hasNewUrl(record, previousRecord) ||
      record.isActive !== previousRecord.isActive ||
      record.language !== previousRecord.language
    )
      recordsById.set(record.gameId, { ...record, revision: previousRecord.revision + 1 });
  }
  return [...recordsById.values()];
}

const updateState = (state: GamesState, changes: Partial<GamesState>): GamesState => ({
  ...state,
  ...changes,
  ...(changes.list && { listKv: Object.fromEntries(byId(changes.list)) }),
  revision: state.revision + 1,
});

/** Keeps a game's current release if the incoming one can't be played. Drops releases that can't be shown. */
function usableReleases(
  currentReleases: GameRelease[],
  incomingReleases: GameRelease[],
): GameRelease[] {
  const currentById = byId(currentReleases);
  return incomingReleases
    .map((release) =>
      isShowable(release) && canBeOnDevice(release)
        ? release
        : (currentById.get(release.gameId) ?? release),
    )
    .filter(isShowable);
}

const merge = (
  state: GamesState,
  { list, games, ignorePrev }: { list: GameRecord[]; games: GameRelease[]; ignorePrev?: boolean },
): Partial<GamesState> => ({
  list: mergeRecords(ignorePrev ? [] : state.list, list),
  _games: [...byId([...state._games, ...usableReleases(state._games, games)]).values()],
});

const updateRecord = (record: GameRecord, entry: ChildGameEntry): GameRecord => ({
  ...record,
  ...(entry.settings.length > 0 && { currentSettings: readSettings(entry) }),
  isActive: entry.active,
  revision: record.revision + 1,
});

export const games = createReducer<GamesState, GamesAction>(initialState, {
  GamesSuccess: (state, { games }) =>
    updateState(state, { _games: usableReleases(state._games, games) }),
  CategoriesSuccess: (state, { categories }) => updateState(state, { categories }),
  GamesSetList: (state, action) => updateState(state, merge(state, action)),
  SetGamesAndCategories: (state, action) =>
    updateState(state, { ...merge(state, action), categories: action.categories }),
  UpdateChildGame: (state, { childGame }) =>
    updateState(state, {
      list: state.list.map((record) =>
        record.gameId === childGame.id ? updateRecord(record, childGame) : record,
      ),
    }),
  SetCatalog: assignFields,
  SetIsInGame: assignFields,
});
