import { expect, test, vi } from 'vitest';
import type { Language } from '#i18n/languages.ts';
import { type DeviceOptions, mockDevice } from '../../shell/testing/device.ts';

// The settings screens take long to load, and this tests only the tabs.
vi.mock('#settings/index.tsx', () => ({ SettingsRoutes: () => null }));

test.each([
  [{}, 'en', 'Analytics Catalog Wiki Settings'],
  [{}, 'de', 'Analytics Catalog Settings'],
  [{ edition: 'kid' }, 'en', 'Analytics Catalog Settings'],
  [{ edition: 'corvanta' }, 'tr', 'Analytics Catalog Wiki SoluVaren Settings'],
] satisfies [DeviceOptions, Language, string][])(
  'device %o, language "%s": shows the tabs %s, also after a change of language',
  async (device, language, tabs) => {
    vi.resetModules();
    mockDevice(device);
    const { store } = await import('#app/store/index.ts');
    const { getInnerNavigator } = await import('#app/navigation/navigators/table.ts');
    const { getRootRoutes } = await import('./routes.tsx');
    store.dispatch({ type: 'CommonLanguage', language });
    const tabNames = () =>
      Object.keys(getInnerNavigator(getRootRoutes(), 'Tab')?.routes ?? {}).join(' ');
    expect(tabNames()).toBe(tabs);
    store.dispatch({ type: 'CommonLanguage', language: 'fr' });
    expect(tabNames()).toBe(tabs);
  },
);

test('shows the blog tab to an English account that signs in after a French one', async () => {
  vi.resetModules();
  mockDevice();
  const { store } = await import('#app/store/index.ts');
  const { setSession } = await import('#app/actions.ts');
  const { Session } = await import('#sdk/session/index.ts');
  const { hasBlogTab } = await import('#app/navigation/blogTab.ts');
  const { getRootRoutes } = await import('./routes.tsx');
  const signIn = (sub: string, language: Language) => {
    store.dispatch(setSession(new Session(`.${btoa(JSON.stringify({ sub }))}.`, 'Bearer', 'r')));
    store.dispatch({ type: 'CommonLanguage', language });
  };
  signIn('french', 'fr');
  const frenchRoutes = getRootRoutes();
  store.dispatch({ type: '__RESET__' });
  // The French account's pages are still closing.
  expect(getRootRoutes()).toBe(frenchRoutes);
  signIn('english', 'en');
  expect(hasBlogTab()).toBe(true);
  expect(getRootRoutes()).not.toBe(frenchRoutes);
});
