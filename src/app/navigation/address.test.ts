import { expect, test } from 'vitest';
import { parseUrl, url } from './address.ts';
import { createUrl } from './appUrl.ts';

const ORIGIN = 'kavunifamily://app.kavuni.com';

test('keeps special characters and the order of query parameters in a page URL', () => {
  expect(url()).toBe(`${ORIGIN}/`);
  expect(url('family/catalog')).toBe(`${ORIGIN}/family/catalog`);
  const query = { view: 'a&b=c ş+%', email: '', _x: '?#/' };
  const pageUrl = url('boarding', query);
  expect(pageUrl).toMatch(/boarding\?view=a%26b%3Dc%20[^&]*&email=&_x=/);
  expect(Object.entries(parseUrl(pageUrl).query)).toEqual(Object.entries(query));
});

test('parses malformed URLs without throwing', () => {
  for (const text of ['', '?', '%', '://', 'a?b', '/x?%zz=%&&=1#y'])
    expect(() => parseUrl(text)).not.toThrow();
  expect(parseUrl('/x?a=%zz&b=1').query).toEqual({ a: '%zz', b: '1' });
});

test.each([
  ['/child?page=home', '/child'],
  ['kavunifamily://app.kavuni.com/family/catalog', '/family/catalog'],
  ['com.corvanta.kavuni://app/family', '/family'],
  ['kavunifamily://wiki?slug=first-words', '/family/wiki/page/first-words'],
  ['kavunifamily://useractivity/wiki.first-words', '/family/wiki/page/first-words'],
  ['com.kavuni.app://useractivity/game.g1', '/family/catalog/game/g1'],
  ['kavunifamily://useractivity/other', ''],
  ['kavunifamily://elsewhere/family', '/preflight'],
  ['https://kavuni.com/', '/preflight'],
  ['https://www.kavuni.com/en/game/g1/', '/family/catalog/game/g1'],
  ['https://www.lumestaravin.com/tr/oyunlar', '/family/catalog'],
  ['https://kavuni.com/en/blog/first-words', '/family/wiki'],
  ['https://kavuni.com/constructor', '/family/wiki/page/constructor'],
  ['https://kavuni.com.example.com/en/games', '/preflight'],
  ['https://kavuni.com@example.com/en/games', '/preflight'],
])('converts the link %s to the path "%s"', (link, path) => {
  expect(createUrl(link)).toMatchObject({ path, original: link });
});
