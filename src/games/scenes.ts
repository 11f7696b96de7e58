import dayjs from 'dayjs';
import type { GameOption } from '#messages/generated/apipb/game.ts';
import type { GameRecord } from './record.ts';
import { gameMetadata } from './records.ts';
import type { Settings } from './savedData.ts';
import { titleAdress } from './settingsSchema.ts';

const place = ({ scene }: GameOption) => scene?.index ?? 0;
const byPlace = (a: GameOption, b: GameOption) => place(a) - place(b);

/** What a game with many scenes shows of itself in its category. */
export const sceneCategoriesOf = ({ manifest }: GameRecord): GameOption[] =>
  Object.values(manifest.options)
    .filter(({ type, image }) => type === 'category' && image)
    .sort(byPlace);

/** What a scene, or a category of them, is called by whoever doesn't see its picture. */
export function sceneTitle({ manifest, language }: GameRecord, { id }: GameOption): string {
  const texts = gameMetadata({ gameManifest: manifest }, language);
  return texts?.annotations[titleAdress(id)] || id;
}

/** The setting that hides a scene. */
export const getSceneItemKey = (id: string): string => `item_scene_${id}`;

/** The scenes of one of these. */
export const sceneItemsOf = (
  { manifest }: GameRecord,
  sceneCategory: string | undefined,
): GameOption[] =>
  Object.values(manifest.options)
    .filter(({ type, scene }) => type === 'scene' && scene && scene.parentId === sceneCategory)
    .sort(byPlace);

/** Those that the parents left on, and whose day has come. */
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
