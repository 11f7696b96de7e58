import { createReducer } from '#app/store/reducer.ts';
import { indexPosts } from './phoneSearch.ts';
import type { WikiPost } from './post.ts';
import { getReadWikiPosts, markAsRead } from './readPosts.ts';

interface WikiState {
  contents: WikiPost[];
  isFetching: boolean;
  /** Set when a request for posts fails, unless it was silent. */
  hasFailed: boolean;
  /** Set by the first request for the list that isn't silent. Unlike `isFetching`, it stays true. */
  requested: boolean;
  /** Increases with every change of `contents`. */
  version: number;
  /** Slugs. */
  readPosts: string[];
  activeContent?: WikiPost;
}

export type WikiAction =
  | { type: 'WikiFetchRequest' }
  | { type: 'WikiFetchSuccess'; contents: WikiPost[] }
  | { type: 'WikiFetchFail'; error: unknown }
  | { type: 'WikiOpen'; content: WikiPost }
  | { type: 'WikiReadSet'; slug: string }
  | { type: 'WikiReadPrepare' };

const initialState: WikiState = {
  contents: [],
  isFetching: false,
  hasFailed: false,
  requested: false,
  version: 0,
  readPosts: [],
};

const isUpToDate = (existingPost: WikiPost, incomingPost: WikiPost) =>
  existingPost.revision !== undefined &&
  incomingPost.revision !== undefined &&
  existingPost.revision >= incomingPost.revision;

function merge(existingPosts: WikiPost[], incomingPosts: WikiPost[]): WikiPost[] {
  if (existingPosts.length === 0) return incomingPosts;
  const posts = new Map(existingPosts.map((post) => [post.slug, post]));
  for (const post of incomingPosts) {
    const existing = posts.get(post.slug);
    if (!existing || !isUpToDate(existing, post)) posts.set(post.slug, post);
  }
  return [...posts.values()];
}

export const wiki = createReducer<WikiState, WikiAction>(initialState, {
  WikiFetchRequest: (state) => ({ ...state, isFetching: true, requested: true }),
  WikiFetchSuccess(state, { contents }) {
    if (contents.length === 0) return { ...state, isFetching: false, hasFailed: false };
    const mergedPosts = merge(state.contents, contents);
    indexPosts(mergedPosts);
    return {
      ...state,
      isFetching: false,
      hasFailed: false,
      contents: mergedPosts,
      version: state.version + 1,
    };
  },
  WikiFetchFail: (state) => ({ ...state, isFetching: false, hasFailed: true }),
  WikiOpen: (state, { content }) => ({ ...state, activeContent: content }),
  WikiReadSet: (state, { slug }) => ({ ...state, readPosts: markAsRead(slug) }),
  WikiReadPrepare: (state) => ({ ...state, readPosts: getReadWikiPosts() }),
});
