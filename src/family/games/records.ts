import type { Child } from '#messages/generated/apipb/child.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import type { Profile } from '#messages/generated/apipb/profile.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import type { GameRecord } from './record.ts';

/** The games that a child gets, in the child's language. */
export function prepareGamesForChild(
  _child: Child,
  _profile: Profile | undefined,
  _releases: readonly GameRelease[] | undefined,
  _categories: readonly GameCategory[] | undefined,
): GameRecord[] {
  return [];
}
