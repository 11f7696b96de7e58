import { describe, expect, it } from 'vitest';
import { catalogues, type Node } from './catalogues.ts';
import { differences } from './differences.ts';

const listTexts = (node: Node | undefined, path = ''): [string, string][] => {
  if (node === undefined) return [];
  if (typeof node === 'string') return [[path, node]];
  return Object.entries(node).flatMap(([name, child]) =>
    listTexts(child, path ? `${path}.${name}` : name),
  );
};

const placeholdersOf = (text: string) =>
  [...new Set([...text.matchAll(/(?:\{\{|%\{)(\w+)\}/g)].map((found) => found[1]))].sort();

const countBoldRuns = (text: string) => {
  const tags = text.match(/<[^>]*>/g) ?? [];
  expect(tags, text).toEqual(tags.map((_, index) => (index % 2 ? '</b>' : '<b>')));
  return tags.length / 2;
};

const isUnder = (names: readonly string[], key: string) =>
  names.some((name) => key === name || key.startsWith(`${name}.`));

const englishTexts = new Map(listTexts(catalogues.en));

describe.each(Object.entries(differences))('texts in %s', (language, difference) => {
  const texts = new Map(listTexts(catalogues[language as keyof typeof differences]));
  const otherListKeys = Object.keys(difference.otherLists);
  const isListed = (key: string) =>
    isUnder([...difference.singleForm, ...otherListKeys, ...difference.extra], key);
  const sharedTexts = [...texts].filter(([key]) => !isListed(key) && englishTexts.has(key));

  it('have the same keys as English, except for the listed differences', () => {
    const expected = [...englishTexts.keys()].filter(
      (key) => !isUnder(difference.missing, key) && !isListed(key),
    );
    expect([...texts.keys()].filter((key) => !isListed(key)).sort()).toEqual(expected.sort());
    const unusedEntries = difference.missing.filter(
      (name) => ![...englishTexts.keys()].some((key) => isUnder([name], key)),
    );
    expect(unusedEntries).toEqual([]);
    const listedKeys = [...difference.singleForm, ...difference.extra];
    expect(listedKeys.filter((key) => !texts.has(key))).toEqual([]);
    const listLengths = otherListKeys.map((list) => {
      const itemKeys = [...texts.keys()].filter((key) => isUnder([list], key));
      expect(itemKeys.length, list).toBeGreaterThan(0);
      return [list, itemKeys.length / 2];
    });
    expect(Object.fromEntries(listLengths)).toEqual(difference.otherLists);
  });

  it('have the same placeholders as English, except for the listed ones', () => {
    const wrongTexts = sharedTexts.filter(([key, text]) => {
      const omittedNames = difference.omittedPlaceholders[key] ?? [];
      const expected = placeholdersOf(englishTexts.get(key) ?? '').filter(
        (name) => !omittedNames.includes(name),
      );
      return placeholdersOf(text).join() !== expected.join();
    });
    expect(wrongTexts).toEqual([]);
  });

  it('have as many bold runs as English, or more where listed', () => {
    const wrongTexts = sharedTexts.filter(([key, text]) => {
      const [runs, expected] = [countBoldRuns(text), countBoldRuns(englishTexts.get(key) ?? '')];
      return difference.moreBold.includes(key) ? runs < expected : runs !== expected;
    });
    expect(wrongTexts).toEqual([]);
  });

  it('are empty only where English is empty, or where listed', () => {
    const emptyKeys = [...texts].filter(([, text]) => text.trim() === '').map(([key]) => key);
    const allowedKeys = [
      ...difference.empty,
      ...sharedTexts.map(([key]) => key).filter((key) => !englishTexts.get(key)),
    ];
    expect(emptyKeys.filter((key) => !allowedKeys.includes(key))).toEqual([]);
  });

  it('name each weekday and each digit differently', () => {
    const getNames = (group: string, of: string[]) =>
      of.map((name) => texts.get(`${group}.${name}`));
    const days = getNames('mychild', ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun']);
    const digits = [...texts].filter(([key]) => isUnder(['numbers'], key)).map(([, text]) => text);
    expect([new Set(days).size, new Set(digits).size]).toEqual([7, 10]);
  });
});
