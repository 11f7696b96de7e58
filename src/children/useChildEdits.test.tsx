import { act, renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { makeCurrent } from './actions.ts';
import { useChildEdits } from './useChildEdits.ts';

installTestHost();

const [ada, bo, can] = ['ada', 'bo', 'can'].map((id) =>
  Child.create({ id, firstName: id, active: true, childInfo: { flowState: 'switchModeButton' } }),
) as [Child, Child, Child];

const current = () => store.getState().common.child?.id;

function open() {
  store.dispatch({ type: 'CommonChildrenUpdate', children: [ada, bo, can] });
  store.dispatch(makeCurrent(ada));
  const { result } = renderHook(useChildEdits, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  return result;
}

test.each([
  ['the next child follows', () => {}, 'bo'],
  ['a child chosen meanwhile stays', () => store.dispatch(makeCurrent(can)), 'can'],
])('after a removal that takes long %s', async (_case, meanwhile, expected) => {
  let answer = (_child: Child) => {};
  vi.spyOn(AccountApi.prototype, 'updateChild').mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const page = open();
  act(() => void page.current.remove());
  act(() => void meanwhile());
  await act(async () => answer({ ...ada, active: false }));
  expect(current()).toBe(expected);
});

test('a child whose removal was refused can still be removed by another device', async () => {
  vi.spyOn(AccountApi.prototype, 'updateChild').mockRejectedValue(new Error('offline'));
  const page = open();
  await act(() => page.current.remove());
  expect(page.current.shown).toMatchObject({ id: 'ada', active: true });
  const removed = { ...ada, active: false, lastUpdated: 1n };
  act(() => void store.dispatch({ type: 'CommonChildrenUpdate', children: [removed] }));
  expect(page.current.children.map(({ id }) => id)).toEqual(['bo', 'can']);
});
