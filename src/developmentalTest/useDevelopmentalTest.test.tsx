import { renderHook } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test } from 'vitest';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { useDevelopmentalTest } from './useDevelopmentalTest.ts';

installTestHost();

test.each([
  ['graph', 'graph'],
  ['birthday', 'birthday'],
  ['nowhere', 'start'],
  ['goal', 'start'],
  ['preparing', 'start'],
  // Its answers would be scored without any question.
  ['therapist', 'start'],
])('a link to the page "%s" opens "%s"', (wanted, opened) => {
  store.dispatch({ type: 'CommonChildrenSelect', child: Child.create({ id: 'c' }) });
  const { result, unmount } = renderHook(() => useDevelopmentalTest(wanted), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  expect(result.current.pages.currentPage.type).toBe(opened);
  unmount();
});
