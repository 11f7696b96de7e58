import { assign, reducerOf } from '#app/store/reducer.ts';
import {
  type AACUser,
  type AACUserOptions,
  type Board,
  type Card,
  type Page,
  UserFavoritePhrase,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { tts } from '#sdk/native/tts.ts';
import { removeBlob, removeBlobs, scanBlobsDecoded, setBlob } from '#sdk/storage/index.ts';
import type { LanguageEngine } from './engines/types.ts';
import type { GrammarList } from './grammar/list.ts';
import { DefaultOptions } from './options.ts';
import { outdatedPhrases } from './phraseGroups.ts';
import type { AacAction, DashboardPopUp, HistoryEntry, InputItem, TitleCard } from './types.ts';

export type { InputItem } from './types.ts';

export interface AacState {
  user: Partial<AACUser>;
  options: AACUserOptions;
  engine?: LanguageEngine;
  board?: Board;
  cards: Record<string, Card>;
  pageData?: Page;
  /** Of the page on screen, or of the word whose forms are shown. */
  titleCard: TitleCard;
  gridHistory: HistoryEntry[];
  inputHistory: InputItem[];
  /** The recent phrases. */
  phraseHistory: UserFavoritePhrase[];
  favorites: UserFavoritePhrase[];
  displayType: string;
  dashboardPopUp: DashboardPopUp;
  voice?: string;
  grammarList?: GrammarList;
  grammarPage?: string;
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

const recentKey = (userId = '', rest = '') => `AACRecent:${userId}:${rest}`;

function withoutOutdated(userId: string, phrases: UserFavoritePhrase[]): UserFavoritePhrase[] {
  const outdated = new Set(outdatedPhrases(phrases, Date.now()));
  if (!outdated.size) return phrases;
  removeBlobs([...outdated].map(({ id }) => recentKey(userId, `0:${id}`)));
  return phrases.filter((phrase) => !outdated.has(phrase));
}

function recentPhrases(userId: string): UserFavoritePhrase[] {
  const from = recentKey(userId, '0:');
  const phrases = scanBlobsDecoded(UserFavoritePhrase, from, recentKey(userId, '1:')).flatMap(
    ({ value }) => (value?.id ? [value] : []),
  );
  return withoutOutdated(userId, phrases);
}

const boardOf = (engine: LanguageEngine | undefined, options: AACUserOptions) =>
  engine?.boards[options.board || engine.defaultBoard];

function firstPage(engine: LanguageEngine | undefined, options: AACUserOptions) {
  const board = boardOf(engine, options);
  const pageData = board && engine?.getPage(board.firstPage);
  return {
    pageData,
    titleCard: { text: pageData?.uniqueName },
    gridHistory: [],
    dashboardPopUp: 'none' as const,
  };
}

const entryOf = ({ pageData, titleCard }: AacState): HistoryEntry => ({
  id: pageData?.id,
  image: titleCard.image,
});

const displayTypeOf = (options: AACUserOptions, state: AacState) =>
  options.other.displayType || state.displayType;

/** Each touch goes through all of the sentence, and a press says all of it. */
const LONGEST_SENTENCE = 1000;

/**
 * A child may never clear it. Its start goes in one piece: as often as some of it goes, the bar draws
 * all that it shows anew.
 */
function longer(sentence: InputItem[], added: InputItem[]): InputItem[] {
  const whole = [...sentence, ...added];
  return whole.length > LONGEST_SENTENCE ? whole.slice(-LONGEST_SENTENCE / 2) : whole;
}

const without = <T extends { id: string }>(list: T[], id: string) =>
  list.filter((one) => one.id !== id);

export const aac = reducerOf<AacState, AacAction>(initialState, {
  AACSetEngine: assign,
  AACSetCards: assign,
  AACLongPress: assign,
  AACSetTitleCard: assign,
  AACUpdateDashboardPopUp: assign,
  AACSetPage(state, { pageData, titleImage }) {
    // A link may lead to a page that this language lacks.
    if (!pageData) return state;
    const text = pageData.uniqueName;
    if (!state.pageData) return { ...state, pageData, titleCard: { text, image: titleImage } };
    const isSameGroup = state.pageData.annotations.group === pageData.annotations.group;
    return {
      ...state,
      pageData,
      titleCard: { text, image: isSameGroup ? state.titleCard.image : titleImage },
      gridHistory: [...state.gridHistory, entryOf(state)],
    };
  },
  AACHistoryGoBack(state) {
    const last = state.gridHistory.at(-1);
    if (!last) return state;
    const pageData = state.engine?.getPage(last.id ?? '');
    return {
      ...state,
      pageData,
      titleCard: { text: pageData?.uniqueName, image: last.image },
      gridHistory: state.gridHistory.slice(0, -1),
    };
  },
  AACPushHistory(state, { pageType }) {
    // Two touches open it once
    if (state.gridHistory.at(-1)?.type === pageType) return state;
    return {
      ...state,
      gridHistory: [...state.gridHistory, { ...entryOf(state), type: pageType }],
    };
  },
  AACGoToHomePage: (state) => ({ ...state, ...firstPage(state.engine, state.options) }),

  AACBootstrapSettings(state, { options, user, displayType }) {
    tts.setDefaultLanguage(options.locale || 'en-US');
    return {
      ...state,
      ...firstPage(state.engine, options),
      board: boardOf(state.engine, options),
      user,
      options,
      displayType,
      phraseHistory: recentPhrases(user.id),
      favorites: user.favoritePhrases,
    };
  },
  AACUpdateUser: (state, { user, options }) => ({
    ...state,
    user,
    options,
    // The page on screen stays until the child goes home
    board: boardOf(state.engine, options),
    favorites: user.favoritePhrases,
    displayType: displayTypeOf(options, state),
  }),
  AACSetLocalOptions(state, { options }) {
    // It may bring a voice of its own, which another border must not.
    if (options.locale !== state.options.locale) tts.setDefaultLanguage(options.locale);
    return {
      ...state,
      options,
      board: boardOf(state.engine, options),
      displayType: displayTypeOf(options, state),
    };
  },
  AACChangeVoice(state, { voice }) {
    tts.setDefaultVoice(voice);
    return { ...state, voice };
  },
  AACAddLocalFavoritePhrase: (state, { phrase }) => ({
    ...state,
    favorites: [...state.favorites, phrase],
  }),
  AACRemoveLocalFavoritePhrase: (state, { id }) => ({
    ...state,
    favorites: without(state.favorites, id),
  }),

  AACChangeGrammarPage: (state, { newPage }) => ({ ...state, grammarPage: newPage }),
  AACInputPush: (state, { card, previous }) => ({
    ...state,
    inputHistory: previous
      ? longer(state.inputHistory.slice(0, -1), [previous, card])
      : longer(state.inputHistory, [card]),
  }),
  AACInputPushPhrase: (state, { phrase }) => ({
    ...state,
    inputHistory: longer(state.inputHistory, phrase),
  }),
  AACInputUndo(state) {
    const inputHistory = state.inputHistory.slice(0, -1);
    const last = inputHistory.at(-1);
    if (last?.type === 'card' && last.alone)
      inputHistory.splice(-1, 1, { type: 'card', card: { ...last.card, text: last.alone } });
    return { ...state, inputHistory };
  },
  AACInputClear: (state) => ({ ...state, inputHistory: [] }),

  AACPhrasePush(state, { phrase }) {
    setBlob(recentKey(state.user.id, `0:${phrase.id}`), phrase, UserFavoritePhrase);
    const { phraseHistory } = state;
    const isKnown = phraseHistory.some(({ id }) => id === phrase.id);
    const phrases = isKnown
      ? phraseHistory.map((known) => (known.id === phrase.id ? phrase : known))
      : [...phraseHistory, phrase];
    // The board may stay open for weeks
    return { ...state, phraseHistory: withoutOutdated(state.user.id ?? '', phrases) };
  },
  AACPhraseDelete(state, { id }) {
    removeBlob(recentKey(state.user.id, `0:${id}`));
    return { ...state, phraseHistory: without(state.phraseHistory, id) };
  },
});
