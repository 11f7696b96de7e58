import { PixelRatio } from 'react-native';
import { expect, test, vi } from 'vitest';
import type { GameRecord } from '#games/record.ts';
import { scenesOf } from '#games/scenes.ts';
import { GameOption } from '#messages/generated/apipb/game.ts';
import { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { custom, theme } from './background/themes.ts';
import { prepareCategories } from './rows/categories.ts';
import { songOf } from './themeSong.ts';

const game = (fields: Partial<GameRecord>) =>
  ({
    language: 'en',
    isActive: true,
    labels: {},
    visibleName: '',
    createdAt: 0,
    ...fields,
  }) as GameRecord;
const category = (name: string, labels = {}) => GameCategory.create({ name, labels });

test('categories without a game for the child are left out, the others stand in their order', () => {
  const entries = prepareCategories(
    ['late', 'asleep', 'foreign', 'first', 'books'].map((name) =>
      category(
        name,
        name === 'first' ? { index: '1' } : name === 'books' ? { isBookCategory: 'true' } : {},
      ),
    ),
    [
      game({ categoryName: 'late' }),
      game({ categoryName: 'asleep', isActive: false }),
      game({ categoryName: 'foreign', language: 'de' }),
      game({ categoryName: 'first', createdAt: Date.now() }),
      game({ categoryName: 'first' }),
      game({ categoryName: 'books' }),
    ],
    'en',
  );
  expect(entries).toMatchObject([
    { name: 'first', numOfGames: 2, hasNewGames: true },
    { name: 'late', numOfGames: 1, hasNewGames: false, isBookCategory: false },
    { name: 'books', isBookCategory: true },
  ]);
});

test('scenes wait for their day and for the parents', () => {
  const scene = (id: string, fields = {}) =>
    GameOption.create({ id, type: 'scene', scene: { parentId: 'farm', ...fields } });
  const day = (offset: number) => {
    const date = new Date(Date.now() + offset * 24 * 3600 * 1000);
    const two = (part: number) => String(part).padStart(2, '0');
    return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
  };
  const options = [
    scene('barn', { index: 2 }),
    scene('today', { activeAfter: day(0) }),
    scene('tomorrow', { activeAfter: day(1) }),
    scene('off'),
    scene('elsewhere', { parentId: 'sea' }),
    GameOption.create({ id: 'farm', type: 'category' }),
  ];
  const shown = game({
    manifest: { options: Object.fromEntries(options.map((option) => [option.id, option])) },
  } as unknown as Partial<GameRecord>);
  const settings = { item_scene_off: true };
  expect(scenesOf(shown, 'farm', settings).map(({ id }) => id)).toEqual(['today', 'barn']);
});

test.each([
  [undefined, 1],
  [19, 1],
  [20, 2],
  [46, 2],
  [47, 3],
  [70, 4],
  [105, 5],
  [145, 5],
  [146, 6],
])('level %s has song %i', (level, song) => expect(songOf(level)).toBe(`theme${song}.mp3`));

test('an unknown background is the sky, and a screen gets the picture of its density', () => {
  expect(theme('toString')).toBe(theme());
  expect(theme('christmas').background).toBeUndefined();
  const density = vi.spyOn(PixelRatio, 'get');
  const pictures = { childBackgroundImage: 'a', 'childBackgroundImage@3x': 'c' };
  for (const [scale, uri] of [
    [1, 'a'],
    [2, 'a'],
    [2.6, 'c'],
    [4, 'c'],
  ] as const) {
    density.mockReturnValue(scale);
    expect(custom(pictures).background).toMatchObject({ uri });
  }
});
