import { act, renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { earnStars } from '#games/outbox.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { makeCurrent } from './actions.ts';
import type { ChildEdits } from './childEdits.ts';
import { useChildEdits } from './useChildEdits.ts';

installTestHost();

const [ada, bo, can] = ['ada', 'bo', 'can'].map((id) =>
  Child.create({ id, firstName: id, active: true, childInfo: { flowState: 'switchModeButton' } }),
) as [Child, Child, Child];

const current = () => store.getState().common.child?.id;

function openFor(selected: Child) {
  store.dispatch({ type: '__RESET__' });
  store.dispatch({ type: 'CommonChildrenUpdate', children: [ada, bo, can], known: [] });
  store.dispatch(makeCurrent(selected));
  return renderHook(useChildEdits, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
}

const open = () => openFor(ada).result;

/** The service is silent until it is let go. */
function holdAnswer() {
  let answer = (_child: Child) => {};
  vi.spyOn(AccountApi.prototype, 'updateChild').mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  return answer;
}

test.each([
  ['the next child follows', () => {}, 'bo'],
  ['a child chosen meanwhile stays', () => store.dispatch(makeCurrent(can)), 'can'],
])('after a removal that takes long %s', async (_case, meanwhile, expected) => {
  const answer = holdAnswer();
  const page = open();
  act(() => void page.current.remove());
  act(() => void meanwhile());
  await act(async () => answer({ ...ada, active: false }));
  expect(current()).toBe(expected);
});

test.each<[string, (page: ReturnType<typeof useChildEdits>) => void, Child]>([
  ['a save', ({ save }) => save(), { ...can, firstName: 'Cam' }],
  ['a removal', ({ remove }) => remove(), { ...can, active: false }],
])(
  'stars stay with the child who plays when %s of another is answered',
  async (_case, press, changed) => {
    const answer = holdAnswer();
    const { result, unmount } = openFor(bo);
    act(() => result.current.show('can'));
    act(() => result.current.change({ firstName: 'Cam' }));
    act(() => press(result.current));
    unmount();
    await act(async () => {
      store.dispatch(updateChildren(changed));
      answer(changed);
    });
    earnStars(3);
    const stars = store.getState().common.children?.map((child) => child.totalStarCount);
    expect([current(), stars]).toEqual(['bo', [0, 3, 0]]);
  },
);

test('whatever a parent changes of a child is sent, and nothing of the others; that child plays next', async () => {
  const update = vi.spyOn(AccountApi.prototype, 'updateChild').mockReset().mockResolvedValue(bo);
  const fields = { firstName: 'Eda', lastName: 'Kaya', soundsEnabled: true };
  const childInfo = { color: '#00adfe' };
  const changes: Required<Omit<ChildEdits, 'active'>> = { ...fields, ...childInfo };
  const page = open();
  act(() => page.current.show('bo'));
  act(() => page.current.change(changes));
  await act(() => page.current.save());
  expect(update).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ ...fields, childInfo: expect.objectContaining(childInfo) }),
    ['first_name', 'sounds_enabled', 'last_name', 'child_info.color'],
  );
  expect(current()).toBe('bo');
  act(() => page.current.change({ lastName: 'Kaya' }));
  await act(() => page.current.save());
  expect(update.mock.lastCall?.[1]).toEqual(['last_name']);
});

test('a child that another device adds leaves the one on display', () => {
  const page = open();
  const zoe = Child.create({ id: 'zoe', active: true });
  act(() => void store.dispatch(updateChildren(zoe)));
  expect(page.current.children).toHaveLength(4);
  expect(page.current.shown?.id).toBe('ada');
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
