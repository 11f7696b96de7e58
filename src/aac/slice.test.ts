import { expect, test } from 'vitest';
import { store } from '#app/store/index.ts';
import {
  AACUser,
  Board,
  Page,
  UserFavoritePhrase,
  UserFavoritePhraseItem,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { toTimestamp } from '#messages/time.ts';
import { scanBlobs } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { DefaultOptions } from './options.ts';

installTestHost();

test('of a sentence that nobody clears, the last words stay', () => {
  for (let at = 0; at < 2500; at++)
    store.dispatch({ type: 'AACInputPush', card: { type: 'keyboard', card: { text: `${at}` } } });
  const { inputHistory } = store.getState().aac;
  const places = inputHistory.map(({ card }) => Number(card.text));
  expect(places.length).toBeLessThanOrEqual(1000);
  expect(places.slice(-500)).toEqual(Array.from({ length: 500 }, (_, at) => 2000 + at));
});

test('a board chosen on another device waits until the child goes home', () => {
  const ids = ['small', 'large'];
  const boards = Object.fromEntries(ids.map((id) => [id, Board.create({ id, firstPage: id })]));
  const engine = { boards, defaultBoard: 'small', getPage: (id: string) => Page.create({ id }) };
  store.dispatch({ type: 'AACSetEngine', engine: engine as never });
  store.dispatch({ type: 'AACGoToHomePage' });
  const options = { ...DefaultOptions, board: 'large' };
  store.dispatch({ type: 'AACUpdateUser', user: AACUser.create({ id: 'leo' }), options });
  const { aac } = store.getState();
  expect([aac.board?.id, aac.pageData?.id]).toEqual(['large', 'small']);
  store.dispatch({ type: 'AACGoToHomePage' });
  expect(store.getState().aac.pageData?.id).toBe('large');
});

test('of what a child has said for months, the device keeps what is shown, and some under a wrong clock', () => {
  const user = AACUser.create({ id: 'mia' });
  const kept = () => [
    store.getState().aac.phraseHistory.length,
    scanBlobs('AACRecent:mia:').length,
  ];
  const start = () => {
    store.dispatch({
      type: 'AACBootstrapSettings',
      options: DefaultOptions,
      user,
      displayType: 'Image',
    });
    return kept();
  };
  const say = (count: number, daysAgo: number) => {
    for (let i = 0; i < count; i++) {
      const addedAt = toTimestamp(Date.now() - daysAgo * 86_400_000);
      const phrase = UserFavoritePhrase.create({ id: `${daysAgo}-${i}`, addedAt });
      store.dispatch({ type: 'AACPhrasePush', phrase });
    }
  };
  start();
  say(1200, 30);
  expect(kept(), 'also while the board stays open').toEqual([300, 300]);
  expect(start()).toEqual([300, 300]);
  say(400, 6);
  expect(start()).toEqual([400, 400]);
});

test('a long sentence that is said after each of its words neither fills the device nor costs short ones', () => {
  const user = AACUser.create({ id: 'noor' });
  const options = DefaultOptions;
  store.dispatch({ type: 'AACBootstrapSettings', options, user, displayType: 'Image' });
  const items = Array.from({ length: 500 }, () => UserFavoritePhraseItem.create({ text: 'more' }));
  const short = { id: 'juice', addedAt: toTimestamp(Date.now() - 86_400_000), items: [items[0]] };
  store.dispatch({ type: 'AACPhrasePush', phrase: UserFavoritePhrase.create(short) });
  for (let at = 0; at < 200; at++) {
    // The clock was a year ahead at first
    const addedAt = toTimestamp(Date.now() - 1000 + at + (at < 100 ? 365 * 86_400_000 : 0));
    const phrase = UserFavoritePhrase.create({ id: `${at}`, addedAt, items });
    store.dispatch({ type: 'AACPhrasePush', phrase });
  }
  const { phraseHistory } = store.getState().aac;
  expect(phraseHistory.at(0)?.id).toBe('juice');
  expect(phraseHistory.at(-1)?.id).toBe('199');
  expect(phraseHistory.length).toBeLessThan(100);
  expect(scanBlobs('AACRecent:noor:').length).toBe(phraseHistory.length);
});
