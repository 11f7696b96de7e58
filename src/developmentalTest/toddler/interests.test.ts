import { afterEach, beforeEach, expect, test } from 'vitest';
import { toLPGame } from '#games/path/eligibleGames.ts';
import { process } from '#games/path/generator.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { createContent } from '../../../backend/seed/content.ts';
import { INTERESTS, tagsOfInterests } from './interests.ts';

const { edition } = deviceinfo;
beforeEach(() => {
  deviceinfo.edition = 'kid';
});
afterEach(() => {
  deviceinfo.edition = edition;
});

const { games } = createContent('');

test.each([['nothing', 'random'], ...INTERESTS.map(({ value }) => [value, 'obvious-multiply'])])(
  'for a child who likes %s, chooses the first game by the rule "%s"',
  (value, decider) => {
    const [first] = process({
      childId: 'child',
      levelFrom: 1,
      levelTo: 1,
      history: [],
      tagMultipliers: tagsOfInterests([value as string]),
      games: games.flatMap((game) => toLPGame(game) ?? []),
    });
    expect(first?.decider).toBe(decider);
  },
);
