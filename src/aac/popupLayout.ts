import { type Size, WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { GrammarItem } from './grammar/list.ts';

export function inRows<T>(items: readonly T[], length: number): T[][] {
  const rows: T[][] = [];
  for (let i = 0; i < items.length; i += length) rows.push(items.slice(i, i + length));
  return rows;
}

export const isClassic = ({ width, height }: Size) => width === 4 && height === 3;

const empty: GrammarItem = { type: 'empty' };

/** A word's forms in rows, so that its buttons lie where a child has learnt to look for them. */
export function arrange(
  items: readonly GrammarItem[],
  wordType: WordType,
  board: Size,
): GrammarItem[][] {
  const isButton = ({ type }: GrammarItem) => type === 'closeButton';
  const close = items.find(isButton);
  if (wordType === WordType.ADJECTIVE && items.length > 3) {
    return inRows([...items.slice(0, 3), empty, empty, empty, ...items.slice(3)], 3);
  }
  if (!isClassic(board) || !close) return inRows(items, 3);
  if (wordType === WordType.NOUN || wordType === WordType.PEOPLE) {
    const negative = items.find(({ type }) => type === 'negativeButton');
    const forms = items.filter((item) => item !== close && item !== negative);
    if (negative) forms.splice(3, 0, negative);
    forms.splice(8, 0, close);
    return inRows(forms, 4);
  }
  if (wordType === WordType.VERB) {
    const rows = inRows(
      items.filter((item) => item !== close),
      3,
    );
    rows.at(-1)?.unshift(close);
    return rows;
  }
  return inRows(items, 3);
}

export const widest = (rows: readonly unknown[][]) => Math.max(0, ...rows.map((row) => row.length));

/** The popup's first cell on the board: the pressed card lies in its middle where there is room. */
export function placeOf(index: number, board: Size, rows: readonly unknown[][]) {
  const column = index % board.width;
  const row = Math.floor(index / board.width);
  const last = (length: number, of: number) => Math.max(0, of - length);
  return {
    column: Math.min(Math.max(column - 1, 0), last(widest(rows), board.width)),
    row: Math.min(Math.max(row - 1, 0), last(rows.length, board.height)),
  };
}
