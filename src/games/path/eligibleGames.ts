import { Edition } from '#app/constants/identity.ts';
import type { GameRelease } from '#messages/generated/apipb/game.ts';
import { canBeOnDevice } from '../packages.ts';
import type { LPGame } from './generator.ts';

const labelName = (name: string): string =>
  Edition.select({ kid: 'kid-lp-', default: 'lp-' }) + name;

export const isPathCandidate = (release: GameRelease): boolean =>
  canBeOnDevice(release) && release.gameManifest?.labels[labelName('weight')] !== undefined;

function parseInteger(text = ''): number | undefined {
  const value = Number.parseInt(text, 10);
  return Number.isNaN(value) ? undefined : value;
}

const splitList = (text = '') => text.split(',').map((item) => item.trim());

/** Returns `undefined` if the game's frequency or penalty label is missing, 0 or not a number. */
export function toLPGame({ gameId, gameManifest }: GameRelease): LPGame | undefined {
  if (!gameManifest) return undefined;
  const { labels, options, isMultiScene } = gameManifest;
  const readLabel = (name: string) => labels[labelName(name)];
  const frequency = parseInteger(readLabel('frequency'));
  const luckPenalty = parseInteger(readLabel('penalty'));
  if (!frequency || !luckPenalty) return undefined;
  const scenes = isMultiScene
    ? Object.values(options).flatMap(({ id, type, scene }) => (type === 'scene' && scene ? id : []))
    : [];
  return {
    gameId,
    frequency,
    luckPenalty,
    weight: parseInteger(readLabel('weight')),
    initialWeight: parseInteger(readLabel('initial-weight')),
    tags: [...splitList(readLabel('tags')), labels.categories, labels['skill-set']].filter(
      (tag) => tag !== undefined,
    ),
    hardIndices: splitList(readLabel('hard-indices')).flatMap((text) => parseInteger(text) ?? []),
    isMultiScene: scenes.length > 0,
    scenes,
  };
}
