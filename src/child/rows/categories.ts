import { categoryLocale, filterGamesForCategoryChild, indexOfCategory } from '#games/categories.ts';
import type { GameRecord } from '#games/record.ts';
import { isGameNew } from '#games/records.ts';
import type { GameCategory, GameCategoryLocale } from '#messages/generated/kavunipb/v2/registry.ts';

interface CategoryEntry {
  name: string;
  locale?: GameCategoryLocale;
  numOfGames: number;
  hasNewGames: boolean;
  isBookCategory: boolean;
}

/** Returns the categories that have games for the child, sorted by their index. */
export const prepareCategories = (
  categories: readonly GameCategory[],
  games: readonly GameRecord[],
  language: string,
): CategoryEntry[] =>
  [...categories]
    .sort((a, b) => indexOfCategory(a) - indexOfCategory(b))
    .map((category) => {
      const categoryGames = filterGamesForCategoryChild(category.name, games, language);
      return {
        name: category.name,
        locale: categoryLocale(category, language),
        numOfGames: categoryGames.length,
        hasNewGames: categoryGames.some(isGameNew),
        isBookCategory: category.labels.isBookCategory === 'true',
      };
    })
    .filter(({ numOfGames }) => numOfGames > 0);
