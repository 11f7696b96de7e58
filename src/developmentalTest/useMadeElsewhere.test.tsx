import { act, renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { changePage, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { cacheFlowState } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { useMadeElsewhere } from './useMadeElsewhere.ts';

installTestHost();

/** Its parent has not pressed "Start" yet. */
const MADE = 'curriculumCreated';

const child = (id: string, flowState: string) => Child.create({ id, childInfo: { flowState } });

test.each<
  [
    string,
    { isBegun?: boolean; before?: string; changes?: string; after?: string; here?: string },
    string,
  ]
>([
  ['that waits for its parent ends', {}, '/lp_prepare'],
  ['ends before the child has played there, too,', { after: MADE }, '/lp_prepare'],
  ['under way goes on', { isBegun: true }, '/wiki'],
  ['that is made once more goes on', { before: 'switchModeButton' }, '/wiki'],
  ['of a sibling goes on', { changes: 'bo' }, '/wiki'],
  ['that is made once more goes on when the account hears of the first', { here: MADE }, '/wiki'],
])('a test %s when another device has made one', (_case, given, path) => {
  const { isBegun = false, before = '', changes = 'ada', after = 'switchModeButton' } = given;
  if (given.here) cacheFlowState('ada', given.here);
  store.dispatch({ type: '__RESET__' });
  const children = [child('ada', before), child('bo', '')];
  store.dispatch({ type: 'CommonChildrenUpdate', children, known: [] });
  store.dispatch(changePage('wiki', 'test'));
  const { unmount } = renderHook(() => useMadeElsewhere('ada', isBegun), {
    wrapper: (props) => <Provider store={store}>{props.children}</Provider>,
  });
  act(() => void store.dispatch(updateChildren(child(changes, after))));
  expect(store.getState().navigation.url.path).toBe(path);
  unmount();
});
