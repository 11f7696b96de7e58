import { dayjs } from '#i18n/dates.ts';
import { toMsOptional } from '#messages/time.ts';
import { categoryTitle, VIDEO } from './categories.ts';
import type { WikiPost } from './post.ts';
import { getReadWikiPosts } from './readPosts.ts';

const MAX_RELATED = 3;
const MAX_TIME_MS = Date.UTC(9999, 11, 31);

/** A post as shown in lists. */
export interface WikiCardItem {
  slug: string;
  title: string;
  category: string;
  image: string;
  /** Formatted in the app's language; empty for a post without a date. */
  date: string;
  /** Reading time in minutes. */
  subtitle: string;
  tag?: 'read';
}

/** Returns the publication time in ms; 0 if the date is missing or invalid. */
export function publishedAt({ date }: WikiPost): number {
  const time = toMsOptional(date);
  return time > 0 && time < MAX_TIME_MS ? time : 0;
}

export function longDate(post: WikiPost): string {
  const time = publishedAt(post);
  return time ? dayjs(time).format('LL') : '';
}

const newestFirst = (posts: WikiPost[]) => posts.sort((a, b) => publishedAt(b) - publishedAt(a));

/** Returns cards for the posts in a language, except videos, the newest first. */
export function filterData(posts: readonly WikiPost[], language: string): WikiCardItem[] {
  const readSlugs = new Set(getReadWikiPosts());
  const shownPosts = posts.filter((post) => post.language === language && post.category !== VIDEO);
  return newestFirst(shownPosts).map((post) => ({
    slug: post.slug,
    title: post.title,
    category: categoryTitle(post.category, language),
    image: post.thumbnail,
    date: longDate(post),
    subtitle: String(post.timeToRead),
    tag: readSlugs.has(post.slug) ? 'read' : undefined,
  }));
}

/** Returns the newest other posts of the same category and language. */
export function getRelatedWikis(post: WikiPost | undefined, posts: readonly WikiPost[]) {
  if (!post) return [];
  const { slug, category, language } = post;
  const relatedPosts = posts.filter(
    (other) => other.slug !== slug && other.category === category && other.language === language,
  );
  return newestFirst(relatedPosts).slice(0, MAX_RELATED);
}
