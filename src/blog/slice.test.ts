import { expect, test } from 'vitest';
import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import type { WikiPost } from './post.ts';
import { wiki } from './slice.ts';

installTestHost();

const post = (slug: string, title: string, revision?: number): WikiPost => ({
  ...Content.create({ slug, title }),
  revision,
});

test.each([
  ['newer', 1, 2, 'new'],
  ['equally old', 1, 1, 'old'],
  ['whole, for a summary', undefined, 1, 'new'],
])('a post that is %s', (_case, held, incoming, title) => {
  const before = [post('a', 'old', held), post('b', 'old', 1)];
  const state = wiki(undefined, { type: 'WikiFetchSuccess', contents: before });
  const contents = [post('a', 'new', incoming)];
  const after = wiki(state, { type: 'WikiFetchSuccess', contents });
  expect(after.contents.map((item) => [item.slug, item.title])).toEqual([
    ['a', title],
    ['b', 'old'],
  ]);
});

test('a read post is remembered once, also by the next start', () => {
  const read = wiki(undefined, { type: 'WikiReadSet', slug: 'a' });
  expect(wiki(read, { type: 'WikiReadSet', slug: 'a' }).readPosts).toEqual(['a']);
  expect(wiki(undefined, { type: 'WikiReadPrepare' }).readPosts).toEqual(['a']);
});
