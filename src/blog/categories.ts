import { Category } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { setItem } from '#sdk/storage/index.ts';
import { readableJson } from '#sdk/storage/readable.ts';

const CATEGORIES_KEY = 'WIKI_CATEGORIES';

/** Its posts are none to read, and stand in no list. */
export const VIDEO = 'video';

let held: Category[] = [];

/** Shown from the next start on, so that the chips stay in place under the finger. */
export const storeWikiCategories = (categories: readonly Category[]): void =>
  setItem(CATEGORIES_KEY, JSON.stringify(categories.map((one) => Category.toJSON(one))));

export function getWikiCategories(): Category[] {
  if (held.length === 0) {
    const stored = readableJson<unknown[]>(CATEGORIES_KEY) ?? [];
    held = stored.map((one) => Category.fromJSON(one)).filter(({ slug }) => slug !== VIDEO);
  }
  return held;
}

/** In the post's own language; empty for a category that is not known. */
export function categoryTitle(slug: string, language: string): string {
  return getWikiCategories().find((category) => category.slug === slug)?.title[language] ?? '';
}

/** Those with a title in the language, in the order of their titles. */
export const categoriesIn = (language: string): { slug: string; title: string }[] =>
  getWikiCategories()
    .map(({ slug, title }) => ({ slug, title: title[language] ?? '' }))
    .filter(({ title }) => title)
    .sort((a, b) => a.title.localeCompare(b.title, language));
