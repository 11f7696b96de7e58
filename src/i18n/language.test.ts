/*
 * Checks how the app's language is chosen, and how dates, capitals, the native side and text
 * overrides follow it. The language modules keep state between calls, such as the current locale
 * and the overrides, so a test that changes it first calls `loadLanguage` for a fresh set of
 * modules on a mocked device. It then switches language through `setLocale` or `initLocalization`
 * and looks at the result through the other functions of that same set. After each test the device
 * and the module cache are reset.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { type DeviceOptions, mockDevice } from '../../shell/testing/device.ts';
import type { Status } from './language.ts';

/**
 * Returns the exports of three modules as one object, together with the list of recorded device
 * calls. The imports follow a single reset, so they share one instance of the language state: a
 * `setLocale` from here also affects `t` and `dayjs` from here. Functions kept from an earlier
 * load would still look at the old state.
 */
async function loadLanguage(device: DeviceOptions = {}) {
  vi.resetModules();
  // Must come before the imports, so that code which runs while a module loads already meets the
  // mocked device.
  const deviceCalls = mockDevice(device);
  const language = await import('./language.ts');
  return {
    deviceCalls,
    ...language,
    ...(await import('./lookup.ts')),
    ...(await import('./dates.ts')),
  };
}

// Puts back the default device and drops the cached modules, so that a locale or override set in
// one test can't decide the next one.
afterEach(() => {
  mockDevice();
  vi.resetModules();
});

// The columns are edition, requested code, result of `setLocale` and result of
// `supportedOrDefaultLanguage`. German is kept in the first row but falls back to English in the
// third, so support depends on the edition. The last row shows that the two functions can differ:
// `setLocale` accepts 'en', while the other returns 'tr'. `as const` keeps the editions as literal
// types instead of plain strings.
it.each([
  ['kavuni', 'de', 'de', 'de'],
  ['kavuni', 'it', 'en', 'en'],
  ['speech', 'de', 'en', 'en'],
  ['corvanta', 'tr', 'tr', 'tr'],
  ['corvanta', 'en', 'en', 'tr'],
] as const)(
  'edition "%s", language "%s": `setLocale` returns "%s", `supportedOrDefaultLanguage` "%s"',
  async (edition, code, expectedLocale, expectedLanguage) => {
    const { setLocale, supportedOrDefaultLanguage, Translator } = await loadLanguage({ edition });
    expect(setLocale(code)).toBe(expectedLocale);
    expect(Translator.locale).toBe(expectedLocale);
    expect(supportedOrDefaultLanguage(code)).toBe(expectedLanguage);
  },
);

it('formats dates in the language that was set', async () => {
  const { setLocale, dayjs } = await loadLanguage();
  // One `dayjs` serves all five languages, so the test also proves that it follows a later switch
  // and doesn't stay with the first locale.
  const months = ['en', 'tr', 'fr', 'de', 'es'].map((code) => {
    setLocale(code);
    return dayjs('2026-03-09').format('MMMM');
  });
  expect(months).toEqual(['March', 'Mart', 'mars', 'März', 'marzo']);
});

it('maps each language to a speech locale of that language', async () => {
  const { SpokenLocales } = await import('./languages.ts');
  // Keeps the part before the hyphen, so a locale such as 'en-US' counts as 'en'. Values and keys
  // of one object come in the same order, so comparing the two lists compares each language with
  // its own locale.
  const languageCodes = Object.values(SpokenLocales).map((locale) => locale.split('-')[0]);
  expect(languageCodes).toEqual(Object.keys(SpokenLocales));
});

it("converts texts to capitals by the app's language, not the phone's", async () => {
  // The phone stays Turkish throughout, so the English result below can only come from the app's
  // own language.
  const { setLocale } = await loadLanguage({ language: 'tr' });
  // Imported after `loadLanguage` with no reset in between, so it uses the same language state
  // that `setLocale` changes.
  const { inCapitals } = await import('./capitals.ts');
  const capitals = ['en', 'tr'].map((code) => {
    setLocale(code);
    return inCapitals('Şifreni gir');
  });
  // Turkish turns a dotted i into İ, English into I; the Ş is the same in both.
  expect(capitals).toEqual(['ŞIFRENI GIR', 'ŞİFRENİ GİR']);
});

it.each(['android', 'ios'] as const)(
  'passes the language code unchanged to the native side on %s, even if it is unsupported',
  async (platform) => {
    const { initLocalization, deviceCalls } = await loadLanguage({ platform });
    initLocalization('it');
    // Exactly one call is expected, so setting the language twice on the native side would fail
    // too.
    expect(deviceCalls.filter(({ what }) => what === 'app language')).toHaveLength(1);
    // Searches the recorded calls as JSON text, so the check doesn't depend on which field carries
    // the code. The quotation marks rule out a longer string that merely contains these two
    // letters.
    expect(JSON.stringify(deviceCalls)).toContain('"it"');
  },
);

it('uses the override with the highest `order`, and keeps it when a later status has no overrides', async () => {
  const { initLocalization, t } = await loadLanguage();
  // The highest `order` with texts comes first, so simply letting the last entry win would give
  // 'First' and fail. The plain `ok` key lacks the `i18n.en.` prefix and must not be taken as a
  // text, and the entry with order 3 has no `config`, which must be tolerated.
  const general: Status['general'] = [
    { order: 2, config: { 'i18n.en.ok': 'Second', ok: 'no text' } },
    { order: 1, config: { 'i18n.en.ok': 'First', 'i18n.en.cancel': 'Back' } },
    { order: 3 },
  ];
  initLocalization('en', { general });
  // 'Back' comes from the entry with order 1, so entries are combined key by key and the winner
  // doesn't replace the others whole. The last value checks that the caller's array wasn't sorted
  // in place into ascending order.
  expect([t('ok'), t('cancel'), general[0]?.order]).toEqual(['Second', 'Back', 2]);
  // This status has a `config` but no text key in it, and no `order` either; the overrides from
  // the call before must remain.
  initLocalization('en', { general: [{ config: { theme: 'dark' } }] });
  expect(t('ok')).toBe('Second');
});
