import { fireEvent, render } from '@testing-library/react';
import { Alert } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { expect, test, vi } from 'vitest';
import { markExerciseOpen } from '#common/withChild.ts';
import { mockDevice } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { ShadowContinueEmail } from './ShadowContinueEmail.tsx';

installTestHost();
mockDevice({ app: 'speech', edition: 'speech' });

test('delays the alert about an unsaved e-mail address until an exercise has ended', async () => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  const sheet = render(<ShadowContinueEmail close={() => {}} />, {
    wrapper: ({ children }) => (
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
    ),
  });
  fireEvent.change(sheet.getByTestId('shadowEmail'), { target: { value: 'late@example.com' } });
  // Fails, since nobody is signed in.
  fireEvent.click(sheet.getByTestId('nextButton'));
  sheet.unmount();
  const endExercise = markExerciseOpen();
  await new Promise((resolve) => setTimeout(resolve));
  expect(alert).not.toHaveBeenCalled();
  endExercise();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledOnce());
});
