import { expect, it } from 'vitest';
import { Card, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarItem } from '../list.ts';
import { adjectiveForms } from './adjectives.ts';
import { englishInflectionIndex } from './inflections.ts';
import { addS, countSyllables } from './letters.ts';
import { nounEngine } from './nouns.ts';
import { adjective, noun, pronoun, verb } from './popups.ts';
import { type VerbForm, verbForm } from './verbs.ts';

const forms: VerbForm[] = ['v2', 'v3', 'v4', 'v5'];

it.each([
  // Regular verbs
  ['stop', 'stopping, stopped, stopped, stops'],
  ['cry', 'crying, cried, cried, cries'],
  ['play', 'playing, played, played, plays'],
  ['lie', 'lying, lied, lied, lies'],
  ['snow', 'snowing, snowed, snowed, snows'],
  ['brush teeth', 'brushing teeth, brushed teeth, brushed teeth, brushes teeth'],
  // Verbs in the table of exceptions, and phrases that begin with one
  ['go', 'going, went, gone, goes'],
  ['have a bath', 'having a bath, had a bath, had a bath, has a bath'],
  ['see', 'seeing, saw, seen, sees'],
  ['listen', 'listening, listened, listened, listens'],
  ['turn down heat', 'turning heat down, turned heat down, turned heat down, turns down heat'],
  ['stir fry', 'stir frying, stir fried, stir fried, stirs fry'],
])('inflects the verb "%s": %s', (text, expected) => {
  expect(forms.map((form) => verbForm(text, form)).join(', ')).toBe(expected);
});

it.each([
  ['fox', 'foxes'],
  ['church', 'churches'],
  ['wife', 'wives'],
  ['day', 'days'],
  ['baby', 'babies'],
])('builds the regular -s form of "%s": %s', (text, expected) => expect(addS(text)).toBe(expected));

it('counts syllables by groups of vowels', () => {
  const words = ['big', 'make', 'free', 'happy', 'yellow', 'beautiful', 'red', ''];
  expect(words.map(countSyllables)).toEqual([1, 1, 1, 2, 2, 4, undefined, undefined]);
});

it.each([
  ['tall', 'the taller, the tallest, tall'],
  ['nice', 'the nicer, the nicest, nicely'],
  ['gentle', 'the more gentle, the most gentle, gently'],
  ['basic', 'the more basic, the most basic, basically'],
  ['ice cold', 'the more ice cold, the most ice cold, ice coldly'],
  ['big', 'the bigger, the biggest, '],
  ['funny', 'the funnier, the funniest, funnily'],
  ['late', 'the later, the latest, late'],
  ['good', 'the better, the best, well'],
  ['broken', ', , '],
])('inflects the adjective "%s": %s', (text, expected) => {
  const { comparative, superlative, adverb } = adjectiveForms(text);
  expect([comparative, superlative, adverb].join(', ')).toBe(expected);
});

it.each([
  ['apple juice', "apple juices, apple juice's, apple juices'"],
  ['child', "children, child's, children's"],
  ['scissors', "scissors, scissors', scissors'"],
  ['mouse', "mice, mouse's, mice's"],
  ['Christmas', "Christmases, Christmas's, Christmases'"],
  ['milk', ", milk's, "],
])('inflects the noun "%s": %s', (text, expected) => {
  const { plural, possesive, pluralPossesive } = nounEngine(text);
  expect([plural, possesive, pluralPossesive].join(', ')).toBe(expected);
});

const formatItems = (items: GrammarItem[]) =>
  items.map(({ type, text, negative }) =>
    type === 'card' ? [text, negative].filter(Boolean).join(' / ') : (text ?? type),
  );

it("offers a verb's tenses on four pages of the popup", () => {
  const { main, past, present, future } = verb('eat', 'He', 'he.svg', 'eat.svg').list;
  expect(formatItems(main)).toEqual([
    'He',
    'is eating / is not eating',
    'not',
    'ate / did not eat',
    'eats / does not eat',
    'will eat / will not eat',
    'past',
    'present',
    'future',
    'close',
  ]);
  expect(formatItems(past)).toEqual([
    'past',
    'ate / did not eat',
    'not',
    'has eaten / has not eaten',
    'was eating / was not eating',
    'had eaten / had not eaten',
    'had been eating / had not been eating',
    'would have eaten / would not have eaten',
    'would have been eating / would not have been eating',
    'close',
  ]);
  expect(formatItems(present)).toEqual([
    'present',
    'eats / does not eat',
    'not',
    'should eat / should not eat',
    'is eating / is not eating',
    'can eat / can not eat',
    'has been eating / has not been eating',
    'would eat / would not eat',
    'would be eating / would not be eating',
    'close',
  ]);
  expect(formatItems(future)).toEqual([
    'future',
    'will eat / will not eat',
    'not',
    'will have eaten / will not have eaten',
    'will be eating / will not be eating',
    'will have been eating / will not have been eating',
    'close',
  ]);
  expect([past, present, future].map(([folder]) => folder.folderLink)).toEqual(
    Array(3).fill('main'),
  );
  expect(main[0].image).toBe('he.svg');
  expect(present[3].image).toBe('eat.svg');
});

it.each([
  ['I', 'am getting dressed, was getting dressed, have gotten dressed'],
  ['They', 'are getting dressed, were getting dressed, have gotten dressed'],
  ['She', 'is getting dressed, was getting dressed, has gotten dressed'],
])('conjugates the tenses for "%s": %s', (subject, expected) => {
  const { main, past } = verb('get dressed', subject, '').list;
  expect([main[1], past[4], past[3]].map(({ text }) => text).join(', ')).toBe(expected);
});

it('leaves an empty cell for a form that the word does not have', () => {
  expect(formatItems(verb('know', 'I', '').list.main).slice(0, 4)).toEqual([
    'I',
    'empty',
    'not',
    'knew / did not know',
  ]);
  expect(formatItems(adjective('big', '').list.main)).toEqual([
    'big / not big',
    'the bigger / not the bigger',
    'the biggest / not the biggest',
    'close',
    'empty',
    'not',
  ]);
});

it.each([
  [
    'child',
    "child, children, not, child's, children's, the child, to the child, from the child, this child, close, my child, that child",
  ],
  [
    'shoes',
    "shoes, shoes, not, shoes', shoes', the shoes, to the shoes, from the shoes, these shoes, close, my shoes, those shoes",
  ],
  [
    'bed',
    "bed, beds, not, bed's, beds', the bed, to bed, from bed, this bed, close, my bed, that bed",
  ],
])('offers the forms of the noun "%s": %s', (text, expected) => {
  expect(
    noun(text, '')
      .list.main.map((item) => item.text)
      .join(', '),
  ).toBe(expected);
});

it.each([
  ['He', 'he, his, not, close, his, him'],
  ['her', 'she, her, not, close, hers, her'],
  ['myself', 'I, my, not, close, mine, me'],
])('offers the forms of the pronoun "%s": %s', (text, expected) => {
  expect(
    pronoun(text)
      .list.main.map((item) => item.text)
      .join(', '),
  ).toBe(expected);
});

it('maps inflected words to the ids of their cards', () => {
  const createCard = (text: string, wordType: WordType) => Card.create({ text, wordType });
  const index = englishInflectionIndex({
    1: createCard('eat', WordType.VERB),
    2: createCard('big', WordType.ADJECTIVE),
    3: createCard('happy', WordType.ADJECTIVE),
    4: createCard('child', WordType.NOUN),
    5: createCard('eat', WordType.VERB),
    6: createCard('shoes', WordType.NOUN),
  });
  expect(Object.fromEntries(index)).toEqual({
    ...{ eating: '1', ate: '1', eaten: '1', eats: '1' },
    ...{ 'the bigger': '2', 'the biggest': '2' },
    ...{ children: '4', childs: '4', shoeses: '6' },
  });
});
