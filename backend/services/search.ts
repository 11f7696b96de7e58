import type { Form } from '../accounts/api.ts';
import type { SeedContent } from '../seed/content.ts';

const MAX_HITS = 10;

interface Entry {
  language: string;
  title: string;
  text: string;
  hit: Record<string, string>;
}

const withoutScheme = (url: string) => url.replace(/^https?:/, '');

const articleEntries = (content: SeedContent): Entry[] =>
  content.articles.map(({ slug, title, language, thumbnail, markdown, tags }) => ({
    language,
    title,
    text: [title, markdown, ...tags].join(' '),
    hit: { objectID: `/${language}/${slug}/`, title, image: withoutScheme(thumbnail) },
  }));

const gameEntries = (content: SeedContent): Entry[] =>
  content.games.flatMap(({ gameId, gameManifest }) =>
    (gameManifest?.metadata ?? []).map(({ language, visibleName, summary, icon }) => ({
      language,
      title: visibleName,
      text: `${visibleName} ${summary}`,
      hit: {
        objectID: `${gameId}-${language}`,
        name: visibleName,
        unique: gameManifest?.uniqueName ?? '',
        image: icon,
      },
    })),
  );

/**
 * Stands in for the hosted search. Returns entries that contain every word of the query. Those with
 * all words in the title come first.
 */
export function search(content: SeedContent, { index = '', query = '', filters = '' }: Form) {
  const language = filters.replace(/^language:/, '');
  const lowerCase = (text: string) => text.toLocaleLowerCase(language || 'en');
  const words = lowerCase(query).split(/\s+/).filter(Boolean);
  const entries = index.startsWith('game_') ? gameEntries(content) : articleEntries(content);
  const hasAllWords = (text: string) => words.every((word) => lowerCase(text).includes(word));
  const hits = entries
    .filter((entry) => entry.language === language && hasAllWords(entry.text))
    .sort((a, b) => Number(hasAllWords(b.title)) - Number(hasAllWords(a.title)))
    .slice(0, MAX_HITS)
    .map(({ hit }) => hit);
  return { query, hits };
}
