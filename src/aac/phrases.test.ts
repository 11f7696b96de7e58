import { beforeAll, expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { Card, UserFavoritePhrase, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import * as phrases from './phrases.ts';
import type { InputItem } from './types.ts';

installTestHost();

const card = (id: string, text: string, wordType = WordType.VERB, tts = '') =>
  Card.create({ id, text, wordType, tts });
const cards = Object.fromEntries(
  [
    card('go', 'go'),
    card('play1', 'play', WordType.MISCELLANEOUS),
    card('play2', 'Play'),
    card('play3', 'play', WordType.NOUN),
    card('tv', 'TV', WordType.NOUN, 'television'),
  ].map((one) => [one.id, one]),
);

beforeAll(() => {
  store.dispatch({ type: 'AACSetCards', cards });
});

const texts = (items: InputItem[] | undefined) =>
  items?.map(({ type, card: { text } }) => [type, text]);

test('a kept phrase says again what was said', () => {
  const sentence: InputItem[] = [
    { type: 'card', card: { ...cards.go, text: 'goes' } },
    { type: 'grammar', card: { type: 'card', text: 'to school', image: 'a1' } },
    { type: 'card', card: cards.tv },
    { type: 'keyboard', card: { text: 'pizza' } },
  ];
  const phrase = phrases.makePhraseObject(sentence);
  expect(phrases.makePhraseObject(sentence).id).toBe(phrase.id);
  // Else one would take the place of the other
  const ids = sentence.map((word) => phrases.makePhraseObject([word]).id);
  expect(new Set(ids).size).toBe(sentence.length);
  const kept = UserFavoritePhrase.decode(UserFavoritePhrase.encode(phrase));
  expect(phrases.convertFromPhrase(kept)).toEqual(sentence);
});

test('what a phrase names and this device lacks becomes a word, or nothing', () => {
  const phrase = UserFavoritePhrase.create({
    items: [
      { cardId: 'gone', extra: { tts: 'kitap' } },
      { cardId: 'constructor' },
      { text: 'ran', extra: { from: 'grammar', raw: '{' } },
    ],
  });
  expect(texts(phrases.convertFromPhrase(phrase))).toEqual([
    ['keyboard', 'kitap'],
    ['keyboard', 'ran'],
  ]);
});

test('typed words find their forms and cards', () => {
  const index = new Map([['goes', 'go']]);
  const engine = {
    createIndex: vi.fn(() => index),
    lowerCase: (text: string) => text.toLowerCase(),
  };
  const found = phrases.textToCardArray(cards, 'Goes  play constructor tv', engine as never);
  expect(texts(found)).toEqual([
    ['grammar', 'goes'],
    ['card', 'Play'],
    ['keyboard', 'constructor'],
    ['card', 'TV'],
  ]);
  expect(found?.[3].card).toMatchObject({ tts: '' });
  expect(phrases.textToCardArray(cards, '', engine as never)).toBeUndefined();
});
