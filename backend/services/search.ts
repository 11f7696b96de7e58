import type { Form } from '../accounts/api.ts';
import type { SeedContent } from '../seed/content.ts';

const MOST = 10;

interface Entry {
  language: string;
  title: string;
  text: string;
  hit: Record<string, string>;
}

const withoutScheme = (address: string) => address.replace(/^https?:/, '');

const articles = (content: SeedContent): Entry[] =>
  content.articles.map(({ slug, title, language, thumbnail, markdown, tags }) => ({
    language,
    title,
    text: [title, markdown, ...tags].join(' '),
    hit: { objectID: `/${language}/${slug}/`, title, image: withoutScheme(thumbnail) },
  }));

const games = (content: SeedContent): Entry[] =>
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

/** Stands in for the hosted search: entries that hold every word, those with it in the title first. */
export function search(content: SeedContent, { index = '', query = '', filters = '' }: Form) {
  const language = filters.replace(/^language:/, '');
  const plain = (text: string) => text.toLocaleLowerCase(language || 'en');
  const words = plain(query).split(/\s+/).filter(Boolean);
  const entries = index.startsWith('game_') ? games(content) : articles(content);
  const holdsAll = (text: string) => words.every((word) => plain(text).includes(word));
  const hits = entries
    .filter((entry) => entry.language === language && holdsAll(entry.text))
    .sort((a, b) => Number(holdsAll(b.title)) - Number(holdsAll(a.title)))
    .slice(0, MOST)
    .map(({ hit }) => hit);
  return { query, hits };
}
