import { expect, test, vi } from 'vitest';
import { mockDevice } from '../../../../shell/testing/device.ts';

test.each(['android', 'ios'] as const)('shares a photo on %s', async (platform) => {
  vi.resetModules();
  const calls = mockDevice({ platform });
  const { share } = await import('./share.ts');
  share({ path: 'file:///1.jpg' });
  expect(calls).toMatchObject([{ what: 'share', detail: { text: '', path: 'file:///1.jpg' } }]);
});
