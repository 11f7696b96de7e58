import { Edition } from '#app/constants/identity.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import { canBeOnDevice } from '../packages.ts';
import type { LPGame } from './generator.ts';

const label = (name: string): string => Edition.select({ kid: 'kid-lp-', default: 'lp-' }) + name;

export const standsOnPath = (release: GameRelease): boolean =>
  canBeOnDevice(release) && release.gameManifest?.labels[label('weight')] !== undefined;

function integer(text = ''): number | undefined {
  const value = Number.parseInt(text, 10);
  return Number.isNaN(value) ? undefined : value;
}

const listOf = (text = '') => text.split(',').map((one) => one.trim());

/** A game that does not say how often it should come back has no place on the path. */
export function toLPGame({ gameId, gameManifest }: GameRelease): LPGame | undefined {
  if (!gameManifest) return undefined;
  const { labels, options, isMultiScene } = gameManifest;
  const read = (name: string) => labels[label(name)];
  const frequency = integer(read('frequency'));
  const luckPenalty = integer(read('penalty'));
  if (!frequency || !luckPenalty) return undefined;
  const scenes = isMultiScene
    ? Object.values(options).flatMap(({ id, type, scene }) => (type === 'scene' && scene ? id : []))
    : [];
  return {
    gameId,
    frequency,
    luckPenalty,
    weight: integer(read('weight')),
    initialWeight: integer(read('initial-weight')),
    tags: [...listOf(read('tags')), labels.categories, labels['skill-set']].filter(
      (tag) => tag !== undefined,
    ),
    hardIndices: listOf(read('hard-indices')).flatMap((text) => integer(text) ?? []),
    isMultiScene: scenes.length > 0,
    scenes,
  };
}
