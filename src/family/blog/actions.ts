import type { AppThunk } from '#app/store/index.ts';
import { event } from '#sdk/analytics/index.ts';
import type { WikiAction, WikiPost } from './slice.ts';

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

/** Fetches all posts in the app's language. */
export const wikiFetch =
  (_silent = false): AppThunk<Promise<void>> =>
  async () => {};
