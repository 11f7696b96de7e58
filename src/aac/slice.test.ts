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
import { scanBlobs, storage } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { DefaultOptions } from './options.ts';

installTestHost();

test('keeps the last words of a sentence that gets too long', () => {
  for (let i = 0; i < 2500; i++)
    store.dispatch({ type: 'AACInputPush', card: { type: 'keyboard', card: { text: `${i}` } } });
  const { inputHistory } = store.getState().aac;
  const numbers = inputHistory.map(({ card }) => Number(card.text));
  expect(numbers.length).toBeLessThanOrEqual(1000);
  expect(numbers.slice(-500)).toEqual(Array.from({ length: 500 }, (_, i) => 2000 + i));
});

test('opens a board chosen on another device only when the child returns to the home page', () => {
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

test('deletes recent phrases older than a week, but keeps at least 300', () => {
  const user = AACUser.create({ id: 'mia' });
  const countPhrases = () => [
    store.getState().aac.phraseHistory.length,
    scanBlobs('AACRecent:mia:').length,
  ];
  const startBoard = () => {
    store.dispatch({
      type: 'AACBootstrapSettings',
      options: DefaultOptions,
      user,
      displayType: 'Image',
    });
    return countPhrases();
  };
  const addPhrases = (count: number, daysAgo: number) => {
    for (let i = 0; i < count; i++) {
      const addedAt = toTimestamp(Date.now() - daysAgo * 86_400_000);
      const phrase = UserFavoritePhrase.create({ id: `${daysAgo}-${i}`, addedAt });
      store.dispatch({ type: 'AACPhrasePush', phrase });
    }
  };
  startBoard();
  addPhrases(1200, 30);
  expect(countPhrases(), 'without a restart').toEqual([300, 300]);
  expect(startBoard()).toEqual([300, 300]);
  addPhrases(400, 6);
  expect(startBoard()).toEqual([400, 400]);
});

test('deletes long phrases when they take too much storage, but no short ones', () => {
  const user = AACUser.create({ id: 'noor' });
  const options = DefaultOptions;
  store.dispatch({ type: 'AACBootstrapSettings', options, user, displayType: 'Image' });
  const items = Array.from({ length: 500 }, () => UserFavoritePhraseItem.create({ text: 'more' }));
  const shortPhrase = {
    id: 'juice',
    addedAt: toTimestamp(Date.now() - 86_400_000),
    items: [items[0]],
  };
  store.dispatch({ type: 'AACPhrasePush', phrase: UserFavoritePhrase.create(shortPhrase) });
  for (let i = 0; i < 200; i++) {
    // The phone's clock was a year ahead for the first 100 phrases
    const addedAt = toTimestamp(Date.now() - 1000 + i + (i < 100 ? 365 * 86_400_000 : 0));
    const phrase = UserFavoritePhrase.create({ id: `${i}`, addedAt, items });
    store.dispatch({ type: 'AACPhrasePush', phrase });
  }
  const { phraseHistory } = store.getState().aac;
  expect(phraseHistory.at(0)?.id).toBe('juice');
  expect(phraseHistory.at(-1)?.id).toBe('199');
  expect(phraseHistory.length).toBeLessThan(100);
  expect(scanBlobs('AACRecent:noor:').length).toBe(phraseHistory.length);
});

test('deletes outdated phrases for good, even if the storage was full when they were spoken', () => {
  const startBoard = () => {
    const user = AACUser.create({ id: 'ela' });
    const options = DefaultOptions;
    store.dispatch({ type: 'AACBootstrapSettings', options, user, displayType: 'Image' });
    return store.getState().aac.phraseHistory.map(({ id }) => id);
  };
  startBoard();
  const { db } = storage();
  db.execute_batch('PRAGMA query_only = ON');
  const items = Array.from({ length: 20_000 }, () => UserFavoritePhraseItem.create());
  for (const [index, id] of ['older', 'newer'].entries()) {
    const addedAt = toTimestamp(Date.now() - 1000 + index);
    store.dispatch({
      type: 'AACPhrasePush',
      phrase: UserFavoritePhrase.create({ id, addedAt, items }),
    });
  }
  expect(store.getState().aac.phraseHistory.map(({ id }) => id)).toEqual(['newer']);
  db.execute_batch('PRAGMA query_only = OFF');
  store.dispatch({ type: 'AACPhraseDelete', id: 'newer' });
  expect(startBoard()).toEqual([]);
});
