import { setItem } from '#sdk/storage/index.ts';
import { getJsonItem } from '#sdk/storage/tryRead.ts';

export const READ_POSTS_KEY = 'WIKI_READ';

/** Returns slugs in the order of reading. */
export const getReadWikiPosts = (): string[] => getJsonItem(READ_POSTS_KEY) ?? [];

export const isWikiRead = (slug: string): boolean => getReadWikiPosts().includes(slug);

export function markAsRead(slug: string): string[] {
  const readSlugs = getReadWikiPosts();
  if (readSlugs.includes(slug)) return readSlugs;
  const posts = [...readSlugs, slug];
  setItem(READ_POSTS_KEY, JSON.stringify(posts));
  return posts;
}
