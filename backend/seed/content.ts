import { readdirSync } from 'node:fs';
import type { Language } from '#i18n/languages.ts';
import { GameManifest, type GameOption, GameRelease } from '#messages/generated/apipb/game.ts';
import type { Category } from '#messages/generated/com/kavuni/wiki/wiki.ts';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import type { Init } from '#messages/message.ts';
import { readArticles } from './articles.ts';
import { homeCatalog } from './catalog.ts';
import { categories } from './categories.ts';
import { games, type SeedGame } from './games.ts';
import { gameTexts } from './gameTexts/index.ts';
import { optionTexts, words } from './optionTexts.ts';
import { speechContent } from './speech/content.ts';

const imagePath = (name: string) => `pictures/${name}.png`;

const screenshots = readdirSync(new URL('./screens/', import.meta.url)).sort();

/** Returns the game's screenshots, or its cover if there are none. */
function imagesOf(name: string): string[] {
  const ownScreenshots = screenshots.filter((file) => file.replace(/-\d+\.webp$/, '') === name);
  return ownScreenshots.length
    ? ownScreenshots.map((file) => `screens/${file}`)
    : [imagePath(name)];
}

const articleCategories: Init<Category>[] = [
  {
    slug: 'play',
    title: { en: 'Playing', tr: 'Oyun', fr: 'Jouer', de: 'Spielen', es: 'Jugar' },
  },
  {
    slug: 'talking',
    title: { en: 'Talking', tr: 'Konuşma', fr: 'Parler', de: 'Sprechen', es: 'Hablar' },
  },
  {
    slug: 'daily-life',
    title: {
      en: 'Daily Life',
      tr: 'Günlük Yaşam',
      fr: 'Vie quotidienne',
      de: 'Alltag',
      es: 'Vida diaria',
    },
  },
  {
    slug: 'feelings',
    title: { en: 'Feelings', tr: 'Duygular', fr: 'Émotions', de: 'Gefühle', es: 'Emociones' },
  },
];

const wordOption = (language: string, word: string) => `_item_${language}_${word}`;

function optionsOf({ options = {}, words: selectedWords = [] }: SeedGame) {
  const gameOptions: Record<string, Init<GameOption>> = {};
  for (const [id, option] of Object.entries(options)) gameOptions[id] = { ...option, id };
  for (const language of Object.keys(words)) {
    for (const word of selectedWords) {
      const id = wordOption(language, word);
      gameOptions[id] = { id, type: 'boolean', default: 'true', image: `words/${word}.png` };
    }
  }
  return gameOptions;
}

function annotationsOf(game: SeedGame, language: Language) {
  const texts: Record<string, string> = {};
  const addText = (value: string | undefined, ...key: string[]) => {
    if (value) texts[['settings', ...key].join('/')] = value;
  };
  for (const [id, option] of Object.entries(game.options ?? {})) {
    const { title, description, choices = {} } = optionTexts[language][id];
    addText(title, id, 'title');
    addText(description, id, 'description');
    for (const choice of option.enum ?? [])
      addText(choices[choice] ?? choice, id, 'keys', choice, 'title');
  }
  for (const word of game.words ?? []) {
    addText(words[language][word], wordOption(language, word), 'title');
  }
  const { knowledge, thinking, physical } = gameTexts[language][game.name];
  return { ...texts, knowledge, 'thinking-skills': thinking, 'physical-skills': physical };
}

function labelsOf(game: SeedGame, index: number) {
  const { category, skillSet, tags, interests = [], weight, hasGallery, options = {} } = game;
  const labels: Record<string, string> = {
    categories: category,
    'category-order': String(index),
    'skill-set': skillSet,
    analytics: 'duration,score',
    'supports-provisioner': 'yes',
    ...game.labels,
  };
  if (Object.values(options).some(({ type }) => type === 'scene')) labels['multi-scene'] = 'true';
  if (hasGallery) {
    labels.gallery = 'true';
    labels['gallery-query-v1'] = JSON.stringify({ kind: 'drawing' });
  }
  const paths = Object.entries({ 'lp-': tags, 'kid-lp-': interests });
  for (const [prefix, pathTags] of weight ? paths : []) {
    labels[`${prefix}frequency`] = '6';
    labels[`${prefix}penalty`] = '40';
    labels[`${prefix}weight`] = String(weight);
    labels[`${prefix}initial-weight`] = String(weight);
    labels[`${prefix}tags`] = pathTags.join(',');
  }
  return labels;
}

function manifestOf(game: SeedGame, index: number) {
  const labels = labelsOf(game, index);
  const languages = Object.keys(game.texts) as Language[];
  const picture = imagePath(game.name);
  return GameManifest.create({
    uniqueName: game.name,
    version: game.version,
    languages,
    defaultLanguage: 'en',
    main: 'index.html',
    supportedOrientations: ['landscape', 'portrait'],
    loadingColor: categories.find(({ name }) => name === game.category)?.color,
    metadata: languages.map((language) => ({
      language,
      visibleName: game.texts[language].name,
      summary: game.texts[language].summary,
      description: gameTexts[language][game.name].description,
      icon: picture,
      logo: picture,
      images: imagesOf(game.name),
      annotations: annotationsOf(game, language),
    })),
    labels,
    options: optionsOf(game),
    isMultiScene: labels['multi-scene'] === 'true',
  });
}

/** Turns version 1.4.2 into 10402, followed by the ten digits of the revision. */
const toIntVersion = (version: string, revision: number) =>
  version.split('.').reduce((sum, part) => sum * 100 + Number(part), 0) * 1e10 + revision;

/**
 * Phones only replace their cached content if `revision` is greater than before. It may have up to
 * ten digits.
 */
export function createContent(baseUrl: string, revision = 1) {
  const imageUrl = (name: string) => `${baseUrl}/${imagePath(name)}`;
  const releases = games.map((game, index) =>
    GameRelease.create({
      gameId: game.id,
      version: game.version,
      intVersion: toIntVersion(game.version, revision),
      gameManifest: manifestOf(game, index),
      storage: 'development',
      archiveFormat: 'zip',
      packageUrl: `${baseUrl}/games/${game.id}/${game.version}/package.zip`,
    }),
  );
  return {
    games: releases,
    categories: categories.map(({ name, color, theme, titles }, index) =>
      GameCategory.create({
        name,
        revision,
        defaultLocale: 'en',
        labels: {
          index: String(index),
          childBackgroundTheme: theme,
          // There is no recording with this name, so the device speaks the title.
          announceSound: `${name}.mp3`,
        },
        locales: Object.entries(titles).map(([language, title]) => ({
          language,
          title,
          color,
          image: imageUrl(`category-${name}`),
        })),
      }),
    ),
    catalog: homeCatalog(imageUrl),
    articleCategories,
    articles: readArticles(imageUrl, revision),
    speech: speechContent(baseUrl),
  };
}

export type SeedContent = ReturnType<typeof createContent>;
