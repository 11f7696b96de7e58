import { status } from '@grpc/grpc-js';
import { type AllHandlers, RpcError } from '../rpc.ts';
import type { SeedContent } from '../seed/content.ts';

/** These calls need no account, since the app fetches games before the sign-in. */
export const libraryServices = (content: SeedContent): AllHandlers => ({
  'kavunipb.v2.RegistryService': {
    listCategories: () => ({ categories: content.categories }),
    getAllGames: () => ({ games: content.games }),
    getLatestVersions: ({ gameIds }) => ({
      results: content.games
        .filter(({ gameId }) => gameIds.includes(gameId))
        .map(({ gameId, version, packageUrl }) => ({ gameId, version, tarballUrl: packageUrl })),
    }),
  },

  'com.kavuni.wiki.WikiService': {
    list({ language, categories, limit, offset, noMarkdown }) {
      const contents = content.articles
        .filter((article) => !language || article.language === language)
        .filter(({ category }) => !categories.length || categories.includes(category))
        .slice(offset, limit ? offset + limit : undefined);
      return {
        contents: noMarkdown ? contents.map((article) => ({ ...article, markdown: '' })) : contents,
        categories: content.articleCategories,
      };
    },
    get({ slug }) {
      const article = content.articles.find((candidate) => candidate.slug === slug);
      if (!article) throw new RpcError(status.NOT_FOUND, 'no such article');
      return article;
    },
  },
});
