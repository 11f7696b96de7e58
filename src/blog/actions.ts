import type { AppThunk } from '#app/store/index.ts';
import { isRefusedAs } from '#common/failure.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import type { WikiPost } from './post.ts';
import { fetchItems, findWikiItem } from './service.ts';
import type { WikiAction } from './slice.ts';

const logger = createLogger('wiki');

const QUICK_LIMIT = 10;

const told = ({ slug, language }: WikiPost) => ({ page: slug, language });

export const wikiSuccess = (contents: WikiPost[]): WikiAction => ({
  type: 'WikiFetchSuccess',
  contents,
});

export function wikiOpen(content: WikiPost): WikiAction {
  event('family:selflearning', told(content));
  return { type: 'WikiOpen', content };
}

export function wikiRead(post: WikiPost): WikiAction {
  event('family:selflearning:read', told(post));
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

/** Fetches all posts in the app's language; silently, nobody learns of the attempt. */
export const wikiFetch = (silent = false) => fetchList(silent);

/** Enough of them for a first page. */
export const wikiFetchQuick = () => fetchList(false, QUICK_LIMIT);

/** Fetches one post. Tells whether there may be one. */
export const wikiFind =
  (slug: string, open = false): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    try {
      const post = await findWikiItem(slug);
      dispatch(wikiSuccess([post]));
      if (open) dispatch({ type: 'WikiOpen', content: post });
      return true;
    } catch (error) {
      logger.warn('failed to find wiki item by slug', slug, error);
      dispatch({ type: 'WikiFetchFail', error });
      return !isRefusedAs(error, 'NOT_FOUND');
    }
  };
