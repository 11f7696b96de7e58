import { expect, test, vi } from 'vitest';
import { pretend } from '../../../shell/testing/device.ts';
import { installTestHost } from '../../../shell/testing/host.ts';

installTestHost();

test.each([
  ['Yes', { provisional: false }],
  ['No', { provisional: true }],
])('an iPhone asks once about notifications; "%s" is taken at its word', async (answer, leave) => {
  vi.resetModules();
  const asked = pretend({ platform: 'ios' });
  const { Alert } = await import('react-native');
  const { askFirstQuestions } = await import('./firstQuestions.ts');
  const alert = vi.spyOn(Alert, 'alert').mockImplementation((_title, _message, buttons) => {
    buttons?.find(({ text = '' }) => [answer, 'Allow'].includes(text))?.onPress?.();
  });
  const askTrackingLater = vi.fn();
  const start = () => askFirstQuestions({ askedKey: `asked ${answer}`, askTrackingLater });
  await start();
  expect(asked.filter(({ what }) => what === 'ask for permission')).toMatchObject([
    { detail: leave },
  ]);
  alert.mockClear();
  await start();
  expect(alert).not.toHaveBeenCalled();
});
