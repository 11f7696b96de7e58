import { expect, test, vi } from 'vitest';
import { installTestHost } from '../../shell/testing/host.ts';
import { startPhone } from './runtime.ts';

const host = installTestHost();

test.for(['android', 'ios'] as const)(
  'the %s script starts and reaches the sign-in',
  async (platform) => {
    const phone = startPhone(`build/${platform}/index.bundle`, platform, host);
    await vi.waitFor(() => {
      if (!phone.errors.length) expect(phone.texts).toContain('Welcome to Kavuni');
    }, 150_000);
    expect(phone.errors).toEqual([]);
  },
);
