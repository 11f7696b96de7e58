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

test('lists only categories that have games for the child, sorted by their index', () => {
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

test('hides scenes until their start date, and scenes that the parents have turned off', () => {
  const scene = (id: string, fields = {}) =>
    GameOption.create({ id, type: 'scene', scene: { parentId: 'farm', ...fields } });
  const day = (offset: number) => {
    const date = new Date(Date.now() + offset * 24 * 3600 * 1000);
    const pad = (part: number) => String(part).padStart(2, '0');
    return `${date.getFullYear()}-${pad(date.getMonth() + 1)}-${pad(date.getDate())}`;
  };
  const options = [
    scene('barn', { index: 2 }),
    scene('today', { activeAfter: day(0) }),
    scene('tomorrow', { activeAfter: day(1) }),
    scene('off'),
    scene('elsewhere', { parentId: 'sea' }),
    GameOption.create({ id: 'farm', type: 'category' }),
  ];
  const farmGame = game({
    manifest: { options: Object.fromEntries(options.map((option) => [option.id, option])) },
  } as unknown as Partial<GameRecord>);
  const settings = { item_scene_off: true };
  expect(scenesOf(farmGame, 'farm', settings).map(({ id }) => id)).toEqual(['today', 'barn']);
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
])('selects the theme song by level: `songOf(%s)` returns song %i', (level, song) =>
  expect(songOf(level)).toBe(`theme${song}.mp3`),
);

test('uses the sky for unknown themes, and the custom picture that fits the screen density', () => {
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
