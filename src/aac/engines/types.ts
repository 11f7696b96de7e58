import type { Board, Card, Page, PageLink } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarList } from '../grammar/list.ts';
// biome-ignore lint/suspicious/noImportCycles: an engine's items and their actions name each other
import type { InputItem } from '../types.ts';

export interface LocaleOption {
  title: string;
  value: string;
}

/** What a press gives to the store. The page is missing when the link is dead. */
export type PressAction =
  | { type: 'AACSetPage'; pageData?: Page; titleImage: string }
  /** With `previous`, the word before the new one changes too. */
  | { type: 'AACInputPush'; card: InputItem; previous?: InputItem };

export interface LongPressAction {
  type: 'AACLongPress';
  grammarList: GrammarList;
  grammarPage: string;
  titleCard: { text: string; image: string };
}

/** The boards of one language and how that language behaves. Prepared once, then only read. */
export interface LanguageEngine {
  readonly boards: Record<string, Board>;
  /** Id of the 4 x 3 board, or "". */
  readonly defaultBoard: string;
  readonly pages: Page[];
  readonly ttsOptions: LocaleOption[];
  /** Of a user whose options name no locale. */
  readonly defaultOption: LocaleOption;
  /** Subjects that a verb agrees with, as the cards write them. */
  readonly pronouns: readonly string[];
  /** Whether a verb's form, chosen in the popup, needs its subject put before it. */
  needsSubject(input: readonly InputItem[], verb: string, form: string): boolean;

  prepare(): Promise<void>;
  getCards(): Promise<Record<string, Card>>;
  getPage(id: string): Page | undefined;
  /** Speaks, and gives what the caller is to dispatch. */
  pressItem(card?: Card, input?: InputItem[], link?: PageLink): PressAction;
  longPressCard(card: Card, input: InputItem[]): LongPressAction | undefined;
  /** Speaks the whole sentence. */
  speakQuery(items: InputItem[]): void;
  /** As the language lowers its letters, whatever the phone is set to: I is ı in Turkish. */
  lowerCase(text: string): string;
  /** From an inflected text to the id of its card. */
  createIndex(cards: Record<string, Card>): ReadonlyMap<string, string>;
}
