import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { selectChild, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { gameMaterialSuccess } from '#progress/reports.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { unsentSettings } from '../changeSettings.ts';
import type { GameRecord } from '../record.ts';
import { createGame } from '../records.ts';
import { GameSettingsContainer } from './GameSettingsContainer.tsx';
import { resolveChoice } from './settingValue.ts';

vi.mock('../path/levels.ts', () => ({ getLevelGames: () => [] }));
vi.mock('#progress/reports.ts', () => ({
  gameMaterialSuccess: vi.fn(async () => ['apple', 'pear'].map((item, score) => ({ item, score }))),
}));
installTestHost();

const option = (id: string, fields: object) => ({ [id]: { id, ...fields } });
const releases = ['g1', 'g2'].map((gameId) =>
  GameRelease.create({
    gameId,
    gameManifest: {
      languages: ['en'],
      metadata: [
        {
          language: 'en',
          annotations: {
            'settings/voice/title': 'Voice',
            'settings/rounds/title': 'Rounds',
            'settings/Alpha/title': 'Alpha',
            'settings/_item_en_apple/title': 'apple',
            'settings/_item_en_pear/title': 'pear',
          },
        },
      ],
      options: {
        ...option('rounds', { type: 'number', default: '3' }),
        ...option('voice', { type: 'boolean', default: 'true' }),
        ...option('Alpha', { type: 'string', default: 'x' }),
        ...option('farm', { type: 'scene' }),
        ...option('_item_en_apple', { type: 'boolean', default: 'true' }),
        ...option('_item_en_pear', { type: 'boolean', default: 'true' }),
      },
    },
  }),
);

beforeEach(() => {
  const child = Child.create({ id: 'ann', language: 'en' });
  store.dispatch(updateChildren(child));
  store.dispatch(selectChild(child));
  store.dispatch({ type: 'GamesSuccess', games: releases });
});

const form = (index: number) => (
  <Provider store={store}>
    <GameSettingsContainer
      game={createGame(releases[index], 'en') as GameRecord}
      language="en"
      openMaterials={() => {}}
    />
  </Provider>
);

test('saves each change for its own game when the form switches to another game', async () => {
  const { rerender, unmount } = render(form(0));
  fireEvent.click(await screen.findByRole('switch', { name: 'Voice' }));
  expect(screen.getAllByText(/^(Alpha|Rounds|Voice)$/).map((title) => title.textContent)).toEqual([
    'Alpha',
    'Rounds',
    'Voice',
  ]);
  fireEvent.change(screen.getByLabelText('Alpha'), { target: { value: 'y' } });
  fireEvent.click(await screen.findByRole('switch', { name: 'pear' }));
  const materials = screen.getAllByText(/^(apple|pear)$/).map((title) => title.textContent);
  expect(materials).toEqual(['pear', 'apple']);
  rerender(form(1));
  const voice = await screen.findByRole('switch', { name: 'Voice' });
  expect((voice as HTMLInputElement).checked).toBe(true);
  fireEvent.click(screen.getByText('3 sec'));
  const field = screen.getByLabelText('Rounds');
  fireEvent.change(field, { target: { value: '2,5' } });
  fireEvent.blur(field);
  fireEvent.click(await screen.findByText('2.5 sec'));
  expect(unsentSettings('ann', 'g2')).toEqual({ rounds: 2.5 });
  // The page closes while the next number is being typed.
  fireEvent.change(screen.getByLabelText('Rounds'), { target: { value: '4' } });
  unmount();
  expect(unsentSettings('ann', 'g1')).toEqual({
    voice: false,
    Alpha: 'y',
    _item_en_pear: false,
  });
  expect(unsentSettings('ann', 'g2')).toEqual({ rounds: 4 });
});

test('requests the scores of the materials only once when the form opens', async () => {
  vi.mocked(gameMaterialSuccess).mockClear();
  render(form(0));
  await screen.findByRole('switch', { name: 'pear' });
  expect(gameMaterialSuccess).toHaveBeenCalledOnce();
});

// "G" is a group of the values "c" (its default) and "d". "H" is a group without a default.
test.each([
  ['a', 'b', 'a'],
  ['G', 'd', 'd'],
  ['G', 'a', 'c'],
  ['H', 'a', 'H'],
])('for the choice "%s" after the value "%s", stores "%s"', (choice, previous, stored) => {
  const property = {
    enumValues: new Map([
      ['a', ['a']],
      ['G', ['c', 'd']],
      ['H', ['e']],
    ]),
    defaultEnumGroupValue: { G: 'c', H: '' },
  };
  expect(resolveChoice(property as never, choice, previous)).toBe(stored);
});
