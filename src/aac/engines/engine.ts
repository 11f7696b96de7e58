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
import type {
  InputItem,
  LanguageEngine,
  LocaleOption,
  LongPressAction,
  PressAction,
} from '../types.ts';

export interface Subject {
  text: string;
  /** The pronoun whose verb forms the subject takes, if it isn't `text` itself. */
  person?: string;
  image: string;
}

export abstract class BoardEngine implements LanguageEngine {
  boards: Record<string, Board> = Object.create(null);
  defaultBoard = '';
  /** Pages are decoded when they are first read: a child opens only a few of more than a hundred. */
  private readonly encodedPages = new Map<string, Uint8Array>();
  private readonly decodedPages = new Map<string, Page>();

  abstract readonly ttsOptions: LocaleOption[];
  abstract readonly defaultOption: LocaleOption;
  /** The first one is the default subject. */
  abstract readonly pronouns: readonly string[];
  abstract needsSubject(input: readonly InputItem[], verb: string, form: string): boolean;
  protected abstract readonly language: string;

  private readonly inflectionIndexes = new WeakMap<object, ReadonlyMap<string, string>>();

  /** Returns the form in which a pressed verb enters the sentence. */
  protected abstract conjugate(verb: string, subject: string, input: InputItem[]): string;
  /** Returns the forms for the popup, or `undefined` if words of this type have none. */
  protected abstract formsOf(card: Card, subject: Subject): GrammarList | undefined;
  /**
   * Finds a subject that isn't a single pronoun: "my brother". `isForPopup` is true if the child
   * will choose from all forms of the verb, and false if one is spoken at once.
   */
  protected abstract namedSubject(
    input: InputItem[],
    verb: string,
    isForPopup: boolean,
  ): Subject | undefined;
  protected abstract buildIndex(cards: Record<string, Card>): ReadonlyMap<string, string>;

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
      if (!this.encodedPages.has(id)) this.encodedPages.set(id, page);
    }
  }

  async getCards(): Promise<Record<string, Card>> {
    const file = await readAsset('aac/languages/cards', CardList);
    const cards: Record<string, Card> = Object.create(null);
    for (const card of file?.cards ?? []) cards[card.id] = this.localize(card);
    return cards;
  }

  getPage(id: string): Page | undefined {
    const bytes = this.encodedPages.get(id);
    if (!bytes) return undefined;
    const page = this.decodedPages.get(id) ?? Page.decode(bytes);
    this.decodedPages.set(id, page);
    return page;
  }

  get pages(): Page[] {
    return [...this.encodedPages.keys()].flatMap((id) => this.getPage(id) ?? []);
  }

  pressItem(touchedCard?: Card, input: InputItem[] = [], link?: PageLink): PressAction {
    if (link) {
      speakTitle(link.title);
      return {
        type: 'AACSetPage',
        pageData: this.getPage(link.link),
        titleImage: link.image?.svg ?? '',
      };
    }
    const pressed = touchedCard ?? Card.create();
    const text = this.textInSentence(pressed, input);
    const card: InputItem = { type: 'card', card: { ...pressed, text } };
    const previousItem = input.at(-1);
    const rewrittenText =
      previousItem?.type === 'card' && this.rewritePrevious(card.card, previousItem.card, input);
    speak(rewrittenText ? `${rewrittenText} ${text}` : pressed.tts || text);
    if (!rewrittenText) return { type: 'AACInputPush', card };
    const alone = previousItem.card.text;
    const previous: InputItem = {
      type: 'card',
      card: { ...previousItem.card, text: rewrittenText },
      alone,
    };
    return { type: 'AACInputPush', card, previous };
  }

  longPressCard(card: Card, input: InputItem[]): LongPressAction | undefined {
    const grammarList = this.formsOf(card, this.subjectOf(input, card.text, true));
    if (!grammarList) return undefined;
    const titleCard = { text: card.text, image: card.image?.svg ?? '' };
    return { type: 'AACLongPress', grammarList, grammarPage: 'main', titleCard };
  }

  speakQuery(items: InputItem[]): void {
    const text = items.map(spokenText).join(' ');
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
    let index = this.inflectionIndexes.get(cards);
    if (!index) {
      index = this.buildIndex(cards);
      this.inflectionIndexes.set(cards, index);
    }
    return index;
  }

  protected textInSentence(card: Card, input: InputItem[]): string {
    if (card.wordType !== WordType.VERB) return card.text;
    const { text, person = text } = this.subjectOf(input, card.text);
    return this.conjugate(card.text, person, input);
  }

  /** Returns a new text for the previous word if the pressed card changes it. */
  protected rewritePrevious(_card: Card, _previous: Card, _input: InputItem[]): string | undefined {
    return undefined;
  }

  private subjectOf(input: InputItem[], verb: string, isForPopup = false): Subject {
    const named = this.namedSubject(input, verb, isForPopup);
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
    // Pronouns chosen in a popup may be in lower case
    const lowerCaseText = this.lowerCase(card.text);
    return type === 'grammar'
      ? this.pronouns.find((pronoun) => this.lowerCase(pronoun) === lowerCaseText)
      : undefined;
  }
}

export const imageOf = ({ type, card }: InputItem): string =>
  (type === 'card' ? card.image?.svg : type === 'grammar' && card.image) || '';

const spokenText = ({ type, card }: InputItem): string =>
  (type === 'card' && card.tts) || card.text || '';
