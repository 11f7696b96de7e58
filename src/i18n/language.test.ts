import { afterEach, expect, it, vi } from 'vitest';
import { type Pretend, pretend } from '../../shell/testing/device.ts';
import type { Status } from './language.ts';

async function on(device: Pretend = {}) {
  vi.resetModules();
  const asked = pretend(device);
  const language = await import('./language.ts');
  return { asked, ...language, ...(await import('./lookup.ts')), ...(await import('./dates.ts')) };
}

afterEach(() => {
  pretend();
  vi.resetModules();
});

it.each([
  ['kavuni', 'de', 'de', 'de'],
  ['kavuni', 'it', 'en', 'en'],
  ['speech', 'de', 'en', 'en'],
  ['corvanta', 'tr', 'tr', 'tr'],
  ['corvanta', 'en', 'en', 'tr'],
] as const)(
  'in edition %s, %s is set as %s and offered as %s',
  async (edition, code, set, offered) => {
    const { setLocale, supportedOrDefaultLanguage, Translator } = await on({ edition });
    expect(setLocale(code)).toBe(set);
    expect(Translator.locale).toBe(set);
    expect(supportedOrDefaultLanguage(code)).toBe(offered);
  },
);

it('writes dates in the chosen language', async () => {
  const { setLocale, dayjs } = await on();
  const months = ['en', 'tr', 'fr', 'de', 'es'].map((code) => {
    setLocale(code);
    return dayjs('2026-03-09').format('MMMM');
  });
  expect(months).toEqual(['March', 'Mart', 'mars', 'März', 'marzo']);
});

it('has each language read aloud by a voice of its own', async () => {
  const { SpokenLocales } = await import('./languages.ts');
  const voices = Object.values(SpokenLocales).map((locale) => locale.split('-')[0]);
  expect(voices).toEqual(Object.keys(SpokenLocales));
});

it('writes capitals by the language of the texts, whatever the phone speaks', async () => {
  const { setLocale } = await on({ language: 'tr' });
  const { inCapitals } = await import('./capitals.ts');
  const capitals = ['en', 'tr'].map((code) => {
    setLocale(code);
    return inCapitals('Şifreni gir');
  });
  expect(capitals).toEqual(['ŞIFRENI GIR', 'ŞİFRENİ GİR']);
});

it.each(['android', 'ios'] as const)(
  'tells the native side of %s the code it was given',
  async (platform) => {
    const { initLocalization, asked } = await on({ platform });
    initLocalization('it');
    expect(asked.filter(({ what }) => what === 'app language')).toHaveLength(1);
    expect(JSON.stringify(asked)).toContain('"it"');
  },
);

it('installs the texts of the entry with the highest order, and keeps them', async () => {
  const { initLocalization, t } = await on();
  const general: Status['general'] = [
    { order: 2, config: { 'i18n.en.ok': 'Second', ok: 'no text' } },
    { order: 1, config: { 'i18n.en.ok': 'First', 'i18n.en.cancel': 'Back' } },
    { order: 3 },
  ];
  initLocalization('en', { general });
  expect([t('ok'), t('cancel'), general[0]?.order]).toEqual(['Second', 'Back', 2]);
  initLocalization('en', { general: [{ config: { theme: 'dark' } }] });
  expect(t('ok')).toBe('Second');
});
