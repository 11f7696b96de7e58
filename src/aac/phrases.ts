import { store } from '#app/store/index.ts';
import {
  type Card,
  type UserFavoritePhrase,
  UserFavoritePhraseItem,
  WordType,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { now } from '#messages/time.ts';
import { md5 } from '#sdk/md5.ts';
import { tryParse } from '#sdk/storage/tryRead.ts';
import type { GrammarItem } from './grammar/list.ts';
import type { AacState } from './slice.ts';
import type { InputItem, LanguageEngine } from './types.ts';

/** `key` is the word's part of the phrase's id. */
function toPhraseItem(item: InputItem): { item: UserFavoritePhraseItem; key: string } {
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

/** English cards capitalise pronouns, but after a sentence's first word only "I" keeps its capital. */
export function wordInSentence(text: string, index: number): string {
  const { engine } = store.getState().aac;
  if (index === 0 || text === 'I' || !engine?.pronouns.includes(text)) return text;
  return engine.lowerCase(text);
}

export const sentenceText = (items: readonly InputItem[]): string =>
  items.map(({ card }, index) => wordInSentence(card.text, index)).join(' ');

/** The same sentence always gets the same id. */
export function makePhraseObject(items: readonly InputItem[]): UserFavoritePhrase {
  const entries = items.map(toPhraseItem);
  return {
    id: md5(entries.map(({ key }) => `${key}|`).join('')),
    addedAt: now(),
    items: entries.map(({ item }) => item),
  };
}

const toTypedItem = (text: string): InputItem => ({ type: 'keyboard', card: { text } });

/**
 * Returns the card with the word form from the phrase, such as "goes" for "go". For a card with its own
 * `tts`, the phrase stores only that pronunciation, so the card keeps its text.
 */
export const cardOfItem = (card: Card, { extra }: UserFavoritePhraseItem): Card =>
  card.tts || !extra.tts ? card : { ...card, text: extra.tts };

/** Cards that no longer exist are replaced by their spoken text. */
export function convertFromPhrase({ items }: UserFavoritePhrase): InputItem[] {
  const { cards } = store.getState().aac;
  return items.flatMap((item): InputItem[] => {
    const { cardId, text = '', extra } = item;
    if (cardId) {
      if (Object.hasOwn(cards, cardId)) {
        return [{ type: 'card', card: cardOfItem(cards[cardId], item), alone: extra.alone }];
      }
      return extra.tts ? [toTypedItem(extra.tts)] : [];
    }
    const form =
      extra.from === 'grammar' && extra.raw ? tryParse<GrammarItem>(extra.raw) : undefined;
    return [form ? { type: 'grammar', card: { ...form, text } } : toTypedItem(text)];
  });
}

type Cards = Readonly<Record<string, Card>>;

const priorityOf = ({ wordType }: Card) =>
  wordType === WordType.NONE ? 0 : wordType === WordType.MISCELLANEOUS ? 1 : 2;

const indexCache = new WeakMap<object, Map<string, Card>>();

/** The result can be cached, because `cards` objects are never modified. */
function indexByText(cards: Cards, lowerCase: LanguageEngine['lowerCase']) {
  const cachedIndex = indexCache.get(cards);
  if (cachedIndex) return cachedIndex;
  const index = new Map<string, Card>();
  for (const card of Object.values(cards)) {
    const text = lowerCase(card.text);
    const previousCard = index.get(text);
    if (!previousCard || priorityOf(card) > priorityOf(previousCard)) index.set(text, card);
  }
  indexCache.set(cards, index);
  return index;
}

/** Finds the word form or card for a typed word. If there is neither, returns the word as typed. */
export function textToCard(
  cards: Cards,
  word: string,
  cardIdsByForm?: ReadonlyMap<string, string>,
  lowerCase: LanguageEngine['lowerCase'] = (text) => text.toLowerCase(),
): InputItem | undefined {
  if (!word) return undefined;
  const key = lowerCase(word);
  const cardId = cardIdsByForm?.get(key);
  if (cardId !== undefined) {
    const image = cards[cardId]?.image?.svg ?? '';
    return { type: 'grammar', card: { text: key, image, type: 'card' } };
  }
  const card = indexByText(cards, lowerCase).get(key);
  return card ? { type: 'card', card: { ...card, tts: '' } } : toTypedItem(word);
}

/** Invisible characters, except those that join emoji. */
const INVISIBLE = /[\u00AD\u200B\u200E\u200F\u202A-\u202E\u2060-\u206F\uFEFF]/g;

const NUMBER_MARKS = [
  /(?<=\d)[\p{P}\p{S}]+(?=\d)/u, // 10:30, 3.50, 1/2
  /(?<=\d )[-+*/=<>](?= \d)/u, // 5 + 3 = 8
  /(?<![\p{L}\d])[-+#%$]+\.?(?=\d)|(?<![\p{L}\d.])\.(?=\d)/u, // -5, %50, .5
  /[%$](?= ?\d)|(?<=\d ?)[%‰$]|(?<=\d)\+/u, // US$5, 50 %, 5+
];
const OTHER_MARKS = [
  /(?<![\p{L}\d\p{Sc}%])'|'(?![\p{L}\d])/u, // Apostrophes, except within words: don't, 5'te, 100$'lık
  /[!-&(-/:-@[-`{-~¡¿«»\u2010-\u205F\u2E00-\u2E7F]\uFE0F?\u20E3?/u,
];
const anyOf = (marks: readonly RegExp[]) => marks.map(({ source }) => source).join('|');
const MARKS = new RegExp(`(${anyOf(NUMBER_MARKS)})|${anyOf(OTHER_MARKS)}`, 'gu');

/** Replaces punctuation by spaces, except in numbers (3.50) and for apostrophes within words (don't). */
export const removePunctuation = (text: string): string =>
  text
    .replace(INVISIBLE, '')
    .replace(/[‘’ʼ′´`]/g, "'")
    .replace(/\s/g, ' ')
    .replace(MARKS, (_, numberMark?: string) => numberMark ?? ' ');

export function textToCardArray(
  cards: Cards,
  text: string,
  engine: LanguageEngine,
): InputItem[] | undefined {
  if (!text) return undefined;
  const cardIdsByForm = engine.createIndex(cards);
  const lowerCase = (word: string) => engine.lowerCase(word);
  return text.split(' ').flatMap((word) => textToCard(cards, word, cardIdsByForm, lowerCase) ?? []);
}

/** Returns the words to add for a form chosen in the popup: the form, and before some verbs their subject. */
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
  // Compared in lower case, because a pronoun's card may say "She" where its popup says "she"
  const isInSentence = inputHistory.some(({ card }) => lowerCase(card.text) === lowerCase(subject));
  if (isInSentence || !engine.needsSubject(inputHistory, word, text)) return [form];
  return [textToCard(cards, subject, undefined, lowerCase) ?? [], form].flat();
}
