import { expect, test } from 'vitest';
import { selectChild, updateChildren, updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import type { Init } from '#messages/message.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { updateGameActiveStatuses, updateGamesForChild } from './actions.ts';
import { followChild } from './followChild.ts';
import { prepareGamesForChild } from './records.ts';

installTestHost();

const profile = Profile.create({ id: 'eve', language: 'en' });
const releases = ['drums', 'maze'].map((gameId) =>
  GameRelease.create({
    gameId,
    version: '1.0.0',
    gameManifest: { languages: ['en', 'tr'], metadata: [{ language: 'en' }, { language: 'tr' }] },
  }),
);
const child = (fields: Init<Child>) => Child.create({ active: true, language: 'en', ...fields });
const withoutMaze = [{ id: 'maze', active: false }];

const shown = () =>
  store
    .getState()
    .games.list.flatMap(({ gameId, language, isActive }) =>
      isActive ? `${gameId} ${language}` : [],
    );

/** As an answer to a call that had nothing to do with games, such as a star's. */
const answer = (fields: Init<Child>) => store.dispatch(updateChildren(child(fields)));

/** As the end of a start-up, whose games were put together for a child of back then. */
const setList = (of: Child) =>
  store.dispatch({
    type: 'SetGamesAndCategories',
    games: releases,
    list: prepareGamesForChild(of, profile, releases, []),
    categories: [],
  });

test.each<[string, () => void, string[]]>([
  [
    'its language was changed',
    () => answer({ id: 'ada', language: 'tr', lastUpdated: 2n }),
    ['drums tr', 'maze tr'],
  ],
  [
    'a game was taken away',
    () => answer({ id: 'ada', games: withoutMaze, lastUpdated: 2n }),
    ['drums en'],
  ],
  [
    'a list comes late that still has the game',
    () => {
      answer({ id: 'ada', games: withoutMaze, lastUpdated: 2n });
      setList(child({ id: 'ada' }));
    },
    ['drums en'],
  ],
  [
    "a sibling's list comes",
    () => setList(child({ id: 'bo', games: withoutMaze })),
    ['drums en', 'maze en'],
  ],
  [
    "a list in the app's language comes",
    () => {
      answer({ id: 'ada', language: 'tr', lastUpdated: 2n });
      store.dispatch(updateGameActiveStatuses('en'));
    },
    ['drums tr', 'maze tr'],
  ],
  [
    'its language comes back from one without games',
    () => {
      answer({ id: 'ada', language: 'de', lastUpdated: 2n });
      expect(shown()).toEqual([]);
      answer({ id: 'ada', language: 'en', lastUpdated: 3n });
    },
    ['drums en', 'maze en'],
  ],
  [
    'a sibling has changed',
    () => answer({ id: 'bo', language: 'tr', games: withoutMaze, lastUpdated: 2n }),
    ['drums en', 'maze en'],
  ],
])('a child has its own games when %s', (_case, happens, expected) => {
  store.dispatch({ type: '__RESET__' });
  store.dispatch(updateProfile(profile));
  store.dispatch({ type: 'GamesSuccess', games: releases });
  const ada = child({ id: 'ada', lastUpdated: 1n });
  const children = [ada, child({ id: 'bo' })];
  store.dispatch({ type: 'CommonChildrenUpdate', children, known: [] });
  store.dispatch(selectChild(ada));
  store.dispatch(updateGamesForChild(ada));
  expect(shown()).toEqual(['drums en', 'maze en']);
  followChild();
  happens();
  expect(shown()).toEqual(expected);
});
