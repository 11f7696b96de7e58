import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { updateGoal } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { SetGoalPage } from './SetGoalPage.tsx';

const saveGoal = vi.hoisted(() => vi.fn((_seconds: number) => () => {}));
vi.mock('#progress/actions.ts', () => ({ saveGoal }));

test('selects the current goal when it is loaded, unless the parent has chosen another', () => {
  const page = { navigation: { goBack() {} } } as ComponentProps<typeof SetGoalPage>;
  const loadGoal = (seconds: number) => act(() => void store.dispatch(updateGoal(seconds)));
  const open = () =>
    render(
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <Provider store={store}>
          <SetGoalPage {...page} />
        </Provider>
      </SafeAreaProvider>,
    );
  const { unmount } = open();
  loadGoal(1800);
  fireEvent.click(screen.getByTestId('setGoalDone'));
  expect(saveGoal).toHaveBeenLastCalledWith(1800);
  unmount();

  open();
  fireEvent.click(screen.getByTestId('goal-basic'));
  loadGoal(960);
  fireEvent.click(screen.getByTestId('setGoalDone'));
  expect(saveGoal).toHaveBeenLastCalledWith(480);
});
