import { type Size, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarItem } from './grammar/list.ts';

export function toRows<T>(items: readonly T[], rowLength: number): T[][] {
  const rows: T[][] = [];
  for (let i = 0; i < items.length; i += rowLength) rows.push(items.slice(i, i + rowLength));
  return rows;
}

export const is4x3Board = ({ width, height }: Size) => width === 4 && height === 3;

const emptyCell: GrammarItem = { type: 'empty' };

/** Don't change the positions of the buttons: children have learnt where to look for each one. */
export function arrangeForms(
  items: readonly GrammarItem[],
  wordType: WordType,
  boardSize: Size,
): GrammarItem[][] {
  const isCloseButton = ({ type }: GrammarItem) => type === 'closeButton';
  const closeButton = items.find(isCloseButton);
  if (wordType === WordType.ADJECTIVE && items.length > 3) {
    return toRows([...items.slice(0, 3), emptyCell, emptyCell, emptyCell, ...items.slice(3)], 3);
  }
  if (!is4x3Board(boardSize) || !closeButton) return toRows(items, 3);
  if (wordType === WordType.NOUN || wordType === WordType.PEOPLE) {
    const negativeButton = items.find(({ type }) => type === 'negativeButton');
    const forms = items.filter((item) => item !== closeButton && item !== negativeButton);
    if (negativeButton) forms.splice(3, 0, negativeButton);
    forms.splice(8, 0, closeButton);
    return toRows(forms, 4);
  }
  if (wordType === WordType.VERB) {
    const rows = toRows(
      items.filter((item) => item !== closeButton),
      3,
    );
    rows.at(-1)?.unshift(closeButton);
    return rows;
  }
  return toRows(items, 3);
}

export const countColumns = (rows: readonly unknown[][]) =>
  Math.max(0, ...rows.map((row) => row.length));

/**
 * The popup's top left corner is one row above and one column left of the pressed card, unless the popup
 * would not fit there.
 */
export function popupPosition(index: number, boardSize: Size, rows: readonly unknown[][]) {
  const column = index % boardSize.width;
  const row = Math.floor(index / boardSize.width);
  const lastStart = (length: number, boardLength: number) => Math.max(0, boardLength - length);
  return {
    column: Math.min(Math.max(column - 1, 0), lastStart(countColumns(rows), boardSize.width)),
    row: Math.min(Math.max(row - 1, 0), lastStart(rows.length, boardSize.height)),
  };
}
