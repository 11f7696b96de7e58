import { afterEach, expect, test, vi } from 'vitest';
import { UserStatus } from '#messages/generated/kavuni/ab/v1/ab.ts';
import { mockDevice } from '../../../shell/testing/device.ts';

afterEach(() => {
  mockDevice();
  vi.resetModules();
});

test.each([
  ['kavuni', 'fr'],
  ['speech', 'en'],
] as const)(
  "shows a French family's %s app in '%s' after applying test groups",
  async (app, language) => {
    vi.resetModules();
    mockDevice({ app, language: 'fr' });
    const { Translator } = await import('#i18n/lookup.ts');
    const { applyStatus } = await import('./abStatus.ts');
    applyStatus(UserStatus.create());
    expect(Translator.locale).toBe(language);
  },
);
