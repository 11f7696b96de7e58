import { describe, expect, it } from 'vitest';
import { catalogues, type Node } from './catalogues.ts';
import { differences } from './differences.ts';

const textsOf = (node: Node | undefined, path = ''): [string, string][] => {
  if (node === undefined) return [];
  if (typeof node === 'string') return [[path, node]];
  return Object.entries(node).flatMap(([name, child]) =>
    textsOf(child, path ? `${path}.${name}` : name),
  );
};

const placeholdersOf = (text: string) =>
  [...new Set([...text.matchAll(/(?:\{\{|%\{)(\w+)\}/g)].map((found) => found[1]))].sort();

const boldRunsOf = (text: string) => {
  const marks = text.match(/<[^>]*>/g) ?? [];
  expect(marks, text).toEqual(marks.map((_, at) => (at % 2 ? '</b>' : '<b>')));
  return marks.length / 2;
};

const isUnder = (names: readonly string[], key: string) =>
  names.some((name) => key === name || key.startsWith(`${name}.`));

const english = new Map(textsOf(catalogues.en));

describe.each(Object.entries(differences))('texts in %s', (language, differs) => {
  const texts = new Map(textsOf(catalogues[language as keyof typeof differences]));
  const ownLists = Object.keys(differs.ownLists);
  const isOwn = (key: string) => isUnder([...differs.plain, ...ownLists, ...differs.extra], key);
  const shared = [...texts].filter(([key]) => !isOwn(key) && english.has(key));

  it('have the keys of English, but for the listed ones', () => {
    const expected = [...english.keys()].filter(
      (key) => !isUnder(differs.missing, key) && !isOwn(key),
    );
    expect([...texts.keys()].filter((key) => !isOwn(key)).sort()).toEqual(expected.sort());
    const stale = differs.missing.filter(
      (name) => ![...english.keys()].some((key) => isUnder([name], key)),
    );
    expect(stale).toEqual([]);
    const single = [...differs.plain, ...differs.extra];
    expect(single.filter((key) => !texts.has(key))).toEqual([]);
    const lengths = ownLists.map((list) => {
      const positions = [...texts.keys()].filter((key) => isUnder([list], key));
      expect(positions.length, list).toBeGreaterThan(0);
      return [list, positions.length / 2];
    });
    expect(Object.fromEntries(lengths)).toEqual(differs.ownLists);
  });

  it('take the placeholders of English', () => {
    const wrong = shared.filter(([key, text]) => {
      const left = differs.without[key] ?? [];
      const expected = placeholdersOf(english.get(key) ?? '').filter(
        (name) => !left.includes(name),
      );
      return placeholdersOf(text).join() !== expected.join();
    });
    expect(wrong).toEqual([]);
  });

  it('mark the bold runs of English', () => {
    const wrong = shared.filter(([key, text]) => {
      const [runs, expected] = [boldRunsOf(text), boldRunsOf(english.get(key) ?? '')];
      return differs.bolder.includes(key) ? runs < expected : runs !== expected;
    });
    expect(wrong).toEqual([]);
  });

  it('are empty only where English is, or as listed', () => {
    const empty = [...texts].filter(([, text]) => text.trim() === '').map(([key]) => key);
    const allowed = [
      ...differs.empty,
      ...shared.map(([key]) => key).filter((key) => !english.get(key)),
    ];
    expect(empty.filter((key) => !allowed.includes(key))).toEqual([]);
  });

  it('name the seven weekdays and the ten digits apart', () => {
    const names = (group: string, of: string[]) => of.map((name) => texts.get(`${group}.${name}`));
    const days = names('mychild', ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun']);
    const digits = [...texts].filter(([key]) => isUnder(['numbers'], key)).map(([, text]) => text);
    expect([new Set(days).size, new Set(digits).size]).toEqual([7, 10]);
  });
});
