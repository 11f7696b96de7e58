import dayjs from 'dayjs';
import type { GameOption } from '#messages/generated/apipb/game.ts';
import type { GameRecord } from './record.ts';
import { gameMetadata } from './records.ts';
import type { Settings } from './savedData.ts';
import { titleAdress } from './settingsSchema.ts';

const sceneIndex = ({ scene }: GameOption) => scene?.index ?? 0;
const byIndex = (a: GameOption, b: GameOption) => sceneIndex(a) - sceneIndex(b);

export const sceneCategoriesOf = ({ manifest }: GameRecord): GameOption[] =>
  Object.values(manifest.options)
    .filter(({ type, image }) => type === 'category' && image)
    .sort(byIndex);

/** Returns the title of a scene or scene category, as screen readers speak it. */
export function sceneTitle({ manifest, language }: GameRecord, { id }: GameOption): string {
  const texts = gameMetadata({ gameManifest: manifest }, language);
  return texts?.annotations[titleAdress(id)] || id;
}

/** Returns the id of the setting that hides a scene. */
export const getSceneItemKey = (id: string): string => `item_scene_${id}`;

export const sceneItemsOf = (
  { manifest }: GameRecord,
  sceneCategory: string | undefined,
): GameOption[] =>
  Object.values(manifest.options)
    .filter(({ type, scene }) => type === 'scene' && scene && scene.parentId === sceneCategory)
    .sort(byIndex);

/** Leaves out scenes that parents have hidden or that start at a later date. */
export const scenesOf = (
  game: GameRecord,
  sceneCategory: string | undefined,
  settings: Settings,
): GameOption[] =>
  sceneItemsOf(game, sceneCategory).filter(
    ({ id, scene }) =>
      !settings[getSceneItemKey(id)] &&
      (!scene?.activeAfter || dayjs(scene.activeAfter).isBefore(dayjs())),
  );
