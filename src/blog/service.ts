import type { Content } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { OPERATING_SYSTEM } from '#sdk/native/platform.ts';
import { WikiService } from '#sdk/rpc/clients.ts';
import { CONTENT_TIMEOUT_MS } from '#sdk/timeout.ts';
import { cacheWiki } from './cachedPosts.ts';
import { storeWikiCategories } from './categories.ts';

/** Fetches and stores posts and categories. A `limit` of 0 fetches all posts. */
export async function fetchItems(language: string, limit = 0): Promise<Content[]> {
  const { contents, categories } = await new WikiService().list(
    { language, limit, capabilities: [OPERATING_SYSTEM, deviceinfo.edition] },
    { timeout: CONTENT_TIMEOUT_MS },
  );
  storeWikiCategories(categories);
  cacheWiki(contents);
  return contents;
}

export async function findWikiItem(slug: string): Promise<Content> {
  const post = await new WikiService().get({ slug });
  cacheWiki([post]);
  return post;
}
