import { store } from '#app/store/index.ts';
import {
  type Card,
  type UserFavoritePhrase,
  UserFavoritePhraseItem,
  WordType,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { now } from '#messages/time.ts';
import { md5 } from '#sdk/md5.ts';
import type { LanguageEngine } from './engines/types.ts';
import type { GrammarItem } from './grammar/list.ts';
import type { AacState } from './slice.ts';
import type { InputItem } from './types.ts';

/** An item as it is kept, and what it adds to the phrase's name. */
function keep(item: InputItem): { item: UserFavoritePhraseItem; key: string } {
  if (item.type === 'card') {
    const { id, tts, text } = item.card;
    const extra = { tts: tts || text, ...(item.alone && { alone: item.alone }) };
    return { item: UserFavoritePhraseItem.create({ cardId: id, extra }), key: id };
  }
  const { text } = item.card;
  const extra: Record<string, string> = { tts: text, from: item.type };
  if (item.type === 'grammar') {
    extra.image = item.card.image ?? '';
    extra.raw = JSON.stringify(item.card);
  }
  return { item: UserFavoritePhraseItem.create({ text, extra }), key: text };
}

/** Pronouns have a capital on their cards. Inside a sentence only "I" keeps it. */
export function wordInSentence(text: string, place: number): string {
  const { engine } = store.getState().aac;
  if (place === 0 || text === 'I' || !engine?.pronouns.includes(text)) return text;
  return engine.lowerCase(text);
}

export const sentenceText = (items: readonly InputItem[]): string =>
  items.map(({ card }, place) => wordInSentence(card.text, place)).join(' ');

/** The same sentence always has the same id. */
export function makePhraseObject(items: readonly InputItem[]): UserFavoritePhrase {
  const kept = items.map(keep);
  return {
    id: md5(kept.map(({ key }) => `${key}|`).join('')),
    addedAt: now(),
    items: kept.map(({ item }) => item),
  };
}

function parse(raw: string): object | undefined {
  try {
    const parsed = JSON.parse(raw);
    return typeof parsed === 'object' && parsed ? parsed : undefined;
  } catch {
    return undefined;
  }
}

const typed = (text: string): InputItem => ({ type: 'keyboard', card: { text } });

/** The card as it was said: a verb keeps the form that it had in the sentence. */
export const cardOfItem = (card: Card, { extra }: UserFavoritePhraseItem): Card =>
  card.tts || !extra.tts ? card : { ...card, text: extra.tts };

/** Cards that this language lacks become the word that was said. */
export function convertFromPhrase({ items }: UserFavoritePhrase): InputItem[] {
  const { cards } = store.getState().aac;
  return items.flatMap((item): InputItem[] => {
    const { cardId, text = '', extra } = item;
    if (cardId) {
      if (Object.hasOwn(cards, cardId)) {
        return [{ type: 'card', card: cardOfItem(cards[cardId], item), alone: extra.alone }];
      }
      return extra.tts ? [typed(extra.tts)] : [];
    }
    const form = extra.from === 'grammar' && extra.raw ? parse(extra.raw) : undefined;
    return [form ? { type: 'grammar', card: { ...form, text } } : typed(text)];
  });
}

type Cards = Readonly<Record<string, Card>>;

const priorityOf = ({ wordType }: Card) =>
  wordType === WordType.NONE ? 0 : wordType === WordType.MISCELLANEOUS ? 1 : 2;

const cardsByText = new WeakMap<object, Map<string, Card>>();

/** The cards by their texts in small letters; read once, since a map of cards is never changed. */
function namedCards(cards: Cards, lowerCase: LanguageEngine['lowerCase']) {
  const known = cardsByText.get(cards);
  if (known) return known;
  const named = new Map<string, Card>();
  for (const card of Object.values(cards)) {
    const text = lowerCase(card.text);
    const other = named.get(text);
    if (!other || priorityOf(card) > priorityOf(other)) named.set(text, card);
  }
  cardsByText.set(cards, named);
  return named;
}

/** A typed word as the form or the card that it names, else as it was typed. */
export function textToCard(
  cards: Cards,
  word: string,
  index?: ReadonlyMap<string, string>,
  lowerCase: LanguageEngine['lowerCase'] = (text) => text.toLowerCase(),
): InputItem | undefined {
  if (!word) return undefined;
  const key = lowerCase(word);
  const formOf = index?.get(key);
  if (formOf !== undefined) {
    const image = cards[formOf]?.image?.svg ?? '';
    return { type: 'grammar', card: { text: key, image, type: 'card' } };
  }
  const found = namedCards(cards, lowerCase).get(key);
  return found ? { type: 'card', card: { ...found, tts: '' } } : typed(word);
}

/** Marks that nobody sees. Those that join emoji stay. */
const UNSEEN = /[\u00AD\u200B\u200E\u200F\u202A-\u202E\u2060-\u206F\uFEFF]/g;

const OF_NUMBERS = [
  /(?<=\d)[\p{P}\p{S}]+(?=\d)/u, // 10:30, 3.50, 1/2
  /(?<=\d )[-+*/=<>](?= \d)/u, // 5 + 3 = 8
  /(?<![\p{L}\d])[-+#%$]+\.?(?=\d)|(?<![\p{L}\d.])\.(?=\d)/u, // -5, %50, .5
  /[%$](?= ?\d)|(?<=\d ?)[%‰$]|(?<=\d)\+/u, // US$5, 50 %, 5+
];
const OTHERS = [
  /(?<![\p{L}\d\p{Sc}%])'|'(?![\p{L}\d])/u, // Not within a word: don't, 5'te, 100$'lık
  /[!-&(-/:-@[-`{-~¡¿«»\u2010-\u205F\u2E00-\u2E7F]\uFE0F?\u20E3?/u,
];
const anyOf = (marks: readonly RegExp[]) => marks.map(({ source }) => source).join('|');
const MARKS = new RegExp(`(${anyOf(OF_NUMBERS)})|${anyOf(OTHERS)}`, 'gu');

/** A typed text without its marks, but for those that belong to a number. Words stay apart: "ok,let's go". */
export const wordsOf = (typed: string): string =>
  typed
    .replace(UNSEEN, '')
    .replace(/[‘’ʼ′´`]/g, "'")
    .replace(/\s/g, ' ')
    .replace(MARKS, (_, ofNumber?: string) => ofNumber ?? ' ');

export function textToCardArray(
  cards: Cards,
  text: string,
  engine: LanguageEngine,
): InputItem[] | undefined {
  if (!text) return undefined;
  const index = engine.createIndex(cards);
  const lowerCase = (word: string) => engine.lowerCase(word);
  return text.split(' ').flatMap((word) => textToCard(cards, word, index, lowerCase) ?? []);
}

/** What a form chosen in a card's popup puts into the sentence; a verb's may bring its subject. */
export function formItems(
  {
    engine,
    cards,
    inputHistory,
  }: Pick<AacState, 'cards' | 'inputHistory'> & { engine: LanguageEngine },
  { text: word, wordType }: Card,
  item: GrammarItem,
  subject: string,
  isNegative: boolean,
): InputItem[] {
  const text = (isNegative && item.negative) || item.text || '';
  const form: InputItem = { type: 'grammar', card: { ...item, text } };
  if (wordType !== WordType.VERB || item.text === subject) return [form];
  const lowerCase = (text: string) => engine.lowerCase(text);
  // The forms of a pronoun are in small letters: "she".
  const isSaid = inputHistory.some(({ card }) => lowerCase(card.text) === lowerCase(subject));
  if (isSaid || !engine.needsSubject(inputHistory, word, text)) return [form];
  return [textToCard(cards, subject, undefined, lowerCase) ?? [], form].flat();
}
