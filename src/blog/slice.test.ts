import { expect, test } from 'vitest';
import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import type { WikiPost } from './post.ts';
import { wiki } from './slice.ts';

installTestHost();

const createPost = (slug: string, title: string, revision?: number): WikiPost => ({
  ...Content.create({ slug, title }),
  revision,
});

test.each([
  ['replaces a post with a newer revision', 1, 2, 'new'],
  ['keeps a post when the same revision arrives', 1, 1, 'old'],
  ['replaces a summary with the complete post', undefined, 1, 'new'],
])('%s', (_case, storedRevision, newRevision, title) => {
  const before = [createPost('a', 'old', storedRevision), createPost('b', 'old', 1)];
  const state = wiki(undefined, { type: 'WikiFetchSuccess', contents: before });
  const contents = [createPost('a', 'new', newRevision)];
  const newState = wiki(state, { type: 'WikiFetchSuccess', contents });
  expect(newState.contents.map((item) => [item.slug, item.title])).toEqual([
    ['a', title],
    ['b', 'old'],
  ]);
});

test('stores a read post once, and loads it after a restart', () => {
  const stateAfterReading = wiki(undefined, { type: 'WikiReadSet', slug: 'a' });
  expect(wiki(stateAfterReading, { type: 'WikiReadSet', slug: 'a' }).readPosts).toEqual(['a']);
  expect(wiki(undefined, { type: 'WikiReadPrepare' }).readPosts).toEqual(['a']);
});
