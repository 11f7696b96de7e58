import { readFileSync } from 'node:fs';
import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';

export const languages = ['en', 'tr'] as const;
export type Language = (typeof languages)[number];

export interface Label {
  text: string;
  /** Text for the speech engine, or empty to speak `text`. */
  spoken: string;
  /** Whether the boards in this language have the word. */
  shown: boolean;
}

export interface Word {
  key: string;
  /** Key of the folder in which words.txt defines the word. */
  folder: string;
  labels: Record<Language, Label>;
  types: Record<Language, WordType>;
  symbol: string;
}

export interface Folder {
  key: string;
  titles: Record<Language, string>;
  symbol: string;
  words: Record<Language, Word[]>;
}

export const symbolOf = (key: string) => `aac/symbols/${key}`;

function readLabel(column: string): Label {
  const isShown = !column.startsWith('(');
  const [text, spoken = ''] = (isShown ? column : column.slice(1, -1)).split(' = ');
  return { text, spoken, shown: isShown };
}

function readSymbol(key: string, column: string): string {
  if (column.startsWith('@@')) return column.slice(2);
  return symbolOf(column.startsWith('@') ? column.slice(1) : key);
}

/**
 * Reads a word's types: "A/B" is type A in English and B in Turkish, and "A" is the same type in
 * both. But "PEOPLE" or "PLACE" becomes NOUN in Turkish, since these two would offer no case endings.
 */
function readTypes(column: string): Word['types'] | undefined {
  const [en, tr = ['PEOPLE', 'PLACE'].includes(en) ? 'NOUN' : en] = column.split('/');
  const types = { en: typeNamed(en), tr: typeNamed(tr) };
  return types.en && types.tr ? types : undefined;
}

const typeNamed = (name: string) => WordType[name as keyof typeof WordType];

const source = new URL('../../../assets-src/boards/words.txt', import.meta.url);

export function readWords(text = readFileSync(source, 'utf8')) {
  const words = new Map<string, Word>();
  const folders: Folder[] = [];
  // A line with "+" may name a word that is defined further down, so fill the folders at the end.
  const pendingFills: (() => void)[] = [];
  for (const [lineIndex, line] of text.split('\n').entries()) {
    if (!line || line.startsWith('#')) continue;
    const createError = (problem: string) =>
      new Error(`words.txt, line ${lineIndex + 1}: ${problem}`);
    const folder = folders.at(-1);
    const addToFolder = (key: string, onlyLanguage = '') =>
      pendingFills.push(() => {
        const word = words.get(key);
        if (!word) throw createError(`no word "${key}"`);
        for (const language of languages)
          if (word.labels[language].shown && (!onlyLanguage || onlyLanguage === language))
            folder?.words[language].push(word);
      });

    if (line.startsWith('== ')) {
      const [key, en, tr, picture] = line.slice(3).split(' | ');
      if (!picture) throw createError('a folder has four columns');
      const titles = { en: readLabel(en).text, tr: readLabel(tr).text };
      folders.push({ key, titles, symbol: symbolOf(`folder-${key}`), words: { en: [], tr: [] } });
    } else if (!folder) {
      throw createError('a word needs a folder above it');
    } else if (line.startsWith('+ ')) {
      const [key, onlyLanguage] = line.slice(2).split(' | ');
      addToFolder(key, onlyLanguage);
    } else {
      const [key, en, tr, type, picture] = line.split(' | ');
      if (!picture) throw createError('a word has five columns');
      const types = readTypes(type);
      if (!types) throw createError(`no word type "${type}"`);
      if (words.has(key)) throw createError(`"${key}" is defined twice`);
      const labels = { en: readLabel(en), tr: readLabel(tr) };
      words.set(key, { key, folder: folder.key, labels, types, symbol: readSymbol(key, picture) });
      addToFolder(key);
    }
  }
  for (const fillFolder of pendingFills) fillFolder();
  return { words, folders };
}
