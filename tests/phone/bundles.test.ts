import { expect, test, vi } from 'vitest';
import { installTestHost } from '../../shell/testing/host.ts';
import { startPhone } from './runtime.ts';

const host = installTestHost();

test.for([
  { platform: 'android', missing: ['OrientationEmitterIOS'] },
  { platform: 'ios', missing: ['OrientationEmitterIOS'] },
  { platform: 'ios', missing: ['OrientationEmitterIOS', 'Orientation'] },
] as const)(
  'the $platform script reaches the sign-in without the modules $missing',
  async ({ platform, missing }) => {
    const phone = startPhone(`build/${platform}/index.bundle`, platform, host, missing);
    await vi.waitFor(() => {
      if (!phone.errors.length) expect(phone.texts).toContain('Welcome to Kavuni');
    }, 150_000);
    expect(phone.errors).toEqual([]);
  },
);
