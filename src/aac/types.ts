import type {
  AACUser,
  AACUserOptions,
  Card,
  UserFavoritePhrase,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
// biome-ignore lint/suspicious/noImportCycles: an engine's items and their actions name each other
import type { LanguageEngine, LongPressAction, PressAction } from './engines/types.ts';
import type { GrammarItem } from './grammar/list.ts';

/** One element of the sentence that is being built. */
export type InputItem =
  | {
      type: 'card';
      card: Card;
      /** Its text as long as the next word, which has changed it, isn't there. */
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
  /** Not there for a page of the board. */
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
