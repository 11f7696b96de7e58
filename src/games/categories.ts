import { Edition } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import type { GameCategory, GameCategoryLocale } from '#messages/generated/kavunipb/v2/registry.ts';
import type { GameRecord } from './record.ts';

const DEFAULT_INDEX = 100;

export const categoryName = ({ gameManifest }: GameRelease): string | undefined =>
  gameManifest?.labels.categories?.split(',')[0]?.trim();

export function categoryFromGame(
  release: GameRelease,
  categories: readonly GameCategory[],
): GameCategory | undefined {
  const name = categoryName(release);
  return categories.find((category) => category.name === name);
}

export const categoryOfGame = (
  release: GameRelease,
  state = store.getState(),
): GameCategory | undefined => categoryFromGame(release, state.games.categories);

export function categoryLocale(
  { locales }: GameCategory,
  languageCode: string,
): GameCategoryLocale | undefined {
  const language = supportedOrDefaultLanguage(languageCode);
  return locales.find((locale) => locale.language === language) ?? locales[0];
}

export const categoryTitle = (category: GameCategory, language: string): string =>
  categoryLocale(category, language)?.title ?? '';

export const categoryColor = (category: GameCategory, language: string): string =>
  categoryLocale(category, language)?.color ?? '';

export function filterGamesForCategory(
  name: string,
  records: readonly GameRecord[],
  languageCode: string,
  isOnlyActive = true,
): GameRecord[] {
  const language = supportedOrDefaultLanguage(languageCode);
  return records.filter(
    (record) =>
      record.language === language &&
      record.categoryName === name &&
      (record.isActive || !isOnlyActive),
  );
}

const orderOf = ({ labels }: GameRecord) =>
  Number.parseInt(labels['category-order'] ?? '', 10) || 0;

/** Returns the active games of a category, in the order of child mode. */
export const filterGamesForCategoryChild = (
  name: string,
  records: readonly GameRecord[],
  language: string,
): GameRecord[] =>
  filterGamesForCategory(name, records, language).sort(
    (a, b) => orderOf(a) - orderOf(b) || a.visibleName.localeCompare(b.visibleName),
  );

/** Returns the index by which child mode sorts categories. */
export function indexOfCategory({ labels }: GameCategory, skipTutorial = false): number {
  if (skipTutorial && labels.tutorialCategory === 'yes') return -1;
  const key = Edition.select({ kid: 'kidIndex', corvanta: 'corvantaIndex', default: 'index' });
  const index = labels[key] ?? labels.index;
  return index === undefined ? DEFAULT_INDEX : Number(index);
}
