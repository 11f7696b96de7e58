import type {
  AACUser,
  AACUserOptions,
  Board,
  Card,
  Page,
  PageLink,
  UserFavoritePhrase,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarItem, GrammarList } from './grammar/list.ts';

/** One element of the sentence that is being built. */
export type InputItem =
  | {
      type: 'card';
      card: Card;
      /** The card's text before the next word changed it. Deleting that word restores it. */
      alone?: string;
    }
  | { type: 'grammar'; card: Partial<GrammarItem> & { text: string } }
  | { type: 'keyboard'; card: { text: string } };

export interface TitleCard {
  text?: string;
  image?: string;
}

export type ToolPage = 'keyboard' | 'recentPhrases';

export interface HistoryEntry {
  id?: string;
  image?: string;
  /** The tool that was opened from this page; `undefined` if another page was opened. */
  type?: ToolPage;
}

export type DashboardPopUp = 'none' | 'morePopUp';

export interface LocaleOption {
  title: string;
  value: string;
}

/** `pageData` is missing if the linked page doesn't exist. */
export type PressAction =
  | { type: 'AACSetPage'; pageData?: Page; titleImage: string }
  /** If the added word changes the sentence's last word, `previous` is that word's new form. */
  | { type: 'AACInputPush'; card: InputItem; previous?: InputItem };

export interface LongPressAction {
  type: 'AACLongPress';
  grammarList: GrammarList;
  grammarPage: string;
  titleCard: TitleCard;
}

/** The boards and the grammar of one language. Call `prepare` once before use. */
export interface LanguageEngine {
  readonly boards: Record<string, Board>;
  /** Id of the 4 x 3 board, or "". */
  readonly defaultBoard: string;
  readonly pages: Page[];
  readonly ttsOptions: LocaleOption[];
  /** The locale for users who have not chosen one of `ttsOptions`. */
  readonly defaultOption: LocaleOption;
  /** Pronouns that a verb agrees with, spelt as on the cards. */
  readonly pronouns: readonly string[];
  /** Whether the subject must be inserted before a verb form that was chosen in the popup. */
  needsSubject(input: readonly InputItem[], verb: string, form: string): boolean;

  prepare(): Promise<void>;
  getCards(): Promise<Record<string, Card>>;
  getPage(id: string): Page | undefined;
  /** Speaks the word or the link's title, and returns the action to dispatch. */
  pressItem(card?: Card, input?: InputItem[], link?: PageLink): PressAction;
  longPressCard(card: Card, input: InputItem[]): LongPressAction | undefined;
  /** Speaks the whole sentence. */
  speakQuery(items: InputItem[]): void;
  /** Uses the rules of this language, whatever the phone's language: in Turkish, I becomes ı. */
  lowerCase(text: string): string;
  /** Maps inflected words to the ids of their cards. */
  createIndex(cards: Record<string, Card>): ReadonlyMap<string, string>;
}

export type AacAction =
  | PressAction
  | LongPressAction
  | { type: 'AACSetEngine'; engine: LanguageEngine }
  | { type: 'AACSetCards'; cards: Record<string, Card> }
  | { type: 'AACUpdateUser'; user: AACUser; options: AACUserOptions }
  | { type: 'AACSetLocalOptions'; options: AACUserOptions }
  | { type: 'AACAddLocalFavoritePhrase'; phrase: UserFavoritePhrase }
  | { type: 'AACRemoveLocalFavoritePhrase'; id: string }
  | { type: 'AACHistoryGoBack' }
  | { type: 'AACChangeGrammarPage'; newPage: string }
  | { type: 'AACInputUndo' }
  | { type: 'AACInputClear' }
  | { type: 'AACInputPushPhrase'; phrase: InputItem[] }
  | { type: 'AACPhrasePush'; phrase: UserFavoritePhrase }
  | { type: 'AACPhraseDelete'; id: string }
  | { type: 'AACChangeVoice'; voice: string }
  | { type: 'AACSetTitleCard'; titleCard: TitleCard }
  | { type: 'AACGoToHomePage' }
  | { type: 'AACBootstrapSettings'; options: AACUserOptions; user: AACUser; displayType: string }
  | { type: 'AACUpdateDashboardPopUp'; dashboardPopUp: DashboardPopUp }
  | { type: 'AACPushHistory'; pageType: ToolPage };
