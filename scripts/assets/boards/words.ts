import { readFileSync } from 'node:fs';
import { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';

export const languages = ['en', 'tr'] as const;
export type Language = (typeof languages)[number];

export interface Label {
  text: string;
  /** Spoken in place of the text; empty when that is spoken. */
  spoken: string;
  /** Whether it stands on the pages of its language. */
  shown: boolean;
}

export interface Word {
  key: string;
  /** Key of the folder that lists it. */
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
  const shown = !column.startsWith('(');
  const [text, spoken = ''] = (shown ? column : column.slice(1, -1)).split(' = ');
  return { text, spoken, shown };
}

function readSymbol(key: string, column: string): string {
  if (column.startsWith('@@')) return column.slice(2);
  return symbolOf(column.startsWith('@') ? column.slice(1) : key);
}

/** "A/B" is A in English and B in Turkish, where words take case endings, which only nouns offer. */
function readTypes(column: string): Word['types'] | undefined {
  const [en, other = ['PEOPLE', 'PLACE'].includes(en) ? 'NOUN' : en] = column.split('/');
  const types = { en: typeNamed(en), tr: typeNamed(other) };
  return types.en && types.tr ? types : undefined;
}

const typeNamed = (name: string) => WordType[name as keyof typeof WordType];

const source = new URL('../../../assets-src/boards/words.txt', import.meta.url);

export function readWords(text = readFileSync(source, 'utf8')) {
  const words = new Map<string, Word>();
  const folders: Folder[] = [];
  // A word may be borrowed from a folder further down, so the folders are filled at the end.
  const fills: (() => void)[] = [];
  for (const [place, line] of text.split('\n').entries()) {
    if (!line || line.startsWith('#')) continue;
    const fail = (what: string) => new Error(`words.txt, line ${place + 1}: ${what}`);
    const folder = folders.at(-1);
    const fill = (key: string, only = '') =>
      fills.push(() => {
        const word = words.get(key);
        if (!word) throw fail(`no word "${key}"`);
        for (const language of languages)
          if (word.labels[language].shown && (!only || only === language))
            folder?.words[language].push(word);
      });

    if (line.startsWith('== ')) {
      const [key, en, tr, picture] = line.slice(3).split(' | ');
      if (!picture) throw fail('a folder has four columns');
      const titles = { en: readLabel(en).text, tr: readLabel(tr).text };
      folders.push({ key, titles, symbol: symbolOf(`folder-${key}`), words: { en: [], tr: [] } });
    } else if (!folder) {
      throw fail('a word needs a folder above it');
    } else if (line.startsWith('+ ')) {
      const [key, only] = line.slice(2).split(' | ');
      fill(key, only);
    } else {
      const [key, en, tr, type, picture] = line.split(' | ');
      if (!picture) throw fail('a word has five columns');
      const types = readTypes(type);
      if (!types) throw fail(`no word type "${type}"`);
      if (words.has(key)) throw fail(`"${key}" stands here twice`);
      const labels = { en: readLabel(en), tr: readLabel(tr) };
      words.set(key, { key, folder: folder.key, labels, types, symbol: readSymbol(key, picture) });
      fill(key);
    }
  }
  for (const fill of fills) fill();
  return { words, folders };
}
