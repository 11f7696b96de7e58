import { act, renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { changePage, updateChildren } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { cacheFlowState } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { useLeaveIfFinishedElsewhere } from './useLeaveIfFinishedElsewhere.ts';

installTestHost();

/** The developmental test is finished, but the child has not played yet. */
const COMPLETED = 'curriculumCreated';

const child = (id: string, flowState: string) => Child.create({ id, childInfo: { flowState } });

test.each<
  [
    string,
    {
      isStarted?: boolean;
      oldState?: string;
      changedChildId?: string;
      newState?: string;
      localState?: string;
    },
    string,
  ]
>([
  ['closes an unstarted test', {}, '/lp_prepare'],
  [
    'closes an unstarted test even if the child has not played yet',
    { newState: COMPLETED },
    '/lp_prepare',
  ],
  ['keeps a started test open', { isStarted: true }, '/wiki'],
  ['keeps a repeated test open', { oldState: 'switchModeButton' }, '/wiki'],
  ['keeps a test open if the finished one was a sibling’s', { changedChildId: 'bo' }, '/wiki'],
  ['keeps a test open if this device had finished one', { localState: COMPLETED }, '/wiki'],
])('when another device has finished a test, %s', (_case, options, path) => {
  const {
    isStarted = false,
    oldState = '',
    changedChildId = 'ada',
    newState = 'switchModeButton',
  } = options;
  if (options.localState) cacheFlowState('ada', options.localState);
  store.dispatch({ type: '__RESET__' });
  const children = [child('ada', oldState), child('bo', '')];
  store.dispatch({ type: 'CommonChildrenUpdate', children, known: [] });
  store.dispatch(changePage('wiki', 'test'));
  const { unmount } = renderHook(() => useLeaveIfFinishedElsewhere('ada', isStarted), {
    wrapper: (props) => <Provider store={store}>{props.children}</Provider>,
  });
  act(() => void store.dispatch(updateChildren(child(changedChildId, newState))));
  expect(store.getState().navigation.url.path).toBe(path);
  unmount();
});
