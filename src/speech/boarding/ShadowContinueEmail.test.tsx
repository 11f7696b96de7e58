import { fireEvent, render } from '@testing-library/react';
import { Alert } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { expect, test, vi } from 'vitest';
import { markWithChild } from '#common/withChild.ts';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';
import { ShadowContinueEmail } from './ShadowContinueEmail.tsx';

installTestHost();
pretend({ app: 'speech', edition: 'speech' });

test('who has closed the sheet hears that the address was not saved, after the exercise', async () => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  const alert = vi.spyOn(Alert, 'alert').mockReturnValue();
  const sheet = render(<ShadowContinueEmail close={() => {}} />, {
    wrapper: ({ children }) => (
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
    ),
  });
  fireEvent.change(sheet.getByTestId('shadowEmail'), { target: { value: 'late@example.com' } });
  // Without an account this fails.
  fireEvent.click(sheet.getByTestId('nextButton'));
  sheet.unmount();
  const takeBack = markWithChild();
  await new Promise((resolve) => setTimeout(resolve));
  expect(alert).not.toHaveBeenCalled();
  takeBack();
  await vi.waitFor(() => expect(alert).toHaveBeenCalledOnce());
});
