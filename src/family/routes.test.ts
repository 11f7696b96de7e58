import { expect, test, vi } from 'vitest';
import type { Language } from '#i18n/languages.ts';
import { type Pretend, pretend } from '../../shell/testing/device.ts';

// The tabs are the matter here; what they hold takes long to load.
vi.mock('#settings/index.tsx', () => ({ SettingsRoutes: () => null }));

test.each([
  [{}, 'en', 'Analytics Catalog Wiki Settings'],
  [{}, 'de', 'Analytics Catalog Settings'],
  [{ edition: 'kid' }, 'en', 'Analytics Catalog Settings'],
  [{ edition: 'corvanta' }, 'tr', 'Analytics Catalog Wiki SoluVaren Settings'],
] satisfies [Pretend, Language, string][])(
  '%o in "%s" has the tabs %s',
  async (device, language, tabs) => {
    vi.resetModules();
    pretend(device);
    const { store } = await import('#app/store/index.ts');
    const { innerOf } = await import('#app/navigation/navigators/table.ts');
    const { getRootRoutes } = await import('./routes.tsx');
    store.dispatch({ type: 'CommonLanguage', language });
    const names = () => Object.keys(innerOf(getRootRoutes(), 'Tab')?.routes ?? {}).join(' ');
    expect(names()).toBe(tabs);
    store.dispatch({ type: 'CommonLanguage', language: 'fr' });
    expect(names()).toBe(tabs);
  },
);

test('after a French family an English one has its blog', async () => {
  vi.resetModules();
  pretend();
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
  const first = getRootRoutes();
  store.dispatch({ type: '__RESET__' });
  // Its pages are still closing.
  expect(getRootRoutes()).toBe(first);
  signIn('english', 'en');
  expect(hasBlogTab()).toBe(true);
  expect(getRootRoutes()).not.toBe(first);
});
