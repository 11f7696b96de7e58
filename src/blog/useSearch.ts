import { useEffect, useRef, useState } from 'react';
import { store } from '#app/store/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { type SearchResponse, searchIndex } from '#sdk/search.ts';
import { PICTURE_SCHEME } from '#sdk/settings.ts';
import { wikiFetch } from './actions.ts';

const logger = createLogger('search');

const MIN_QUERY_LENGTH = 3;
const TYPING_PAUSE_MS = 300;

export type SearchType = 'wiki' | 'game';

export interface SearchResult {
  /** Slug of a post, or unique name of a game. */
  slug: string;
  title: string;
  image: string;
}

/** An article's id is its path on the website, such as "/en/a-day-in-pictures/". */
const toSlug = (objectID = '') => objectID.slice(4, -1);

/** Posts may be missing when a link opens the search before the blog. */
async function fetchPostsIfMissing(): Promise<void> {
  const { common, wiki } = store.getState();
  if (!wiki.contents.some(({ language }) => language === common.language))
    await store.dispatch(wikiFetch(true));
}

const searchTypes = {
  wiki: {
    index: () => 'website_blog',
    attributes: ['image', 'title', 'objectID'],
    results(hits: SearchResponse['hits']): SearchResult[] {
      const loadedSlugs = new Set(store.getState().wiki.contents.map(({ slug }) => slug));
      return hits
        .map(({ objectID, title = '', image = '' }) => ({
          slug: toSlug(objectID),
          title,
          image: PICTURE_SCHEME + image,
        }))
        .filter(({ slug }) => loadedSlugs.has(slug));
    },
  },
  game: {
    index: () => `game_${config().environment}`,
    attributes: ['image', 'name', 'objectID', 'unique'],
    results(hits: SearchResponse['hits']): SearchResult[] {
      const gameNames = new Set(store.getState().games.list.map(({ uniqueName }) => uniqueName));
      return hits
        .map(({ unique = '', name = '' }) => ({ slug: unique, title: name, image: '' }))
        .filter(({ slug }) => gameNames.has(slug));
    },
  },
};

/** Searches while the parent types. Only the results for the latest text are shown. */
export function useSearch(type: SearchType) {
  const [results, setResults] = useState<SearchResult[]>([]);
  const [runningSearches, setRunningSearches] = useState(0);
  const [outcome, setOutcome] = useState<'found' | 'nothing' | 'failed'>('found');
  const latestQuery = useRef('');
  const hasSearched = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const search = async (query: string) => {
    const { index, attributes, results: toResults } = searchTypes[type];
    latestQuery.current = query;
    setRunningSearches((count) => count + 1);
    try {
      const [response] = await Promise.all([
        searchIndex(index(), {
          query,
          filters: `language:${store.getState().common.language}`,
          attributesToRetrieve: attributes,
          hitsPerPage: 10,
          snippetEllipsisText: '...',
          attributesToSnippet: ['text:15'],
        }),
        type === 'wiki' && fetchPostsIfMissing(),
      ]);
      if (response.query !== latestQuery.current) return;
      setResults(toResults(response.hits));
      setOutcome(response.hits.length ? 'found' : 'nothing');
    } catch (error) {
      logger.warn('the search failed', error);
      if (query === latestQuery.current) setOutcome('failed');
    } finally {
      setRunningSearches((count) => count - 1);
    }
  };

  /** Call this whenever the text changes. Only the first search doesn't wait for a typing pause. */
  const searchIfNeeded = (text: string) => {
    setOutcome('found');
    clearTimeout(timer.current);
    if (text.length < MIN_QUERY_LENGTH) return;
    if (hasSearched.current) timer.current = setTimeout(() => search(text), TYPING_PAUSE_MS);
    else search(text);
    hasSearched.current = true;
  };
  return { results, outcome, isSearching: runningSearches > 0, searchIfNeeded };
}
