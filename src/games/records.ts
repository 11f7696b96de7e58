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
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { categoryFromGame, categoryLocale, categoryName, categoryOfGame } from './categories.ts';
import { mapRemoteUrl } from './packages.ts';
import { getLevelGames } from './path/levels.ts';
import { type GameRecord, isShowable } from './record.ts';
import { entryOf, parseObject, readSettings } from './savedData.ts';

const NEW_GAME_MS = 28 * 24 * 60 * 60 * 1000;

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

const packageBaseUrl = ({ packageUrl }: GameRelease) =>
  mapRemoteUrl(packageUrl.replace('/package.zip', ''));

/** Returns the base URL of a game's files, such as its images. */
export function remoteHome(release: GameRelease, state: AppState = store.getState()): string {
  const template = state.common.cloud.gameStorageProviders[release.storage];
  if (!template) return packageBaseUrl(release);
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

export const createGalleryQueryFromJSON = (query: object): LabelSelectorTerm => ({
  expressions: Object.entries(query).flatMap(([key, value]) => requirementOf(key, value) ?? []),
});

function galleryQueryOf(labels: Record<string, string>): LabelSelectorTerm | undefined {
  const query = labels.gallery === 'true' && parseObject(labels['gallery-query-v1']);
  return query ? createGalleryQueryFromJSON(query) : undefined;
}

const splitList = (text: string | undefined) =>
  text ? text.split(',').map((part) => part.trim()) : [];

/** Returns `undefined` if the release can't be shown. */
function buildRecord(
  release: GameRelease,
  languageCode: string,
  baseUrl: string,
  entry: ChildGameEntry | undefined,
  category: GameCategory | undefined,
): GameRecord | undefined {
  if (!isShowable(release)) return undefined;
  const language = supportedOrDefaultLanguage(languageCode);
  const locale = category && categoryLocale(category, language);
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
    logo: `${baseUrl}/${metadata.logo}`,
    icon: `${baseUrl}/${metadata.icon}`,
    images: metadata.images.map((image) => `${baseUrl}/${image}`),
    downloadTask: { gameId, version, tarballUrl: packageUrl },
    currentSettings: readSettings(entry),
    category,
    categoryTitle: locale?.title ?? '',
    doesSupportGallery: labels.gallery === 'true',
    galleryQuery: galleryQueryOf(labels),
    analytics: splitList(labels.analytics),
    // A game's id begins with its creation time: 8 hexadecimal digits, in seconds.
    createdAt: Number.parseInt(gameId.slice(0, 8), 16) * 1000,
    kvPath: `${baseUrl}/${manifest.kvPath}/${language}.json`,
    settingsPath: `${baseUrl}/${manifest.settings}`,
    labels,
    revision: 1,
    uniqueName: manifest.uniqueName,
    backgroundColor: locale?.color ?? '',
    knowledgeText: annotations.knowledge,
    physicalSkillsText: annotations['physical-skills'],
    thinkingSkillsText: annotations['thinking-skills'],
    urlRoot: `${baseUrl}/`,
    manifest,
  };
}

/** Returns the selected child's record, or `undefined` if the release can't be shown. */
export const createGame = (
  release: GameRelease,
  language: string,
  state: AppState = store.getState(),
): GameRecord | undefined =>
  buildRecord(
    release,
    language,
    remoteHome(release, state),
    entryOf(state.common.child, release.gameId),
    categoryOfGame(release, state),
  );

/**
 * Like `createGame`, but for the child with these game entries instead of the selected child. Ignores the
 * storages that the configuration names for some releases.
 */
export const createGameNoState = (
  release: GameRelease,
  language: string,
  entries: readonly ChildGameEntry[],
  categories: readonly GameCategory[],
): GameRecord | undefined =>
  buildRecord(
    release,
    language,
    packageBaseUrl(release),
    // If the service lists a game twice, the last entry counts, as in `keepGameRecordsCurrent`. If the two
    // functions disagreed, the records would be rebuilt endlessly.
    entries.findLast(({ id }) => id === release.gameId),
    categoryFromGame(release, categories),
  );

/** Returns the releases in a language, and those on the child's learning path. */
export function filterGamesForChildAndLanguage(
  releases: readonly GameRelease[],
  childId: string | undefined,
  language: string,
): GameRelease[] {
  const pathGameIds = new Set(childId ? getLevelGames(childId) : []);
  return releases.filter(
    ({ gameId, gameManifest }) =>
      gameManifest?.languages.includes(language) || pathGameIds.has(gameId),
  );
}

/** Returns the records of a child's games, in the child's language. */
export function prepareGamesForChild(
  child: Child,
  profile: Profile | undefined,
  releases: readonly GameRelease[] | undefined,
  categories: readonly GameCategory[] | undefined,
): GameRecord[] {
  if (!profile || !releases || !categories) return [];
  const language = supportedOrDefaultLanguage(child.language);
  return filterGamesForChildAndLanguage(releases, child.id, language).flatMap(
    (release) => createGameNoState(release, language, child.games, categories) ?? [],
  );
}

export const isGameNew = ({ createdAt }: GameRecord): boolean =>
  Date.now() - createdAt < NEW_GAME_MS;
