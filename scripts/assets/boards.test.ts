import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import {
  type Board,
  BoardList,
  CardList,
  type Page,
  PageItemType,
  PageList,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { compileBoards } from './boards/compile.ts';
import { everyday } from './boards/everyday.ts';
import { countTouches } from './boards/reach.ts';
import { languages } from './boards/words.ts';

const readAsset = (file: string) => new Uint8Array(readFileSync(`src/assets/packaged/aac/${file}`));
const { cards } = CardList.decode(readAsset('languages/cards'));
const cardsById = new Map(cards.map((card) => [card.id, card]));
const content = languages.map((language) => ({
  language,
  pages: PageList.decode(readAsset(`languages/${language}/pages`)).pages,
  boards: BoardList.decode(readAsset(`languages/${language}/boards`)).boards,
}));

const cellsOf = (page: Page) => Object.values(page.items).sort((a, b) => a.index - b.index);

function reachablePages(board: Board, pages: Page[]): Page[] {
  const reachedPageIds = new Set([board.firstPage]);
  for (const id of reachedPageIds) {
    const page = pages.find((candidate) => candidate.id === id);
    if (!page) throw new Error(`a link leads to the page ${id}, which does not exist`);
    for (const { link } of cellsOf(page)) if (link) reachedPageIds.add(link.link);
  }
  return pages.filter((page) => reachedPageIds.has(page.id));
}

test('compiles exactly the packaged boards (if not: npx tsx scripts/assets/boards.ts)', () => {
  for (const [file, bytes] of Object.entries(compileBoards()))
    expect(readFileSync(`src/assets/packaged/${file}`).equals(bytes), file).toBe(true);
});

test.each(content)(
  'defines every cell of the pages in $language, and no two cards on a page have the same text',
  (boardContent) => {
    for (const board of boardContent.boards) {
      const pages = reachablePages(board, boardContent.pages);
      const words = new Set<string>();
      for (const page of pages) {
        const cells = cellsOf(page);
        const { width, height } = board.size ?? { width: 0, height: 0 };
        expect(page.size).toEqual(board.size);
        expect(cells.map(({ index }) => index)).toEqual([...Array(width * height).keys()]);
        const texts: string[] = [];
        for (const { type, cardId } of cells) {
          if (type === PageItemType.EMPTY) continue;
          const card = cardsById.get(cardId);
          const text = boardContent.language === 'tr' ? card?.textTranslations.tr : card?.text;
          if (type === PageItemType.CARD) {
            expect(text, `${cardId} on ${page.id}`).toBeTruthy();
            texts.push(text ?? '');
            words.add(cardId);
          }
        }
        expect(texts, page.id).toEqual([...new Set(texts)]);
      }
      expect(words.size, board.id).toBeGreaterThanOrEqual(450);
    }
  },
);

test('speaks no more words than a card shows', () => {
  const countWords = (text: string) => text.split(' ').length;
  const longerSpeech = cards.flatMap(({ text, tts, textTranslations, ttsTranslations }) => [
    ...(countWords(tts) > countWords(text) ? [tts] : []),
    ...(countWords(ttsTranslations.tr ?? '') > countWords(textTranslations.tr)
      ? [ttsTranslations.tr]
      : []),
  ]);
  expect(longerSpeech).toEqual([]);
});

test.each(content)(
  'keeps the words of first pages in the same cells on larger boards in $language',
  (boardContent) => {
    const positions = new Map<string, string>();
    for (const { id, size } of boardContent.boards) {
      for (const page of boardContent.pages.filter((page) => page.id.startsWith(id))) {
        if (page.annotations.indexInGroup !== '0') continue;
        for (const { index, cardId } of cellsOf(page)) {
          if (!cardId) continue;
          const word = `${page.id.slice(id.length)} ${cardId}`;
          const width = size?.width ?? 0;
          const position = `${Math.floor(index / width)},${index % width}`;
          expect(position, word).toBe(positions.get(word) ?? position);
          positions.set(word, position);
        }
      }
    }
  },
);

test.each(content)(
  'needs few touches for everyday sentences in $language',
  ({ language, pages }) => {
    const sentences = everyday[language].trim().split('\n');
    let totalTouches = 0;
    for (const sentence of sentences) {
      const ids = sentence
        .trim()
        .split(' ')
        .map((key) => (cardsById.has(`${key}-${language}`) ? `${key}-${language}` : key));
      const count = countTouches(pages, `${language}-4x3-home-1`, ids);
      expect(count, sentence).toBeLessThanOrEqual(10);
      totalTouches += count;
    }
    expect(sentences.length).toBe(50);
    expect(totalTouches / sentences.length).toBeLessThan({ en: 5.5, tr: 3.1 }[language]);
  },
);

test.each([
  ['en', 'yes no', 1],
  ['en', 'eat drink where', 2],
] as const)(
  'reaches urgent words quickly on %s boards: each of "%s" with %i touches at most',
  (language, words, maxTouches) => {
    const { pages, boards } =
      content.find((boardContent) => boardContent.language === language) ?? content[0];
    for (const { firstPage } of boards)
      for (const word of words.split(' '))
        expect(countTouches(pages, firstPage, [word]), word).toBeLessThanOrEqual(maxTouches);
  },
);
