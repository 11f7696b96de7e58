import { fetchText } from './fetchText.ts';
import { SEARCH, SEARCH_APP_ID, SEARCH_KEY } from './settings.ts';

interface SearchParameters {
  query: string;
  filters: string;
  attributesToRetrieve: readonly string[];
  hitsPerPage: number;
  snippetEllipsisText: string;
  attributesToSnippet: readonly string[];
}

export interface SearchResponse {
  query: string;
  hits: Partial<Record<string, string>>[];
}

export async function searchIndex(
  index: string,
  parameters: SearchParameters,
): Promise<SearchResponse> {
  const fields = Object.entries({
    application: SEARCH_APP_ID,
    key: SEARCH_KEY,
    index,
    ...parameters,
  });
  const response = await fetchText(`${SEARCH}/search`, {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: fields.map((pair) => pair.map(String).map(encodeURIComponent).join('=')).join('&'),
  });
  if (!response.ok) throw new Error(`the search failed with status ${response.status}`);
  const result = JSON.parse(response.text);
  if (typeof result?.query !== 'string' || !Array.isArray(result.hits))
    throw new Error('the response of the search has no query or hits');
  return result;
}
