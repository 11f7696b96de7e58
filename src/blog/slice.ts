import { reducerOf } from '#app/store/reducer.ts';
import { indexPosts } from './phoneSearch.ts';
import type { WikiPost } from './post.ts';
import { getReadWikiPosts, markAsRead } from './readPosts.ts';

export interface WikiState {
  contents: WikiPost[];
  isFetching: boolean;
  /** The last attempt to fetch posts brought none. */
  hasFailed: boolean;
  requested: boolean;
  /** Raised by every change of the posts. */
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

const isCurrent = (held: WikiPost, incoming: WikiPost) =>
  held.revision !== undefined &&
  incoming.revision !== undefined &&
  held.revision >= incoming.revision;

function merge(known: WikiPost[], incoming: WikiPost[]): WikiPost[] {
  if (known.length === 0) return incoming;
  const posts = new Map(known.map((post) => [post.slug, post]));
  for (const post of incoming) {
    const held = posts.get(post.slug);
    if (!held || !isCurrent(held, post)) posts.set(post.slug, post);
  }
  return [...posts.values()];
}

export const wiki = reducerOf<WikiState, WikiAction>(initialState, {
  WikiFetchRequest: (state) => ({ ...state, isFetching: true, requested: true }),
  WikiFetchSuccess(state, { contents }) {
    if (contents.length === 0) return { ...state, isFetching: false, hasFailed: false };
    const merged = merge(state.contents, contents);
    indexPosts(merged);
    return {
      ...state,
      isFetching: false,
      hasFailed: false,
      contents: merged,
      version: state.version + 1,
    };
  },
  WikiFetchFail: (state) => ({ ...state, isFetching: false, hasFailed: true }),
  WikiOpen: (state, { content }) => ({ ...state, activeContent: content }),
  WikiReadSet: (state, { slug }) => ({ ...state, readPosts: markAsRead(slug) }),
  WikiReadPrepare: (state) => ({ ...state, readPosts: getReadWikiPosts() }),
});
