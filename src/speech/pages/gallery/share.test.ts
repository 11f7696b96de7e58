import { expect, test, vi } from 'vitest';
import { pretend } from '../../../../shell/testing/device.ts';

test.each(['android', 'ios'] as const)('a photo is shared on %s', async (platform) => {
  vi.resetModules();
  const asked = pretend({ platform });
  const { share } = await import('./share.ts');
  share({ path: 'file:///1.jpg' });
  expect(asked).toMatchObject([{ what: 'share', detail: { text: '', path: 'file:///1.jpg' } }]);
});
