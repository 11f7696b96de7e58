import { dayjs } from '#i18n/dates.ts';
import { toMsOptional } from '#messages/time.ts';
import { categoryTitle, VIDEO } from './categories.ts';
import type { WikiPost } from './post.ts';
import { getReadWikiPosts } from './readPosts.ts';

const MOST_RELATED = 3;
const LATEST = Date.UTC(9999, 11, 31);

/** What the lists show of a post. */
export interface WikiCardItem {
  slug: string;
  title: string;
  category: string;
  image: string;
  /** Written out in the app's language; empty for a post without one. */
  date: string;
  /** Minutes to read. */
  subtitle: string;
  tag?: 'read';
}

/** When a post came out, in ms; 0 for one without a date, or with one that can't be. */
export function publishedAt({ date }: WikiPost): number {
  const time = toMsOptional(date);
  return time > 0 && time < LATEST ? time : 0;
}

export function longDate(post: WikiPost): string {
  const time = publishedAt(post);
  return time ? dayjs(time).format('LL') : '';
}

const newestFirst = (posts: WikiPost[]) => posts.sort((a, b) => publishedAt(b) - publishedAt(a));

/** The cards of the posts in a language, the newest first. */
export function filterData(posts: readonly WikiPost[], language: string): WikiCardItem[] {
  const read = new Set(getReadWikiPosts());
  const shown = posts.filter((post) => post.language === language && post.category !== VIDEO);
  return newestFirst(shown).map((post) => ({
    slug: post.slug,
    title: post.title,
    category: categoryTitle(post.category, language),
    image: post.thumbnail,
    date: longDate(post),
    subtitle: String(post.timeToRead),
    tag: read.has(post.slug) ? 'read' : undefined,
  }));
}

/** The newest others of the same category and language. */
export function getRelatedWikis(post: WikiPost | undefined, posts: readonly WikiPost[]) {
  if (!post) return [];
  const { slug, category, language } = post;
  const related = posts.filter(
    (other) => other.slug !== slug && other.category === category && other.language === language,
  );
  return newestFirst(related).slice(0, MOST_RELATED);
}
