import { act, renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { earnStars } from '#games/outbox.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { AccountApi } from '#sdk/accounts/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { switchToChild } from './actions.ts';
import type { ChildEdits } from './childEdits.ts';
import { useChildEdits } from './useChildEdits.ts';

installTestHost();

const [ada, bo, can] = ['ada', 'bo', 'can'].map((id) =>
  Child.create({ id, firstName: id, active: true, childInfo: { flowState: 'switchModeButton' } }),
) as [Child, Child, Child];

const selectedId = () => store.getState().common.child?.id;

function renderFor(selectedChild: Child) {
  store.dispatch({ type: '__RESET__' });
  store.dispatch({ type: 'CommonChildrenUpdate', children: [ada, bo, can], known: [] });
  store.dispatch(switchToChild(selectedChild));
  return renderHook(useChildEdits, {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
}

const renderEdits = () => renderFor(ada).result;

/** Holds the request until the returned function is called with the response. */
function holdRequest() {
  let respond = (_child: Child) => {};
  vi.spyOn(AccountApi.prototype, 'updateChild').mockReturnValue(
    new Promise((resolve) => {
      respond = resolve;
    }),
  );
  return respond;
}

test.each([
  ['selects the next child', () => {}, 'bo'],
  ['keeps a child that was selected meanwhile', () => store.dispatch(switchToChild(can)), 'can'],
])('%s after a slow removal', async (_case, selectMeanwhile, expected) => {
  const respond = holdRequest();
  const edits = renderEdits();
  act(() => void edits.current.remove());
  act(() => void selectMeanwhile());
  await act(async () => respond({ ...ada, active: false }));
  expect(selectedId()).toBe(expected);
});

test.each<[string, (edits: ReturnType<typeof useChildEdits>) => void, Child]>([
  ['a save', ({ save }) => save(), { ...can, firstName: 'Cam' }],
  ['a removal', ({ remove }) => remove(), { ...can, active: false }],
])(
  'keeps the same child selected when %s of another child finishes after the page was closed',
  async (_case, startRequest, changed) => {
    const respond = holdRequest();
    const { result, unmount } = renderFor(bo);
    act(() => result.current.show('can'));
    act(() => result.current.change({ firstName: 'Cam' }));
    act(() => startRequest(result.current));
    unmount();
    await act(async () => {
      store.dispatch(updateChildren(changed));
      respond(changed);
    });
    earnStars(3);
    const stars = store.getState().common.children?.map((child) => child.totalStarCount);
    expect([selectedId(), stars]).toEqual(['bo', [0, 3, 0]]);
  },
);

test('sends only the changed fields of the edited child, and selects that child', async () => {
  const updateChild = vi
    .spyOn(AccountApi.prototype, 'updateChild')
    .mockReset()
    .mockResolvedValue(bo);
  const fields = { firstName: 'Eda', lastName: 'Kaya', soundsEnabled: true };
  const childInfo = { color: '#00adfe' };
  const changes: Required<Omit<ChildEdits, 'active'>> = { ...fields, ...childInfo };
  const edits = renderEdits();
  act(() => edits.current.show('bo'));
  act(() => edits.current.change(changes));
  await act(() => edits.current.save());
  expect(updateChild).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ ...fields, childInfo: expect.objectContaining(childInfo) }),
    ['first_name', 'sounds_enabled', 'last_name', 'child_info.color'],
  );
  expect(selectedId()).toBe('bo');
  act(() => edits.current.change({ lastName: 'Kaya' }));
  await act(() => edits.current.save());
  expect(updateChild.mock.lastCall?.[1]).toEqual(['last_name']);
});

test('keeps showing the same child when another device adds one', () => {
  const edits = renderEdits();
  const zoe = Child.create({ id: 'zoe', active: true });
  act(() => void store.dispatch(updateChildren(zoe)));
  expect(edits.current.children).toHaveLength(4);
  expect(edits.current.shown?.id).toBe('ada');
});

test('hides a child that another device removes after its removal on this one has failed', async () => {
  vi.spyOn(AccountApi.prototype, 'updateChild').mockRejectedValue(new Error('offline'));
  const edits = renderEdits();
  await act(() => edits.current.remove());
  expect(edits.current.shown).toMatchObject({ id: 'ada', active: true });
  const removedChild = { ...ada, active: false, lastUpdated: 1n };
  act(() => void store.dispatch({ type: 'CommonChildrenUpdate', children: [removedChild] }));
  expect(edits.current.children.map(({ id }) => id)).toEqual(['bo', 'can']);
});
