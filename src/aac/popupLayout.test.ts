import { expect, test } from 'vitest';
import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { noun, verb } from './grammar/en/popups.ts';
import { arrangeForms, popupPosition } from './popupLayout.ts';

const smallBoard = { width: 4, height: 3 };
const largeBoard = { width: 5, height: 4 };

test("arranges a word's forms according to the size of the board", () => {
  const layOut = (list: ReturnType<typeof noun>, type: WordType, board = smallBoard) =>
    arrangeForms(list.list.main, type, board).map((row) => row.map(({ text }) => text).join(', '));
  expect(layOut(noun('child', ''), WordType.NOUN)).toEqual([
    "child, children, child's, not",
    "children's, the child, to the child, from the child",
    'close, this child, my child, that child',
  ]);
  expect(layOut(verb('eat', 'I', 'i'), WordType.VERB)).toEqual([
    'I, am eating, not',
    'ate, eat, will eat',
    'close, past, present, future',
  ]);
  expect(layOut(verb('eat', 'I', 'i'), WordType.VERB, largeBoard)).toHaveLength(4);
});

test.each([
  ['for the first card, in the top left corner', 0, largeBoard, 3, 2, [0, 0]],
  ['for a card in the middle, one cell above and left of it', 13, largeBoard, 3, 2, [1, 2]],
  ['in the top row if it has as many rows as the board', 13, largeBoard, 3, 4, [0, 2]],
  ['for a card in the last column, at the right edge', 9, largeBoard, 3, 2, [0, 2]],
  ['in the top left corner if it is as large as the board', 7, smallBoard, 4, 3, [0, 0]],
  ['in the top left corner if it is too large', 3, { width: 2, height: 2 }, 3, 3, [0, 0]],
])('places the popup %s', (_, index, board, width, height, [row, column]) => {
  const rows = Array.from({ length: height }, () => Array(width).fill(0));
  expect(popupPosition(index, board, rows)).toEqual({ row, column });
});
