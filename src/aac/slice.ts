import { assignFields, createReducer } from '#app/store/reducer.ts';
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
import type { GrammarList } from './grammar/list.ts';
import { DefaultOptions } from './options.ts';
import { outdatedPhrases } from './phraseGroups.ts';
import type {
  AacAction,
  DashboardPopUp,
  HistoryEntry,
  InputItem,
  LanguageEngine,
  TitleCard,
} from './types.ts';

export interface AacState {
  user: Partial<AACUser>;
  options: AACUserOptions;
  engine?: LanguageEngine;
  board?: Board;
  cards: Record<string, Card>;
  pageData?: Page;
  /** Title of the current page, or of the word whose grammar popup is open. */
  titleCard: TitleCard;
  gridHistory: HistoryEntry[];
  inputHistory: InputItem[];
  /** Recent phrases, stored on the phone. */
  phraseHistory: UserFavoritePhrase[];
  favorites: UserFavoritePhrase[];
  /** What cards show: "ImageLabel", "Image" or "Label". */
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

const recentKey = (userId = '', suffix = '') => `AACRecent:${userId}:${suffix}`;

function deleteOutdated(userId: string, phrases: UserFavoritePhrase[]): UserFavoritePhrase[] {
  const outdatedSet = new Set(outdatedPhrases(phrases, Date.now()));
  if (!outdatedSet.size) return phrases;
  removeBlobs([...outdatedSet].map(({ id }) => recentKey(userId, `0:${id}`)));
  return phrases.filter((phrase) => !outdatedSet.has(phrase));
}

function loadRecentPhrases(userId: string): UserFavoritePhrase[] {
  const firstKey = recentKey(userId, '0:');
  const phrases = scanBlobsDecoded(UserFavoritePhrase, firstKey, recentKey(userId, '1:')).flatMap(
    ({ value }) => (value?.id ? [value] : []),
  );
  return deleteOutdated(userId, phrases);
}

const boardOf = (engine: LanguageEngine | undefined, options: AACUserOptions) =>
  engine?.boards[options.board || engine.defaultBoard];

function firstPageState(engine: LanguageEngine | undefined, options: AACUserOptions) {
  const board = boardOf(engine, options);
  const pageData = board && engine?.getPage(board.firstPage);
  return {
    pageData,
    titleCard: { text: pageData?.uniqueName },
    gridHistory: [],
    dashboardPopUp: 'none' as const,
  };
}

const currentEntry = ({ pageData, titleCard }: AacState): HistoryEntry => ({
  id: pageData?.id,
  image: titleCard.image,
});

const displayTypeOf = (options: AACUserOptions, state: AacState) =>
  options.other.displayType || state.displayType;

/** Limits the sentence, because each press on a card processes all of it. */
const MAX_SENTENCE_WORDS = 1000;

/**
 * If the sentence gets too long, keeps only its last `MAX_SENTENCE_WORDS / 2` words. Dropping words one by
 * one would make the input bar render all its words again with each new one.
 */
function appendWords(sentence: InputItem[], words: InputItem[]): InputItem[] {
  const newSentence = [...sentence, ...words];
  return newSentence.length > MAX_SENTENCE_WORDS
    ? newSentence.slice(-MAX_SENTENCE_WORDS / 2)
    : newSentence;
}

const removeById = <T extends { id: string }>(list: T[], id: string) =>
  list.filter((item) => item.id !== id);

export const aac = createReducer<AacState, AacAction>(initialState, {
  AACSetEngine: assignFields,
  AACSetCards: assignFields,
  AACLongPress: assignFields,
  AACSetTitleCard: assignFields,
  AACUpdateDashboardPopUp: assignFields,
  AACSetPage(state, { pageData, titleImage }) {
    // The link's page may be missing in this language
    if (!pageData) return state;
    const text = pageData.uniqueName;
    if (!state.pageData) return { ...state, pageData, titleCard: { text, image: titleImage } };
    const isSameGroup = state.pageData.annotations.group === pageData.annotations.group;
    return {
      ...state,
      pageData,
      titleCard: { text, image: isSameGroup ? state.titleCard.image : titleImage },
      gridHistory: [...state.gridHistory, currentEntry(state)],
    };
  },
  AACHistoryGoBack(state) {
    const lastEntry = state.gridHistory.at(-1);
    if (!lastEntry) return state;
    const pageData = state.engine?.getPage(lastEntry.id ?? '');
    return {
      ...state,
      pageData,
      titleCard: { text: pageData?.uniqueName, image: lastEntry.image },
      gridHistory: state.gridHistory.slice(0, -1),
    };
  },
  AACPushHistory(state, { pageType }) {
    // The tool is already open, for example after a double press on its button
    if (state.gridHistory.at(-1)?.type === pageType) return state;
    return {
      ...state,
      gridHistory: [...state.gridHistory, { ...currentEntry(state), type: pageType }],
    };
  },
  AACGoToHomePage: (state) => ({ ...state, ...firstPageState(state.engine, state.options) }),

  AACBootstrapSettings(state, { options, user, displayType }) {
    tts.setDefaultLanguage(options.locale || 'en-US');
    return {
      ...state,
      ...firstPageState(state.engine, options),
      board: boardOf(state.engine, options),
      user,
      options,
      displayType,
      phraseHistory: loadRecentPhrases(user.id),
      favorites: user.favoritePhrases,
    };
  },
  AACUpdateUser: (state, { user, options }) => ({
    ...state,
    user,
    options,
    // Keep the current page: a new board opens when the child returns to the home page
    board: boardOf(state.engine, options),
    favorites: user.favoritePhrases,
    displayType: displayTypeOf(options, state),
  }),
  AACSetLocalOptions(state, { options }) {
    // Set the language only if the locale has changed: on some phones this call resets the voice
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
    favorites: removeById(state.favorites, id),
  }),

  AACChangeGrammarPage: (state, { newPage }) => ({ ...state, grammarPage: newPage }),
  AACInputPush: (state, { card, previous }) => ({
    ...state,
    inputHistory: previous
      ? appendWords(state.inputHistory.slice(0, -1), [previous, card])
      : appendWords(state.inputHistory, [card]),
  }),
  AACInputPushPhrase: (state, { phrase }) => ({
    ...state,
    inputHistory: appendWords(state.inputHistory, phrase),
  }),
  AACInputUndo(state) {
    const inputHistory = state.inputHistory.slice(0, -1);
    const lastItem = inputHistory.at(-1);
    if (lastItem?.type === 'card' && lastItem.alone)
      inputHistory.splice(-1, 1, {
        type: 'card',
        card: { ...lastItem.card, text: lastItem.alone },
      });
    return { ...state, inputHistory };
  },
  AACInputClear: (state) => ({ ...state, inputHistory: [] }),

  AACPhrasePush(state, { phrase }) {
    setBlob(recentKey(state.user.id, `0:${phrase.id}`), phrase, UserFavoritePhrase);
    const { phraseHistory } = state;
    const isListed = phraseHistory.some(({ id }) => id === phrase.id);
    const phrases = isListed
      ? phraseHistory.map((other) => (other.id === phrase.id ? phrase : other))
      : [...phraseHistory, phrase];
    // Delete outdated phrases here too, not only at the start: the board may stay open for weeks
    return { ...state, phraseHistory: deleteOutdated(state.user.id ?? '', phrases) };
  },
  AACPhraseDelete(state, { id }) {
    removeBlob(recentKey(state.user.id, `0:${id}`));
    return { ...state, phraseHistory: removeById(state.phraseHistory, id) };
  },
});
