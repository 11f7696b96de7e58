import type { Board, Card, Page, PageLink } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarList } from '../grammar/list.ts';
// biome-ignore lint/suspicious/noImportCycles: the types of input items and actions use each other
import type { InputItem } from '../types.ts';

export interface LocaleOption {
  title: string;
  value: string;
}

/** `pageData` is missing if the linked page doesn't exist. */
export type PressAction =
  | { type: 'AACSetPage'; pageData?: Page; titleImage: string }
  /** `previous` replaces the word before the new one. */
  | { type: 'AACInputPush'; card: InputItem; previous?: InputItem };

export interface LongPressAction {
  type: 'AACLongPress';
  grammarList: GrammarList;
  grammarPage: string;
  titleCard: { text: string; image: string };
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
