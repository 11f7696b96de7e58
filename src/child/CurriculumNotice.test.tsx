import { act, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { mockDevice } from '../../shell/testing/device.ts';
import { installTestHost } from '../../shell/testing/host.ts';

installTestHost();

test('shows the curriculum notice once, after the parental gate has closed', async () => {
  vi.resetModules();
  mockDevice({ platform: 'ios' });
  const { store } = await import('#app/store/index.ts');
  const { createUrl } = await import('#app/navigation/appUrl.ts');
  const { CurriculumNotice } = await import('./CurriculumNotice.tsx');
  const child = Child.create({ id: 'c', childInfo: { flowState: 'curriculumCreated' } });
  store.dispatch({ type: 'CommonChildrenSelect', child });
  const setGate = (parentalGate: string) =>
    store.dispatch({
      type: 'NavigationReset',
      url: createUrl(`/child?parental_gate=${parentalGate}`),
    });
  setGate('1');
  vi.useFakeTimers();
  const page = (
    <Provider store={store}>
      <CurriculumNotice>
        <button type="button" aria-label="A game" />
      </CurriculumNotice>
    </Provider>
  );
  const { unmount } = render(page);
  act(() => vi.advanceTimersByTime(2000));
  expect(screen.queryByTestId('welcomeButton')).toBeNull();
  act(() => setGate('0'));
  act(() => vi.advanceTimersByTime(2000));
  expect(screen.queryByRole('button', { name: 'A game' })).toBeNull();
  fireEvent.click(screen.getByTestId('welcomeButton'));
  screen.getByRole('button', { name: 'A game' });

  // The notice isn't shown again.
  unmount();
  render(page);
  act(() => vi.advanceTimersByTime(2000));
  screen.getByRole('button', { name: 'A game' });
  vi.useRealTimers();
});
