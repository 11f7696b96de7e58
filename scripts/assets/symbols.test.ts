import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { KavuniAacMediaCacheNames, namedSymbols } from '#assets/symbols/index.ts';
import { CardList, PageList } from '#messages/generated/kavuni/aac/v1/aac.ts';

const names =
  'a1 a2 a3 b1 b2 b3 c1 c2 c3 d1 d2 d3 e1 e3 e4 past now future not plural adjective comperative ' +
  'superlative can please i me my mine you your yours he him his she her hers it its we us our ours ' +
  'they them their theirs that hello arrow-next arrow-prev clear close copy delete edit emptyStar ' +
  'filledStar favorites keyboard pdf recentPhrases settings share 2 3 4 5 6 7 8 9 10';

test('has exactly the symbols that screens use by name', () => {
  expect(Object.keys(namedSymbols).sort()).toEqual(names.split(' ').sort());
});

test('loads every symbol as a list of SVG paths, each with a colour', () => {
  for (const [name, load] of [
    ...Object.entries(namedSymbols),
    ...Object.entries(KavuniAacMediaCacheNames),
  ]) {
    const drawing = load();
    expect(drawing.length, name).toBeGreaterThan(0);
    expect(new Set(drawing.map(({ d }) => d)).size, name).toBe(drawing.length);
    for (const { d, fill, stroke } of drawing) {
      expect(d, name).toMatch(/^M[-\d. a-zA-Z]+$/);
      expect(stroke ?? fill, name).toMatch(/^#[0-9a-f]{6}([0-9a-f]{2})?$/);
    }
    expect(load()).toBe(drawing);
  }
});

test('has a symbol for every card and link of the packaged boards', () => {
  const readAsset = (file: string) =>
    new Uint8Array(readFileSync(`src/assets/packaged/aac/languages/${file}`));
  const links = ['en/pages', 'tr/pages']
    .flatMap((file) => PageList.decode(readAsset(file)).pages)
    .flatMap((page) => Object.values(page.items))
    .flatMap(({ link }) => link ?? []);
  const names = [...CardList.decode(readAsset('cards')).cards, ...links].map(
    ({ image }) => image?.svg,
  );
  const missingSymbols = names.filter(
    (svg) => !namedSymbols[svg ?? ''] && !KavuniAacMediaCacheNames[svg ?? ''],
  );
  expect(names.length).toBeGreaterThan(450);
  expect([...new Set(missingSymbols)]).toEqual([]);
});
