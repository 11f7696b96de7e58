import { setItem } from '#sdk/storage/index.ts';
import { readableJson } from '#sdk/storage/readable.ts';

export const READ_POSTS_KEY = 'WIKI_READ';

/** The slugs of the posts that the parent has read, in the order of reading. */
export const getReadWikiPosts = (): string[] => readableJson(READ_POSTS_KEY) ?? [];

export const isWikiRead = (slug: string): boolean => getReadWikiPosts().includes(slug);

export function markAsRead(slug: string): string[] {
  const known = getReadWikiPosts();
  if (known.includes(slug)) return known;
  const posts = [...known, slug];
  setItem(READ_POSTS_KEY, JSON.stringify(posts));
  return posts;
}
