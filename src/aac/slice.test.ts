import { expect, test } from 'vitest';
import { store } from '#app/store/index.ts';
import { AACUser, Board, Page } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { DefaultOptions } from './options.ts';

installTestHost();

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
