import { beforeEach, expect, test, vi } from 'vitest';
import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import type { Init } from '#messages/message.ts';
import { toTimestamp } from '#messages/time.ts';
import { installTestHost } from '../../shell/testing/host.ts';

installTestHost();
beforeEach(() => vi.resetModules());

const post = (slug: string, more: Init<Content> = {}) =>
  Content.create({ slug, title: slug, language: 'en', category: 'play', revision: 1, ...more });

test('the device keeps the newest revision of each post, whatever comes with it', async () => {
  const { cachedItems, cacheWiki, getWikiText } = await import('./cachedPosts.ts');
  cacheWiki([post('a', { markdown: 'first' }), post('zero', { revision: 0, markdown: 'zero' })]);
  cacheWiki([
    post('a', { markdown: 'same revision' }),
    post('zero', { markdown: 'one' }),
    // Has no date either.
    post('negative', { revision: -1 }),
  ]);
  expect(['a', 'zero', 'negative'].map(getWikiText)).toEqual(['first', 'one', undefined]);
  cacheWiki([post('a', { revision: 2, date: toTimestamp(5000), markdown: 'second' })]);
  expect(getWikiText('a')).toBe('second');
  expect(cachedItems().find(({ slug }) => slug === 'a')).toEqual({
    slug: 'a',
    title: 'a',
    language: 'en',
    thumbnail: '',
    date: toTimestamp(5000),
    category: 'play',
    timeToRead: 0,
  });
});

test('lists the posts of a language, the newest first, and those related to one', async () => {
  const { storeWikiCategories, categoriesIn } = await import('./categories.ts');
  const { filterData, getRelatedWikis } = await import('./posts.ts');
  const { markAsRead } = await import('./readPosts.ts');
  const category = (slug: string, title: Record<string, string>) => ({ slug, title });
  storeWikiCategories([
    category('talk', { en: 'Talking' }),
    category('play', { en: 'Playing' }),
    category('rest', { tr: 'Dinlenme' }),
    category('video', { en: 'Video' }),
    // Is kept without its titles.
    category('nameless', {}),
  ]);
  markAsRead('old');
  const posts = [
    post('undated'),
    post('odd', { date: { seconds: 10n ** 17n, nanos: 0 }, category: 'nameless' }),
    post('old', { date: toTimestamp(Date.UTC(2024, 4, 1, 12)), category: 'gone' }),
    post('new', { date: toTimestamp(Date.UTC(2025, 0, 31, 12)) }),
    post('film', { category: 'video' }),
    post('yeni', { language: 'tr' }),
  ];
  const shown = filterData(posts, 'en');
  expect(shown.map(({ slug, category, date, tag }) => [slug, category, date, tag])).toEqual([
    ['new', 'Playing', 'January 31, 2025', undefined],
    ['old', '', 'May 1, 2024', 'read'],
    ['undated', 'Playing', '', undefined],
    ['odd', '', '', undefined],
  ]);
  expect(getRelatedWikis(posts[0], posts).map(({ slug }) => slug)).toEqual(['new']);
  expect(getRelatedWikis(undefined, posts)).toEqual([]);

  storeWikiCategories([category('new', { en: 'New' })]);
  expect(categoriesIn('en').map(({ title }) => title)).toEqual(['Playing', 'Talking']);
});

test('lists that can no longer be read are empty, and fill again', async () => {
  const { setItem } = await import('#sdk/storage/index.ts');
  for (const key of ['WIKI_READ', 'WIKI_CATEGORIES']) setItem(key, '["pl');
  const { categoriesIn, storeWikiCategories } = await import('./categories.ts');
  const { markAsRead } = await import('./readPosts.ts');
  expect(categoriesIn('en')).toEqual([]);
  expect(markAsRead('a')).toEqual(['a']);
  storeWikiCategories([{ slug: 'play', title: { en: 'Playing' } }]);
  expect(categoriesIn('en')).toEqual([{ slug: 'play', title: 'Playing' }]);
});

test.each([
  ['a long article at its beginning', 0, 2000, 800, 0],
  ['a long one when its words are through', 1200, 2000, 800, 1],
  ['a short one that shows whole', 0, 300, 800, 1],
  ['a short one partly under the edge', 0, 700, 800, 0],
  ['the same, scrolled to its end', 157.6, 700, 800, 1],
])('%s', async (_case, offset, article, frame, expected) => {
  const { readFraction } = await import('./readingProgress.ts');
  expect(readFraction(offset, article, frame)).toBe(expected);
});
