import { act, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { pretend } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

installTestHost();

test('on iOS the news of the curriculum waits until the parental gate is gone', async () => {
  vi.resetModules();
  pretend({ platform: 'ios' });
  const { store } = await import('#app/store/index.ts');
  const { createUrl } = await import('#app/navigation/appUrl.ts');
  const { CurriculumNotice } = await import('./CurriculumNotice.tsx');
  const child = Child.create({ id: 'c', childInfo: { flowState: 'curriculumCreated' } });
  store.dispatch({ type: 'CommonChildrenSelect', child });
  const gate = (wanted: string) =>
    store.dispatch({
      type: 'NavigationReset',
      url: createUrl(`/child?parental_gate=${wanted}`),
    });
  gate('1');
  vi.useFakeTimers();
  render(
    <Provider store={store}>
      <CurriculumNotice />
    </Provider>,
  );
  act(() => vi.advanceTimersByTime(2000));
  expect(screen.queryByTestId('welcomeButton')).toBeNull();
  act(() => gate('0'));
  act(() => vi.advanceTimersByTime(2000));
  screen.getByTestId('welcomeButton');
  vi.useRealTimers();
});
