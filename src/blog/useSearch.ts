import { useEffect, useRef, useState } from 'react';
import { store } from '#app/store/index.ts';
import { config } from '#sdk/config.ts';
import { createLogger } from '#sdk/logger.ts';
import { type SearchAnswer, searchIndex } from '#sdk/search.ts';
import { PICTURE_SCHEME } from '#sdk/settings.ts';
import { wikiFetch } from './actions.ts';

const logger = createLogger('search');

const SHORTEST = 3;
const PAUSE = 300;

export type SearchType = 'wiki' | 'game';

export interface SearchResult {
  /** Of a post, or the unique name of a game. */
  slug: string;
  title: string;
  image: string;
}

/** An article's id is its path on the website, as in "/en/a-day-in-pictures/". */
const slugOf = (objectID = '') => objectID.slice(4, -1);

/** A link may lead to the search before the blog was ever opened. */
async function fetchMissing(): Promise<void> {
  const { common, wiki } = store.getState();
  if (!wiki.contents.some(({ language }) => language === common.language))
    await store.dispatch(wikiFetch(true));
}

const kinds = {
  wiki: {
    index: () => 'website_blog',
    attributes: ['image', 'title', 'objectID'],
    results(hits: SearchAnswer['hits']): SearchResult[] {
      const known = new Set(store.getState().wiki.contents.map(({ slug }) => slug));
      return hits
        .map(({ objectID, title = '', image = '' }) => ({
          slug: slugOf(objectID),
          title,
          image: PICTURE_SCHEME + image,
        }))
        .filter(({ slug }) => known.has(slug));
    },
  },
  game: {
    index: () => `game_${config().environment}`,
    attributes: ['image', 'name', 'objectID', 'unique'],
    results(hits: SearchAnswer['hits']): SearchResult[] {
      const known = new Set(store.getState().games.list.map(({ uniqueName }) => uniqueName));
      return hits
        .map(({ unique = '', name = '' }) => ({ slug: unique, title: name, image: '' }))
        .filter(({ slug }) => known.has(slug));
    },
  },
};

/** Searches while the parent types, and keeps the answer to the latest text alone. */
export function useSearch(type: SearchType) {
  const [results, setResults] = useState<SearchResult[]>([]);
  const [jobs, setJobs] = useState(0);
  const [outcome, setOutcome] = useState<'found' | 'nothing' | 'failed'>('found');
  const latest = useRef('');
  const hasSearched = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const search = async (query: string) => {
    const { index, attributes, results: resultsOf } = kinds[type];
    latest.current = query;
    setJobs((count) => count + 1);
    try {
      const [answer] = await Promise.all([
        searchIndex(index(), {
          query,
          filters: `language:${store.getState().common.language}`,
          attributesToRetrieve: attributes,
          hitsPerPage: 10,
          snippetEllipsisText: '...',
          attributesToSnippet: ['text:15'],
        }),
        type === 'wiki' && fetchMissing(),
      ]);
      if (answer.query !== latest.current) return;
      setResults(resultsOf(answer.hits));
      setOutcome(answer.hits.length ? 'found' : 'nothing');
    } catch (error) {
      logger.warn('the search failed', error);
      if (query === latest.current) setOutcome('failed');
    } finally {
      setJobs((count) => count - 1);
    }
  };

  /** To be called with each change of the text. */
  const searchIfNeeded = (text: string) => {
    setOutcome('found');
    clearTimeout(timer.current);
    if (text.length < SHORTEST) return;
    if (hasSearched.current) timer.current = setTimeout(() => search(text), PAUSE);
    else search(text);
    hasSearched.current = true;
  };
  return { results, outcome, isSearching: jobs > 0, searchIfNeeded };
}
