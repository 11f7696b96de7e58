import { Category } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { setItem } from '#sdk/storage/index.ts';
import { getJsonItem } from '#sdk/storage/tryRead.ts';

const CATEGORIES_KEY = 'WIKI_CATEGORIES';

/** The category of video posts, which `filterData` leaves out. */
export const VIDEO = 'video';

let cachedCategories: Category[] = [];

/**
 * If the app has already loaded categories, it shows the new ones only after the next start, so that
 * the buttons don't move while a parent is about to press one.
 */
export const storeWikiCategories = (categories: readonly Category[]): void =>
  setItem(CATEGORIES_KEY, JSON.stringify(categories.map((category) => Category.toJSON(category))));

export function getWikiCategories(): Category[] {
  if (cachedCategories.length === 0) {
    const storedCategories = getJsonItem<unknown[]>(CATEGORIES_KEY) ?? [];
    cachedCategories = storedCategories
      .map((category) => Category.fromJSON(category))
      .filter(({ slug }) => slug !== VIDEO);
  }
  return cachedCategories;
}

export function categoryTitle(slug: string, language: string): string {
  return getWikiCategories().find((category) => category.slug === slug)?.title[language] ?? '';
}

export const categoriesIn = (language: string): { slug: string; title: string }[] =>
  getWikiCategories()
    .map(({ slug, title }) => ({ slug, title: title[language] ?? '' }))
    .filter(({ title }) => title)
    .sort((a, b) => a.title.localeCompare(b.title, language));
