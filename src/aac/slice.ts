import { reducerOf } from '#app/store/reducer.ts';
import type {
  AACUser,
  AACUserOptions,
  Board,
  Card,
  Page,
  UserFavoritePhrase,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { DefaultOptions } from './options.ts';

export interface HistoryEntry {
  id?: string;
  image?: string;
  type?: 'keyboard' | 'recentPhrases';
}

/** One element of the sentence that is being built. */
export type InputItem =
  | { type: 'card'; card: Card }
  | { type: 'grammar'; card: { text: string; image?: string } }
  | { type: 'keyboard'; card: { text: string } };

export interface AacState {
  user: Partial<AACUser>;
  options: AACUserOptions;
  board?: Board;
  cards: Record<string, Card>;
  pageData?: Page;
  titleCard: { text?: string; image?: string };
  gridHistory: HistoryEntry[];
  inputHistory: InputItem[];
  phraseHistory: UserFavoritePhrase[];
  favorites: UserFavoritePhrase[];
  displayType: string;
  dashboardPopUp: string;
  voice?: string;
}

const initialState: AacState = {
  user: {},
  options: DefaultOptions,
  cards: {},
  titleCard: {},
  gridHistory: [],
  inputHistory: [],
  phraseHistory: [],
  favorites: [],
  displayType: 'ImageLabel',
  dashboardPopUp: 'none',
};

export const aac = reducerOf<AacState, never>(initialState, {});
