import {
  BoardList,
  CardList,
  PageItemType,
  PageLinkVisual,
  PageList,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import type { Init } from '#messages/message.ts';
import { type Layout, layouts, sizes } from '../../../assets-src/boards/layout.ts';
import { type Folder, type Language, languages, readWords, type Word } from './words.ts';

type Size = (typeof sizes)[number];
type Card = Init<CardList>['cards'] extends readonly (infer T)[] | undefined ? T : never;
type Page = Init<PageList>['pages'] extends readonly (infer T)[] | undefined ? T : never;
type Cell = { cardId: string } | { link: Link };
interface Link {
  link: string;
  title: string;
  image: { svg: string };
  customAction?: string;
  visual?: PageLinkVisual;
}

const nameOf = ({ width, height }: Size) => `${width}x${height}`;
const keysOf = (list: string) => list.trim().split(/\s+/);

/** Cards in these folders get a tag, by which the Turkish grammar finds living subjects. */
const LIVING_FOLDERS = ['people', 'animals'];

const cardId = (language: Language, word: Word) =>
  word.types[language] === word.types.en ? word.key : `${word.key}-${language}`;

function cardOf(language: Language, word: Word): Card {
  const { en, tr } = word.labels;
  return {
    id: cardId(language, word),
    text: en.text,
    tts: en.spoken,
    wordType: word.types[language],
    tags: LIVING_FOLDERS.includes(word.folder) ? [word.folder] : [],
    image: { svg: word.symbol },
    textTranslations: { tr: tr.text },
    // Without a Turkish entry, the app would speak the English `tts`.
    ttsTranslations: en.spoken || tr.spoken ? { tr: tr.spoken || tr.text } : {},
  };
}

/** Returns a grid's cells as "row,column", beginning with those that smaller boards have, too. */
function cellsOf(size: Size): string[] {
  const cells = new Set<string>();
  for (const { width, height } of sizes.slice(0, sizes.indexOf(size) + 1))
    for (let row = 0; row < height; row++)
      for (let column = 0; column < width; column++) cells.add(`${row},${column}`);
  return [...cells];
}

interface Group {
  id: string;
  title: string;
  size: Size;
  content: Cell[];
  /** Links on every page of the group, by their cell. */
  links?: Record<string, Cell>;
  /** Link in the top left cell of every page, except the first page of a board. */
  back: Cell;
  isHome?: boolean;
}

/** An arrow in the last cell leads to the next page. */
function pagesOf({ id, title, size, content, links = {}, back, isHome }: Group): Page[] {
  const pages: Page[] = [];
  const cells = cellsOf(size);
  const lastCell = `${size.height - 1},${size.width - 1}`;
  let remainingCells = content;
  do {
    const pageIndex = pages.length;
    const grid = new Map<string, Cell>();
    for (const cell of cells) if (links[cell]) grid.set(cell, links[cell]);
    if (pageIndex || !isHome) grid.set('0,0', back);
    // Later pages never have a word in the arrow's cell: quick taps on the arrow could press it.
    const capacity = cells.length - grid.size - (pageIndex ? 1 : 0);
    if (remainingCells.length > capacity) {
      const image = { svg: 'arrow-next' };
      const link = { link: `${id}-${pageIndex + 2}`, title: '', image, customAction: 'next' };
      grid.set(lastCell, { link });
    }
    const freeCells = cells.filter((cell) => !grid.has(cell) && !(pageIndex && cell === lastCell));
    for (const [i, cell] of remainingCells.slice(0, freeCells.length).entries())
      grid.set(freeCells[i], cell);
    remainingCells = remainingCells.slice(freeCells.length);

    const items: Record<string, object> = {};
    for (let index = 0; index < cells.length; index++) {
      const cell = grid.get(`${Math.floor(index / size.width)},${index % size.width}`);
      const kind = !cell ? 'EMPTY' : 'link' in cell ? 'LINK' : 'CARD';
      items[index] = { index, type: PageItemType[kind], ...cell };
    }
    pages.push({
      id: `${id}-${pageIndex + 1}`,
      uniqueName: pageIndex ? `${title} ${pageIndex + 1}` : title,
      size,
      items,
      annotations: { group: id, indexInGroup: String(pageIndex) },
    });
  } while (remainingCells.length);
  return pages;
}

function boardPages(language: Language, layout: Layout, size: Size): Page[] {
  const { words, folders } = readWords();
  const board = `${language}-${nameOf(size)}`;
  const firstPage = `${board}-home-1`;
  const findFolder = (key: string): Folder => {
    const folder = folders.find((folder) => folder.key === key);
    if (!folder) throw new Error(`layout.ts: no folder "${key}"`);
    return folder;
  };
  const cardCell = (word: Word) => ({ cardId: cardId(language, word) });
  const folderLink = (key: string) => {
    const { titles, symbol } = findFolder(key);
    const image = { svg: symbol };
    const link = { link: `${board}-${key}-1`, title: titles[language], image };
    return { link: { ...link, visual: PageLinkVisual.FOLDER } };
  };

  const listedFolders = keysOf(layout.folders);
  const folderKeys = new Set([...listedFolders, ...Object.values(layout.links)]);
  folderKeys.delete('core');
  const core = keysOf(layout.core).map((key) => {
    const word = words.get(key);
    if (!word?.labels[language].shown)
      throw new Error(`layout.ts: no word "${key}" in ${language}`);
    return word;
  });
  const placedWords = new Set([
    ...core,
    ...[...folderKeys].flatMap((key) => findFolder(key).words[language]),
  ]);
  for (const word of words.values())
    if (word.labels[language].shown && !placedWords.has(word))
      throw new Error(`layout.ts: "${word.key}" is on no page in ${language}`);

  const back = {
    link: {
      link: firstPage,
      title: layout.back,
      image: { svg: 'arrow-prev' },
      customAction: 'back',
    },
  };
  const links = Object.fromEntries(
    Object.entries(layout.links).map(([cell, key]) => [cell, folderLink(key)]),
  );
  const group = (key: string, title: string, content: Cell[]) => ({
    id: `${board}-${key}`,
    title,
    size,
    content,
    back,
  });
  return [
    ...pagesOf({ ...group('home', layout.home, core.map(cardCell)), links, isHome: true }),
    ...pagesOf(group('core', findFolder('core').titles[language], listedFolders.map(folderLink))),
    ...[...folderKeys].flatMap((key) =>
      pagesOf(
        group(key, findFolder(key).titles[language], findFolder(key).words[language].map(cardCell)),
      ),
    ),
  ];
}

/** Returns the packaged files' contents by path. */
export function compileBoards(): Record<string, Uint8Array> {
  const files: Record<string, Uint8Array> = {};
  const cards = new Map<string, Card>();
  for (const language of languages) {
    const layout = layouts[language];
    for (const word of readWords().words.values())
      if (word.labels[language].shown) cards.set(cardId(language, word), cardOf(language, word));

    const pages = sizes.flatMap((size) => boardPages(language, layout, size));
    const boards = sizes.map((size) => {
      const id = `${language}-${nameOf(size)}`;
      return { id, language, size, firstPage: `${id}-home-1`, title: nameOf(size) };
    });
    files[`aac/languages/${language}/pages`] = PageList.encode({ pages });
    files[`aac/languages/${language}/boards`] = BoardList.encode({ boards });
  }
  files['aac/languages/cards'] = CardList.encode({ cards: [...cards.values()] });
  return files;
}
