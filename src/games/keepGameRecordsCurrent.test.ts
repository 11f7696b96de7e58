import { beforeAll, expect, test } from 'vitest';
import { selectChild, updateChildren, updateProfile } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { GameRelease } from '#messages/generated/apipb/game.ts';
import { Profile } from '#messages/generated/apipb/profile.ts';
import type { Init } from '#messages/message.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { updateGameActiveStatuses, updateGamesForChild } from './actions.ts';
import { keepGameRecordsCurrent } from './keepGameRecordsCurrent.ts';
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

beforeAll(keepGameRecordsCurrent);

const shownGames = () =>
  store
    .getState()
    .games.list.flatMap(({ gameId, language, isActive }) =>
      isActive ? `${gameId} ${language}` : [],
    );

/** Updates a child as each response that contains it does. */
const receiveChild = (fields: Init<Child>) => store.dispatch(updateChildren(child(fields)));

/** Sets records as the start-up does. By then, the child for whom they were built may have changed. */
const receiveRecords = (recordsOwner: Child) =>
  store.dispatch({
    type: 'SetGamesAndCategories',
    games: releases,
    list: prepareGamesForChild(recordsOwner, profile, releases, []),
    categories: [],
  });

test.each<[string, () => void, string[]]>([
  [
    "the child's language changes",
    () => receiveChild({ id: 'ada', language: 'tr', lastUpdated: 2n }),
    ['drums tr', 'maze tr'],
  ],
  [
    'a game is deactivated',
    () => receiveChild({ id: 'ada', games: withoutMaze, lastUpdated: 2n }),
    ['drums en'],
  ],
  [
    'the service lists a game twice, first active and then inactive',
    () =>
      receiveChild({
        id: 'ada',
        games: [{ id: 'maze', active: true }, ...withoutMaze],
        lastUpdated: 2n,
      }),
    ['drums en'],
  ],
  [
    'outdated records arrive, in which a deactivated game is active',
    () => {
      receiveChild({ id: 'ada', games: withoutMaze, lastUpdated: 2n });
      receiveRecords(child({ id: 'ada' }));
    },
    ['drums en'],
  ],
  [
    'the records of a sibling arrive',
    () => receiveRecords(child({ id: 'bo', games: withoutMaze })),
    ['drums en', 'maze en'],
  ],
  [
    "records in the app's language arrive",
    () => {
      receiveChild({ id: 'ada', language: 'tr', lastUpdated: 2n });
      store.dispatch(updateGameActiveStatuses('en'));
    },
    ['drums tr', 'maze tr'],
  ],
  [
    'the language changes to one without games and back',
    () => {
      receiveChild({ id: 'ada', language: 'de', lastUpdated: 2n });
      expect(shownGames()).toEqual([]);
      receiveChild({ id: 'ada', language: 'en', lastUpdated: 3n });
    },
    ['drums en', 'maze en'],
  ],
  [
    'a sibling changes',
    () => receiveChild({ id: 'bo', language: 'tr', games: withoutMaze, lastUpdated: 2n }),
    ['drums en', 'maze en'],
  ],
])("shows the selected child's games when %s", (_case, applyChange, expected) => {
  store.dispatch({ type: '__RESET__' });
  store.dispatch(updateProfile(profile));
  store.dispatch({ type: 'GamesSuccess', games: releases });
  const ada = child({ id: 'ada', lastUpdated: 1n });
  const children = [ada, child({ id: 'bo' })];
  store.dispatch({ type: 'CommonChildrenUpdate', children, known: [] });
  store.dispatch(selectChild(ada));
  store.dispatch(updateGamesForChild(ada));
  expect(shownGames()).toEqual(['drums en', 'maze en']);
  applyChange();
  expect(shownGames()).toEqual(expected);
});
