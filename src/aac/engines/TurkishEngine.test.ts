import { beforeEach, expect, it, vi } from 'vitest';
import { Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { speak } from '../speak.ts';
import type { InputItem } from '../types.ts';
import { TurkishEngine } from './TurkishEngine.ts';

vi.mock('../speak.ts');
beforeEach(() => vi.mocked(speak).mockClear());

const engine = new TurkishEngine();

const createCard = (text: string, wordType = WordType.NONE, fields: Partial<Card> = {}): Card =>
  Card.create({ id: `id of ${text}`, text, wordType, image: { svg: `${text}.svg` }, ...fields });
const toInput = (...cards: Card[]): InputItem[] =>
  cards.map((one) => ({ type: 'card', card: one }));
const createPronoun = (text: string) => createCard(text, WordType.PRONOUN);
const gelmek = createCard('gelmek', WordType.VERB);

it.each([
  [
    'the last subject pronoun',
    [createPronoun('biz'), createPronoun('sen'), createPronoun('bana')],
    'geliyorsun',
  ],
  [
    '"ben" if there is no subject pronoun',
    [createPronoun('bana'), createCard('sen', WordType.NOUN)],
    'geliyorum',
  ],
])('conjugates a pressed verb for %s', (_, previousCards, text) => {
  expect(engine.pressItem(gelmek, toInput(...previousCards))).toEqual({
    type: 'AACInputPush',
    card: { type: 'card', card: { ...gelmek, text } },
  });
  expect(speak).toHaveBeenCalledWith(text);
});

const popupRows = (word: Card, page = 'main', previousCards: Card[] = []) =>
  engine
    .longPressCard(word, toInput(...previousCards))
    ?.grammarList.list[page]?.map(({ type, text, negative, image, folderLink }) =>
      [type === 'card' ? '' : type, text, negative, image, folderLink].filter(Boolean).join(' | '),
    );

it("offers a verb's tenses, and more of its moods on a second page", () => {
  expect(popupRows(gelmek)).toEqual([
    'ben | i',
    'gel! | gelme! | now',
    'negativeButton | olumsuz | not',
    'geldim | gelmedim | a1',
    'geliyorum | gelmiyorum | d2',
    'geleceğim | gelmeyeceğim | a3',
    'gelmişim | gelmemişim | a1',
    'gelirim | gelmem | a2',
    'folder | istekler | now | istekler',
    'closeButton | kapat | close',
  ]);
  expect(popupRows(gelmek, 'istekler', [createPronoun('onlar')])).toEqual([
    'folder | istekler | now | main',
    'gelmeliler | gelmemeliler | please',
    'negativeButton | olumsuz | not',
    'closeButton | kapat | close',
    'gelseler | gelmeseler | please',
    'gelsinler | gelmesinler | please',
  ]);
  expect(popupRows(gelmek, 'main', [createPronoun('onlar')])?.[0]).toBe('onlar | onlar.svg');
});

it('offers the forms of nouns, pronouns and adjectives, but not of places', () => {
  expect(popupRows(createCard('araba', WordType.NOUN))).toEqual([
    'araba | araba değil | araba.svg',
    'arabalar | arabalar değil | araba.svg',
    'negativeButton | olumsuz | not',
    'araban | araban değil | araba.svg',
    'arabam | arabam değil | araba.svg',
    'arabayı | arabayı değil | araba.svg',
    'arabaya | arabaya değil | araba.svg',
    'arabada | arabada değil | araba.svg',
    'arabadan | arabadan değil | araba.svg',
    'closeButton | kapat | close',
    'bu araba | bu araba değil | araba.svg',
    'şu araba | şu araba değil | araba.svg',
  ]);
  expect(popupRows(createPronoun('onlara'))).toEqual([
    'onlar | onlar değil | they',
    'onların | onların değil | their',
    'negativeButton | olumsuz | not',
    'onları | onları değil | them',
    'onlara | onlara değil | they',
    'onlarınki | onlarınki değil | theirs',
    'closeButton | kapat | close',
    'onlarda | onlarda değil | they',
    'onlardan | onlardan değil | them',
  ]);
  expect(popupRows(createCard('büyük', WordType.ADJECTIVE))).toEqual([
    'büyük | büyük değil | adjective',
    'daha büyük | daha büyük değil | comperative',
    'en büyük | en büyük değil | superlative',
    'closeButton | kapat | close',
    'empty',
    'negativeButton | olumsuz | not',
  ]);
  expect(popupRows(createCard('okul', WordType.PLACE))).toBeUndefined();
});

it('passes to `speak` whether words were typed', () => {
  const items: InputItem[] = [
    ...toInput(createCard('ben', WordType.PRONOUN)),
    { type: 'grammar', card: { text: 'elmayı' } },
  ];
  engine.speakQuery(items);
  expect(speak).toHaveBeenLastCalledWith('ben elmayı', false);
  engine.speakQuery([...items, { type: 'keyboard', card: { text: 'şimdi' } }]);
  expect(speak).toHaveBeenLastCalledWith('ben elmayı şimdi', true);
});

it('maps inflected words to the first card that has them', () => {
  const cards = [
    gelmek,
    createCard('kitap', WordType.NOUN),
    createCard('kitap', WordType.NOUN, { id: 'later' }),
  ];
  const index = engine.createIndex(Object.fromEntries(cards.map((one) => [one.id, one])));
  expect(index.size).toBe(48 + 7);
  expect(index.get('gelsinler')).toBe(gelmek.id);
  expect(index.get('kitabım')).toBe('id of kitap');
  expect(index.has('gelmek') || index.has('gelmiyorum')).toBe(false);
});
