import { setItem } from '#sdk/storage/index.ts';
import { getJsonItem } from '#sdk/storage/tryRead.ts';

export const READ_POSTS_KEY = 'WIKI_READ';

/** Returns the slugs of the posts that the parent has read, in the order of reading. */
export const getReadWikiPosts = (): string[] => getJsonItem(READ_POSTS_KEY) ?? [];

export const isWikiRead = (slug: string): boolean => getReadWikiPosts().includes(slug);

export function markAsRead(slug: string): string[] {
  const slugsOfReadPosts = getReadWikiPosts();
  if (slugsOfReadPosts.includes(slug)) return slugsOfReadPosts;
  const newSlugs = [...slugsOfReadPosts, slug];
  setItem(READ_POSTS_KEY, JSON.stringify(newSlugs));
  return newSlugs;
}
