import { assign, reducerOf } from '#app/store/reducer.ts';
import type { ChildGameEntry } from '#messages/generated/apipb/child.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import type { Catalog } from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { canBeOnDevice } from './packages.ts';
import { type GameRecord, isShowable } from './record.ts';
import { readSettings } from './savedData.ts';
import { isNewerVersion } from './version.ts';

export interface GamesState {
  /** Every release known that can be shown, one a game. */
  _games: GameRelease[];
  /** The games of the selected child. */
  list: GameRecord[];
  /** The same by game id. */
  listKv: Record<string, GameRecord>;
  categories: GameCategory[];
  /** Nothing until one has come. */
  catalog?: Catalog;
  /** Raised by every change of games or categories. */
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

const hasMoved = (record: GameRecord, { version, downloadTask }: GameRecord) =>
  record.version === version && record.downloadTask.tarballUrl !== downloadTask.tarballUrl;

function mergeRecords(known: GameRecord[], incoming: GameRecord[]): GameRecord[] {
  const merged = byId(known);
  for (const record of incoming) {
    const old = merged.get(record.gameId);
    if (!old) merged.set(record.gameId, record);
    else if (
      isNewerVersion(record.version, old.version) ||
      !canBeOnDevice(old) ||
      hasMoved(record, old) ||
      record.isActive !== old.isActive ||
      record.language !== old.language
    )
      merged.set(record.gameId, { ...record, revision: old.revision + 1 });
  }
  return [...merged.values()];
}

const change = (state: GamesState, changes: Partial<GamesState>): GamesState => ({
  ...state,
  ...changes,
  ...(changes.list && { listKv: Object.fromEntries(byId(changes.list)) }),
  revision: state.revision + 1,
});

/** Of what comes in, one that cannot be played leaves the game as it was known. */
function usable(known: GameRelease[], incoming: GameRelease[]): GameRelease[] {
  const held = byId(known);
  return incoming
    .map((release) =>
      isShowable(release) && canBeOnDevice(release)
        ? release
        : (held.get(release.gameId) ?? release),
    )
    .filter(isShowable);
}

const merge = (
  state: GamesState,
  { list, games, ignorePrev }: { list: GameRecord[]; games: GameRelease[]; ignorePrev?: boolean },
): Partial<GamesState> => ({
  list: mergeRecords(ignorePrev ? [] : state.list, list),
  _games: [...byId([...state._games, ...usable(state._games, games)]).values()],
});

const updateRecord = (record: GameRecord, entry: ChildGameEntry): GameRecord => ({
  ...record,
  ...(entry.settings.length > 0 && { currentSettings: readSettings(entry) }),
  isActive: entry.active,
  revision: record.revision + 1,
});

export const games = reducerOf<GamesState, GamesAction>(initialState, {
  GamesSuccess: (state, { games }) => change(state, { _games: usable(state._games, games) }),
  CategoriesSuccess: (state, { categories }) => change(state, { categories }),
  GamesSetList: (state, action) => change(state, merge(state, action)),
  SetGamesAndCategories: (state, action) =>
    change(state, { ...merge(state, action), categories: action.categories }),
  UpdateChildGame: (state, { childGame }) =>
    change(state, {
      list: state.list.map((record) =>
        record.gameId === childGame.id ? updateRecord(record, childGame) : record,
      ),
    }),
  SetCatalog: assign,
  SetIsInGame: assign,
});
