import { type AppState, store } from '#app/store/index.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import type { Child, ChildGameEntry } from '#messages/generated/apipb/child.ts';
import type { GameMetadata, GameRelease } from '#messages/generated/apipb/game.ts';
import {
  LabelSelectorOperator,
  type LabelSelectorRequirement,
  type LabelSelectorTerm,
} from '#messages/generated/apipb/label_selector.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import type { GameCategory, GameCategoryLocale } from '#messages/generated/kavunipb/v2/registry.ts';
import { categoryLocale, categoryName, categoryOfGame } from './categories.ts';
import { mapRemoteUrl } from './packages.ts';
import { getLevelGames } from './path/levels.ts';
import { type GameRecord, isShowable, type Showable } from './record.ts';
import { entryOf, readSettings } from './savedData.ts';

const NEW_FOR = 28 * 24 * 60 * 60 * 1000;

export const gameMetadata = (
  { gameManifest }: Pick<GameRelease, 'gameManifest'>,
  language: string = store.getState().common.language,
): GameMetadata | undefined => {
  const metadata = gameManifest?.metadata ?? [];
  return (
    metadata.find((entry) => entry.language === language) ??
    metadata.find((entry) => entry.language === gameManifest?.defaultLanguage) ??
    metadata[0]
  );
};

const packageHome = ({ packageUrl }: GameRelease) =>
  mapRemoteUrl(packageUrl.replace('/package.zip', ''));

/** Where the pictures of a game lie. */
export function remoteHome(release: GameRelease, state: AppState = store.getState()): string {
  const template = state.common.cloud.gameStorageProviders[release.storage];
  if (!template) return packageHome(release);
  const version = release.version.replace('.', '_').replace('.', '_');
  return template.replaceAll('{{.id}}', release.gameId).replaceAll('{{.version}}', version);
}

function requirementOf(key: string, value: unknown): LabelSelectorRequirement | undefined {
  if (value === true) return { key, operator: LabelSelectorOperator.Exists, values: [] };
  if (value === false) return { key, operator: LabelSelectorOperator.DoesNotExist, values: [] };
  if (typeof value === 'string')
    return { key, operator: LabelSelectorOperator.In, values: [value] };
  if (Array.isArray(value))
    return { key, operator: LabelSelectorOperator.In, values: value.map(String) };
  return undefined;
}

/** Selects the files of a game's gallery. */
export const createGalleryQueryFromJSON = (query: object): LabelSelectorTerm => ({
  expressions: Object.entries(query).flatMap(([key, value]) => requirementOf(key, value) ?? []),
});

function galleryQueryOf(labels: Record<string, string>): LabelSelectorTerm | undefined {
  const text = labels.gallery === 'true' && labels['gallery-query-v1'];
  if (!text) return undefined;
  try {
    const query = JSON.parse(text);
    return query && typeof query === 'object' && !Array.isArray(query)
      ? createGalleryQueryFromJSON(query)
      : undefined;
  } catch {
    return undefined;
  }
}

const splitList = (text: string | undefined) =>
  text ? text.split(',').map((part) => part.trim()) : [];

interface Surroundings {
  home: string;
  entry: ChildGameEntry | undefined;
  category: GameCategory | undefined;
  locale: GameCategoryLocale | undefined;
}

function build(
  release: Showable,
  language: string,
  { home, entry, category, locale }: Surroundings,
): GameRecord {
  const { gameId, version, packageUrl, gameManifest: manifest } = release;
  const { labels } = manifest;
  const metadata = gameMetadata(release, language) as GameMetadata;
  const { annotations } = metadata;
  return {
    gameId,
    language,
    categoryName: categoryName(release) ?? '',
    version,
    visibleName: metadata.visibleName,
    isActive: entry ? entry.active : true,
    summary: metadata.summary,
    description: metadata.description,
    logo: `${home}/${metadata.logo}`,
    icon: `${home}/${metadata.icon}`,
    images: metadata.images.map((image) => `${home}/${image}`),
    downloadTask: { gameId, version, tarballUrl: packageUrl },
    currentSettings: readSettings(entry),
    category,
    categoryTitle: locale?.title ?? '',
    doesSupportGallery: labels.gallery === 'true',
    galleryQuery: galleryQueryOf(labels),
    analytics: splitList(labels.analytics),
    createdAt: Number.parseInt(gameId.slice(0, 8), 16) * 1000,
    kvPath: `${home}/${manifest.kvPath}/${language}.json`,
    settingsPath: `${home}/${manifest.settings}`,
    labels,
    revision: 1,
    uniqueName: manifest.uniqueName,
    backgroundColor: locale?.color ?? '',
    knowledgeText: annotations.knowledge,
    physicalSkillsText: annotations['physical-skills'],
    thinkingSkillsText: annotations['thinking-skills'],
    urlRoot: `${home}/`,
    manifest,
  };
}

/** For the selected child. Nothing for a release without anything to show. */
export function createGame(
  release: GameRelease,
  code: string,
  state: AppState = store.getState(),
): GameRecord | undefined {
  if (!isShowable(release)) return undefined;
  const language = supportedOrDefaultLanguage(code);
  const category = categoryOfGame(release, state);
  return build(release, language, {
    home: remoteHome(release, state),
    entry: entryOf(state.common.child, release.gameId),
    category,
    locale: category && categoryLocale(category, language),
  });
}

/** Builds many records of one child: what they share is looked up once. */
function recordBuilder(
  code: string,
  entries: readonly ChildGameEntry[],
  categories: readonly GameCategory[],
) {
  const language = supportedOrDefaultLanguage(code);
  const entryById = new Map(entries.map((entry) => [entry.id, entry]));
  const byName = new Map(
    categories.map((category) => [
      category.name,
      { category, locale: categoryLocale(category, language) },
    ]),
  );
  return (release: GameRelease): GameRecord | undefined => {
    if (!isShowable(release)) return undefined;
    const known = byName.get(categoryName(release) ?? '');
    return build(release, language, {
      home: packageHome(release),
      entry: entryById.get(release.gameId),
      category: known?.category,
      locale: known?.locale,
    });
  };
}

/** For the child whose game entries are given. */
export const createGameNoState = (
  release: GameRelease,
  language: string,
  entries: readonly ChildGameEntry[],
  categories: readonly GameCategory[],
): GameRecord | undefined => recordBuilder(language, entries, categories)(release);

/** The releases that a child gets: those in its language and those of its learning path. */
export function filterGamesForChildAndLanguage(
  releases: readonly GameRelease[],
  childId: string | undefined,
  language: string,
): GameRelease[] {
  const onPath = new Set(childId ? getLevelGames(childId) : []);
  return releases.filter(
    ({ gameId, gameManifest }) => gameManifest?.languages.includes(language) || onPath.has(gameId),
  );
}

/** The games that a child gets, in the child's language. */
export function prepareGamesForChild(
  child: Child,
  profile: Profile | undefined,
  releases: readonly GameRelease[] | undefined,
  categories: readonly GameCategory[] | undefined,
): GameRecord[] {
  if (!profile || !releases || !categories) return [];
  const language = supportedOrDefaultLanguage(child.language);
  const create = recordBuilder(language, child.games, categories);
  return filterGamesForChildAndLanguage(releases, child.id, language).flatMap(
    (release) => create(release) ?? [],
  );
}

export const isGameNew = ({ createdAt }: GameRecord): boolean => Date.now() - createdAt < NEW_FOR;
