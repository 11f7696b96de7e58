import type {
  AACUser,
  AACUserOptions,
  Card,
  UserFavoritePhrase,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
// biome-ignore lint/suspicious/noImportCycles: the two files import only types from each other
import type { LanguageEngine, LongPressAction, PressAction } from './engines/types.ts';
import type { GrammarItem } from './grammar/list.ts';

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
