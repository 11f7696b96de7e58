import {
  type Board,
  BoardList,
  Card,
  CardList,
  Page,
  PageId,
  type PageLink,
  UnreadPageList,
  WordType,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { readAsset } from '#sdk/assets.ts';
import type { GrammarList } from '../grammar/list.ts';
import { speak, speakTitle } from '../speak.ts';
import type { InputItem } from '../types.ts';
import type { LanguageEngine, LocaleOption, LongPressAction, PressAction } from './types.ts';

export interface Subject {
  text: string;
  /** The pronoun that a verb agrees with, where the subject itself is none. */
  person?: string;
  /** The symbol of its card. */
  image: string;
}

/** What the boards of all languages have in common. */
export abstract class BoardEngine implements LanguageEngine {
  boards: Record<string, Board> = Object.create(null);
  defaultBoard = '';
  /** A board has hundreds of them, and a child opens a few. */
  private readonly unread = new Map<string, Uint8Array>();
  private readonly opened = new Map<string, Page>();

  abstract readonly ttsOptions: LocaleOption[];
  abstract readonly defaultOption: LocaleOption;
  /** The first one is meant when the sentence names none. */
  abstract readonly pronouns: readonly string[];
  abstract needsSubject(input: readonly InputItem[], verb: string, form: string): boolean;
  protected abstract readonly language: string;

  private readonly indexes = new WeakMap<object, ReadonlyMap<string, string>>();

  /** A verb as it enters the sentence. */
  protected abstract conjugate(verb: string, subject: string, input: InputItem[]): string;
  /** The forms of a word, when its kind has any. */
  protected abstract formsOf(card: Card, subject: Subject): GrammarList | undefined;
  /**
   * Whoever the verb is about when that is no pronoun: "my brother". A popup offers the verb's
   * forms to choose from; else one is said at once.
   */
  protected abstract namedSubject(
    input: InputItem[],
    verb: string,
    isOffered: boolean,
  ): Subject | undefined;
  protected abstract buildIndex(cards: Record<string, Card>): ReadonlyMap<string, string>;

  /** The card in the board's language. */
  protected localize(card: Card): Card {
    return card;
  }

  async prepare(): Promise<void> {
    const folder = `aac/languages/${this.language}`;
    const pages = await readAsset(`${folder}/pages`, UnreadPageList);
    const boards = await readAsset(`${folder}/boards`, BoardList);
    for (const board of boards?.boards ?? []) {
      if (board.language !== this.language) continue;
      this.boards[board.id] = board;
      if (board.size?.width === 4 && board.size.height === 3) this.defaultBoard = board.id;
    }
    for (const page of pages?.pages ?? []) {
      const { id } = PageId.decode(page);
      // Of two with the same id the first one counts.
      if (!this.unread.has(id)) this.unread.set(id, page);
    }
  }

  async getCards(): Promise<Record<string, Card>> {
    const file = await readAsset('aac/languages/cards', CardList);
    const cards: Record<string, Card> = Object.create(null);
    for (const card of file?.cards ?? []) cards[card.id] = this.localize(card);
    return cards;
  }

  getPage(id: string): Page | undefined {
    const bytes = this.unread.get(id);
    if (!bytes) return undefined;
    const page = this.opened.get(id) ?? Page.decode(bytes);
    this.opened.set(id, page);
    return page;
  }

  get pages(): Page[] {
    return [...this.unread.keys()].flatMap((id) => this.getPage(id) ?? []);
  }

  pressItem(touched?: Card, input: InputItem[] = [], link?: PageLink): PressAction {
    if (link) {
      speakTitle(link.title);
      return {
        type: 'AACSetPage',
        pageData: this.getPage(link.link),
        titleImage: link.image?.svg ?? '',
      };
    }
    const pressed = touched ?? Card.create();
    const text = this.textOf(pressed, input);
    const card: InputItem = { type: 'card', card: { ...pressed, text } };
    const before = input.at(-1);
    const changed = before?.type === 'card' && this.textBefore(card.card, before.card, input);
    speak(changed ? `${changed} ${text}` : pressed.tts || text);
    if (!changed) return { type: 'AACInputPush', card };
    const alone = before.card.text;
    const previous: InputItem = { type: 'card', card: { ...before.card, text: changed }, alone };
    return { type: 'AACInputPush', card, previous };
  }

  longPressCard(card: Card, input: InputItem[]): LongPressAction | undefined {
    const grammarList = this.formsOf(card, this.subjectOf(input, card.text, true));
    if (!grammarList) return undefined;
    const titleCard = { text: card.text, image: card.image?.svg ?? '' };
    return { type: 'AACLongPress', grammarList, grammarPage: 'main', titleCard };
  }

  speakQuery(items: InputItem[]): void {
    const text = items.map(wordOf).join(' ');
    logEvent('aac:speak', { text, language: this.language });
    this.speakSentence(text, items);
  }

  protected speakSentence(text: string, _items: InputItem[]): void {
    speak(text);
  }

  lowerCase(text: string): string {
    return text.toLowerCase();
  }

  createIndex(cards: Record<string, Card>): ReadonlyMap<string, string> {
    let index = this.indexes.get(cards);
    if (!index) {
      index = this.buildIndex(cards);
      this.indexes.set(cards, index);
    }
    return index;
  }

  /** A card's word as it continues the sentence. */
  protected textOf(card: Card, input: InputItem[]): string {
    if (card.wordType !== WordType.VERB) return card.text;
    const { text, person = text } = this.subjectOf(input, card.text);
    return this.conjugate(card.text, person, input);
  }

  /** What a word makes of the one before it, if it changes that. */
  protected textBefore(_card: Card, _before: Card, _input: InputItem[]): string | undefined {
    return undefined;
  }

  /** Else the last subject pronoun of the sentence. */
  private subjectOf(input: InputItem[], verb: string, isOffered = false): Subject {
    const named = this.namedSubject(input, verb, isOffered);
    if (named) return named;
    const item = input.findLast((item) => this.pronounOf(item));
    return item
      ? { text: this.pronounOf(item) ?? '', image: imageOf(item) }
      : { text: this.pronouns[0], image: 'i' };
  }

  private pronounOf({ type, card }: InputItem): string | undefined {
    if (type === 'card')
      return card.wordType === WordType.PRONOUN && this.pronouns.includes(card.text)
        ? card.text
        : undefined;
    // A long press offers them in small letters.
    const small = this.lowerCase(card.text);
    return type === 'grammar'
      ? this.pronouns.find((pronoun) => this.lowerCase(pronoun) === small)
      : undefined;
  }
}

export const imageOf = ({ type, card }: InputItem): string =>
  (type === 'card' ? card.image?.svg : type === 'grammar' && card.image) || '';

const wordOf = ({ type, card }: InputItem): string =>
  (type === 'card' && card.tts) || card.text || '';
