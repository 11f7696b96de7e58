import { createLogger } from '#sdk/logger.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import type { WikiPost } from './post.ts';

const logger = createLogger('wiki');
const DOMAIN = 'com.kavuni.wiki';
const INDEX_DELAY_MS = 5000;

async function addToPhoneSearch(posts: readonly WikiPost[]): Promise<void> {
  logger.log('indexing wiki contents');
  try {
    await modules.KavuniModule.indexSearchItems(
      posts.map(({ slug, title, thumbnail }) => ({
        domain: DOMAIN,
        uniqueIdentifier: `wiki.${slug}`,
        keywords: ['kavuni', 'wiki'],
        title,
        thumbnailUri: thumbnail,
        contentDescription: title,
      })),
    );
  } catch (error) {
    logger.warn('failed to index wiki contents', error);
  }
}

/** Adds the posts to the search of iOS. The delay keeps the app's start fast. */
export function indexPosts(posts: readonly WikiPost[]): void {
  if (IS_IOS) setTimeout(() => addToPhoneSearch(posts), INDEX_DELAY_MS);
}
