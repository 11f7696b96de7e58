import { dayjs } from '#i18n/dates.ts';
import { toMsOptional } from '#messages/time.ts';
import { categoryTitle, VIDEO } from './categories.ts';
import type { WikiPost } from './post.ts';
import { getReadWikiPosts } from './readPosts.ts';

const MOST_RELATED = 3;

/** What the lists show of a post. */
export interface WikiCardItem {
  slug: string;
  title: string;
  category: string;
  image: string;
  /** Written out in the app's language. */
  date: string;
  /** Minutes to read. */
  subtitle: string;
  tag?: 'read';
}

export const longDate = (post: WikiPost): string => dayjs(toMsOptional(post.date)).format('LL');

const newestFirst = (posts: WikiPost[]) =>
  posts.sort((a, b) => toMsOptional(b.date) - toMsOptional(a.date));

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
