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

/** Their words name somebody who acts, which the grammar has to know. */
const LIVING = ['people', 'animals'];

const cardId = (language: Language, word: Word) =>
  word.types[language] === word.types.en ? word.key : `${word.key}-${language}`;

function cardOf(language: Language, word: Word): Card {
  const { en, tr } = word.labels;
  return {
    id: cardId(language, word),
    text: en.text,
    tts: en.spoken,
    wordType: word.types[language],
    tags: LIVING.includes(word.folder) ? [word.folder] : [],
    image: { svg: word.symbol },
    textTranslations: { tr: tr.text },
    // Without one of its own a card is spoken as in English.
    ttsTranslations: en.spoken || tr.spoken ? { tr: tr.spoken || tr.text } : {},
  };
}

/** A grid's cells from the inside out: those of the smaller boards come first. */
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
  /** On every page of the group. */
  links?: Record<string, Cell>;
  /** The top left cell of every page but the first one of a board. */
  back: Cell;
  isFirst?: boolean;
}

/** Fills as many pages as the content needs, joined by an arrow in the last cell. */
function pagesOf({ id, title, size, content, links = {}, back, isFirst }: Group): Page[] {
  const pages: Page[] = [];
  const cells = cellsOf(size);
  const corner = `${size.height - 1},${size.width - 1}`;
  let rest = content;
  do {
    const number = pages.length;
    const grid = new Map<string, Cell>();
    for (const cell of cells) if (links[cell]) grid.set(cell, links[cell]);
    if (number || !isFirst) grid.set('0,0', back);
    // A finger that leafs through the pages must not meet a word in the arrow's place.
    const places = cells.length - grid.size - (number ? 1 : 0);
    if (rest.length > places) {
      const image = { svg: 'arrow-next' };
      const link = { link: `${id}-${number + 2}`, title: '', image, customAction: 'next' };
      grid.set(corner, { link });
    }
    const free = cells.filter((cell) => !grid.has(cell) && !(number && cell === corner));
    for (const [place, cell] of rest.slice(0, free.length).entries()) grid.set(free[place], cell);
    rest = rest.slice(free.length);

    const items: Record<string, object> = {};
    for (let index = 0; index < cells.length; index++) {
      const cell = grid.get(`${Math.floor(index / size.width)},${index % size.width}`);
      const kind = !cell ? 'EMPTY' : 'link' in cell ? 'LINK' : 'CARD';
      items[index] = { index, type: PageItemType[kind], ...cell };
    }
    pages.push({
      id: `${id}-${number + 1}`,
      uniqueName: number ? `${title} ${number + 1}` : title,
      size,
      items,
      annotations: { group: id, indexInGroup: String(number) },
    });
  } while (rest.length);
  return pages;
}

function boardPages(language: Language, layout: Layout, size: Size): Page[] {
  const { words, folders } = readWords();
  const board = `${language}-${nameOf(size)}`;
  const firstPage = `${board}-home-1`;
  const find = (key: string): Folder => {
    const folder = folders.find((one) => one.key === key);
    if (!folder) throw new Error(`layout.ts: no folder "${key}"`);
    return folder;
  };
  const card = (word: Word) => ({ cardId: cardId(language, word) });
  const folderLink = (key: string) => {
    const { titles, symbol } = find(key);
    const image = { svg: symbol };
    const link = { link: `${board}-${key}-1`, title: titles[language], image };
    return { link: { ...link, visual: PageLinkVisual.FOLDER } };
  };

  const listed = keysOf(layout.folders);
  const folderKeys = new Set([...listed, ...Object.values(layout.links)]);
  folderKeys.delete('core');
  const core = keysOf(layout.core).map((key) => {
    const word = words.get(key);
    if (!word?.labels[language].shown)
      throw new Error(`layout.ts: no word "${key}" in ${language}`);
    return word;
  });
  const placed = new Set([...core, ...[...folderKeys].flatMap((key) => find(key).words[language])]);
  for (const word of words.values())
    if (word.labels[language].shown && !placed.has(word))
      throw new Error(`layout.ts: "${word.key}" has no place in ${language}`);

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
    ...pagesOf({ ...group('home', layout.home, core.map(card)), links, isFirst: true }),
    ...pagesOf(group('core', find('core').titles[language], listed.map(folderLink))),
    ...[...folderKeys].flatMap((key) =>
      pagesOf(group(key, find(key).titles[language], find(key).words[language].map(card))),
    ),
  ];
}

/** The packaged files by their names. */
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
