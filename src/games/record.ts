import type { GameManifest, GameRelease } from '#messages/generated/apipb/game.ts';
import type { LabelSelectorTerm } from '#messages/generated/apipb/label_selector.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';

/** A game as one child gets it in one language, ready to be shown. */
export interface GameRecord {
  gameId: string;
  language: string;
  /** Empty when the game names none. */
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
  /** The child's own settings by their ids. */
  currentSettings: Record<string, unknown>;
  category?: GameCategory;
  categoryTitle: string;
  doesSupportGallery: boolean;
  galleryQuery?: LabelSelectorTerm;
  analytics: string[];
  /** In ms. */
  createdAt: number;
  kvPath: string;
  settingsPath: string;
  labels: Record<string, string>;
  /** 1 when built; raised when a newer form of the record takes its place. */
  revision: number;
  uniqueName: string;
  backgroundColor: string;
  knowledgeText?: string;
  physicalSkillsText?: string;
  thinkingSkillsText?: string;
  urlRoot: string;
  manifest: GameManifest;
}

/** A release with what a game can neither be shown nor played without. */
export type Showable = GameRelease & { gameManifest: GameManifest };

export const isShowable = (release: GameRelease): release is Showable =>
  Boolean(release.gameId && release.gameManifest?.metadata.length);
