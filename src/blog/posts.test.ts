import { beforeEach, expect, test, vi } from 'vitest';
import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import type { Init } from '#messages/message.ts';
import { toTimestamp } from '#messages/time.ts';
import { installTestHost } from '../../shell/testing/host.ts';

installTestHost();
beforeEach(() => vi.resetModules());

const createPost = (slug: string, fields: Init<Content> = {}) =>
  Content.create({ slug, title: slug, language: 'en', category: 'play', revision: 1, ...fields });

test('stores the newest revision of each post, and none with a negative revision', async () => {
  const { cachedItems, cacheWiki, getWikiText } = await import('./cachedPosts.ts');
  cacheWiki([
    createPost('a', { markdown: 'first' }),
    createPost('zero', { revision: 0, markdown: 'zero' }),
  ]);
  cacheWiki([
    createPost('a', { markdown: 'same revision' }),
    createPost('zero', { markdown: 'one' }),
    createPost('negative', { revision: -1 }),
  ]);
  expect(['a', 'zero', 'negative'].map(getWikiText)).toEqual(['first', 'one', undefined]);
  cacheWiki([createPost('a', { revision: 2, date: toTimestamp(5000), markdown: 'second' })]);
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

test('lists the posts of a language and the related posts of a post, newest first', async () => {
  const { storeWikiCategories, categoriesIn } = await import('./categories.ts');
  const { filterData, getRelatedWikis } = await import('./posts.ts');
  const { markAsRead } = await import('./readPosts.ts');
  const createCategory = (slug: string, title: Record<string, string>) => ({ slug, title });
  storeWikiCategories([
    createCategory('talk', { en: 'Talking' }),
    createCategory('play', { en: 'Playing' }),
    createCategory('rest', { tr: 'Dinlenme' }),
    createCategory('video', { en: 'Video' }),
    // The stored JSON of this category has no `title`.
    createCategory('nameless', {}),
  ]);
  markAsRead('old');
  const posts = [
    createPost('undated'),
    createPost('odd', { date: { seconds: 10n ** 17n, nanos: 0 }, category: 'nameless' }),
    createPost('old', { date: toTimestamp(Date.UTC(2024, 4, 1, 12)), category: 'gone' }),
    createPost('new', { date: toTimestamp(Date.UTC(2025, 0, 31, 12)) }),
    createPost('film', { category: 'video' }),
    createPost('yeni', { language: 'tr' }),
  ];
  const shownCards = filterData(posts, 'en');
  expect(shownCards.map(({ slug, category, date, tag }) => [slug, category, date, tag])).toEqual([
    ['new', 'Playing', 'January 31, 2025', undefined],
    ['old', '', 'May 1, 2024', 'read'],
    ['undated', 'Playing', '', undefined],
    ['odd', '', '', undefined],
  ]);
  expect(getRelatedWikis(posts[0], posts).map(({ slug }) => slug)).toEqual(['new']);
  expect(getRelatedWikis(undefined, posts)).toEqual([]);

  storeWikiCategories([createCategory('new', { en: 'New' })]);
  expect(categoriesIn('en').map(({ title }) => title)).toEqual(['Playing', 'Talking']);
});

test('treats unreadable stored lists as empty, and stores new ones', async () => {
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
  ['a long article is unread at its beginning', 0, 2000, 800, 0],
  ['a long article is read shortly before its end', 1200, 2000, 800, 1],
  ['a short article is read if all of it is visible at once', 0, 300, 800, 1],
  ['a short article is unread while its end is hidden', 0, 700, 800, 0],
  ['a short article is read when its end is visible', 157.6, 700, 800, 1],
])('%s', async (_case, offset, articleHeight, windowHeight, expected) => {
  const { readFraction } = await import('./readingProgress.ts');
  expect(readFraction(offset, articleHeight, windowHeight)).toBe(expected);
});
