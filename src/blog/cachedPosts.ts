import { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { toMsOptional, toTimestamp } from '#messages/time.ts';
import { createLogger } from '#sdk/logger.ts';
import { storage, upsertRows, WikiTable } from '#sdk/storage/index.ts';
import type { WikiPost } from './post.ts';

const logger = createLogger('wiki');

/** A stored post is only replaced by a newer revision. */
export function cacheWiki(posts: readonly Content[]): void {
  const receivedAt = Date.now();
  const rows = posts
    .filter(({ revision }) => revision >= 0)
    .map((post) => [
      post.slug,
      post.language,
      receivedAt,
      post.revision,
      post.title,
      post.category,
      toMsOptional(post.date),
      post.thumbnail,
      post.timeToRead,
      post.markdown,
      Content.encode(post),
    ]);
  storage().transaction('DEFERRED', (db) => {
    upsertRows(db, WikiTable, rows);
    return undefined;
  });
}

type Row = [string, string, string, string, number, string, number];

/** Returns summaries of the stored posts. */
export function cachedItems(): WikiPost[] {
  const { value = [] } = storage()
    .db.query<Row>(
      `SELECT slug, title, language, image, available_at, category, time_to_read FROM ${WikiTable}`,
    )
    .map(([slug, title, language, thumbnail, availableAt, category, timeToRead]) => ({
      slug,
      title,
      language,
      thumbnail,
      date: toTimestamp(availableAt),
      category,
      timeToRead,
    }));
  return value;
}

export function getWikiText(slug: string): string | undefined {
  const { value, error } = storage()
    .db.query<[string]>(`SELECT markdown FROM ${WikiTable} WHERE slug = $1`, [slug])
    .one();
  if (!value) logger.warn('getWikiText error:', error);
  return value?.[0];
}
