import type { GameManifest, GameRelease } from '#messages/generated/apipb/game.ts';
import type { LabelSelectorTerm } from '#messages/generated/apipb/label_selector.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';

/** A game release prepared for one child and one language. */
export interface GameRecord {
  gameId: string;
  language: string;
  /** Empty if the game has no category. */
  categoryName: string;
  version: string;
  visibleName: string;
  isActive: boolean;
  summary: string;
  description: string;
  logo: string;
  icon: string;
  images: string[];
  downloadTask: { gameId: string; version: string; tarballUrl: string };
  /** The child's saved settings, by setting id. */
  currentSettings: Record<string, unknown>;
  category?: GameCategory;
  categoryTitle: string;
  doesSupportGallery: boolean;
  galleryQuery?: LabelSelectorTerm;
  analytics: string[];
  /** In ms. */
  createdAt: number;
  /** URL of the game's JSON file for this language. */
  kvPath: string;
  settingsPath: string;
  labels: Record<string, string>;
  /** 1 for a new record, and incremented when a changed record replaces it. */
  revision: number;
  uniqueName: string;
  backgroundColor: string;
  knowledgeText?: string;
  physicalSkillsText?: string;
  thinkingSkillsText?: string;
  urlRoot: string;
  manifest: GameManifest;
}

export const isShowable = (
  release: GameRelease,
): release is GameRelease & { gameManifest: GameManifest } =>
  Boolean(release.gameId && release.gameManifest?.metadata.length);
