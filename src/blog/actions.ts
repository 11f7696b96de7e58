import type { AppThunk } from '#app/store/index.ts';
import { hasStatus } from '#common/failure.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import type { WikiPost } from './post.ts';
import { fetchItems, findWikiItem } from './service.ts';
import type { WikiAction } from './slice.ts';

const logger = createLogger('wiki');

const FIRST_PAGE_LIMIT = 10;

const eventParams = ({ slug, language }: WikiPost) => ({ page: slug, language });

export const wikiSuccess = (contents: WikiPost[]): WikiAction => ({
  type: 'WikiFetchSuccess',
  contents,
});

export function wikiOpen(content: WikiPost): WikiAction {
  event('family:selflearning', eventParams(content));
  return { type: 'WikiOpen', content };
}

export function wikiRead(post: WikiPost): WikiAction {
  event('family:selflearning:read', eventParams(post));
  return { type: 'WikiReadSet', slug: post.slug };
}

const fetchList =
  (silent: boolean, limit?: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!silent) dispatch({ type: 'WikiFetchRequest' });
    try {
      dispatch(wikiSuccess(await fetchItems(getState().common.language, limit)));
    } catch (error) {
      if (!silent) dispatch({ type: 'WikiFetchFail', error });
    }
  };

/** Fetches all posts in the app's language. If `silent`, shows no loading indicator and no error. */
export const wikiFetch = (silent = false) => fetchList(silent);

/** Fetches only enough posts for the blog's first page. */
export const wikiFetchQuick = () => fetchList(false, FIRST_PAGE_LIMIT);

/**
 * Fetches a post. With `shouldOpen`, the post also becomes the store's `activeContent`. Returns `false` only
 * if the post doesn't exist, and `true` after other failures, since a retry may succeed.
 */
export const wikiFind =
  (slug: string, shouldOpen = false): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    try {
      const post = await findWikiItem(slug);
      dispatch(wikiSuccess([post]));
      if (shouldOpen) dispatch({ type: 'WikiOpen', content: post });
      return true;
    } catch (error) {
      logger.warn('failed to find wiki item by slug', slug, error);
      dispatch({ type: 'WikiFetchFail', error });
      return !hasStatus(error, 'NOT_FOUND');
    }
  };
