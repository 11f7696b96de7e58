import { fetchText } from './fetchText.ts';
import { SEARCH, SEARCH_APP_ID, SEARCH_KEY } from './settings.ts';

export interface SearchParameters {
  query: string;
  filters: string;
  attributesToRetrieve: readonly string[];
  hitsPerPage: number;
  snippetEllipsisText: string;
  attributesToSnippet: readonly string[];
}

export interface SearchAnswer {
  /** The text that it answers. */
  query: string;
  hits: Partial<Record<string, string>>[];
}

/** Asks an index of the hosted search. */
export async function searchIndex(
  index: string,
  parameters: SearchParameters,
): Promise<SearchAnswer> {
  const form = Object.entries({
    application: SEARCH_APP_ID,
    key: SEARCH_KEY,
    index,
    ...parameters,
  });
  const response = await fetchText(`${SEARCH}/search`, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: form.map((pair) => pair.map(String).map(encodeURIComponent).join('=')).join('&'),
  });
  if (!response.ok) throw new Error(`the search answered ${response.status}`);
  const answer = JSON.parse(response.text);
  if (typeof answer?.query !== 'string' || !Array.isArray(answer.hits))
    throw new Error('the search answered something else');
  return answer;
}
