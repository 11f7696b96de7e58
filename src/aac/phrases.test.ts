import { beforeAll, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { Card, UserFavoritePhrase, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import * as phrases from './phrases.ts';
import type { InputItem } from './types.ts';

installTestHost();

const createCard = (id: string, text: string, wordType = WordType.VERB, tts = '') =>
  Card.create({ id, text, wordType, tts });
const cards = Object.fromEntries(
  [
    createCard('go', 'go'),
    createCard('play1', 'play', WordType.MISCELLANEOUS),
    createCard('play2', 'Play'),
    createCard('play3', 'play', WordType.NOUN),
    createCard('tv', 'TV', WordType.NOUN, 'television'),
  ].map((card) => [card.id, card]),
);

beforeAll(() => {
  store.dispatch({ type: 'AACSetCards', cards });
});

const typesAndTexts = (items: InputItem[] | undefined) =>
  items?.map(({ type, card: { text } }) => [type, text]);

test('restores the same sentence from a stored phrase', () => {
  const sentence: InputItem[] = [
    { type: 'card', card: { ...cards.go, text: 'goes' } },
    { type: 'grammar', card: { type: 'card', text: 'to school', image: 'a1' } },
    { type: 'card', card: cards.tv },
    { type: 'keyboard', card: { text: 'pizza' } },
  ];
  const phrase = phrases.makePhraseObject(sentence);
  expect(phrases.makePhraseObject(sentence).id).toBe(phrase.id);
  // Phrases with the same id would replace each other
  const ids = sentence.map((word) => phrases.makePhraseObject([word]).id);
  expect(new Set(ids).size).toBe(sentence.length);
  const decoded = UserFavoritePhrase.decode(UserFavoritePhrase.encode(phrase));
  expect(phrases.convertFromPhrase(decoded)).toEqual(sentence);
});

test('restores the spoken text of a phrase if its cards are missing or its data is damaged', () => {
  const phrase = UserFavoritePhrase.create({
    items: [
      { cardId: 'gone', extra: { tts: 'kitap' } },
      { cardId: 'constructor' },
      { text: 'ran', extra: { from: 'grammar', raw: '{' } },
    ],
  });
  expect(typesAndTexts(phrases.convertFromPhrase(phrase))).toEqual([
    ['keyboard', 'kitap'],
    ['keyboard', 'ran'],
  ]);
});

test('finds word forms and cards for typed words', () => {
  const index = new Map([['goes', 'go']]);
  const engine = {
    createIndex: vi.fn(() => index),
    lowerCase: (text: string) => text.toLowerCase(),
  };
  const items = phrases.textToCardArray(cards, 'Goes  play constructor tv', engine as never);
  expect(typesAndTexts(items)).toEqual([
    ['grammar', 'goes'],
    ['card', 'Play'],
    ['keyboard', 'constructor'],
    ['card', 'TV'],
  ]);
  expect(items?.[3].card).toMatchObject({ tts: '' });
  expect(phrases.textToCardArray(cards, '', engine as never)).toBeUndefined();
});
