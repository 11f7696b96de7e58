/*
 * Checks how the translator picks a text and how placeholders are filled, using a small catalogue
 * instead of the real ones. Each translator test builds its own lookup, sets a language, overrides
 * or reflect mode on it, and then reads keys. The order behind the expected values is: reflect
 * mode first, then a non-empty override of the current language, then the translation, then
 * English. The last table calls `interpolate` directly, without a translator.
 */
import { expect, it } from 'vitest';
import { interpolate } from './interpolate.ts';
import { Translator as Lookup } from './translator.ts';

/**
 * A new instance for each test, because language, overrides and mode are mutable state that would
 * leak from one test into the next. The gaps in `tr` are what the tests need: no `gameCount`, only
 * the `one` form of `minute`, and an empty `catalog`. The empty `fr` makes every key fall back to
 * English.
 */
const createLookup = () =>
  new Lookup({
    en: {
      ok: 'OK',
      mychild: { minPlayed: { one: '{{count}} minute', other: '{{count}} minutes' } },
      time: { minute: { zero: 'none', one: 'minute', other: 'minutes' } },
      games: { gameCount: '{{count}} games', home: { catalog: 'Catalog' } },
      tabBar: { blog: 'Blog', games: 'Games' },
      flowNotifications: { first: [{ title: 'Hello', body: '{{mins}}' }] },
    },
    tr: {
      ok: 'Tamam',
      mychild: { minPlayed: '{{count}} dakika' },
      time: { minute: { one: 'dakika' } },
      games: { home: { catalog: '' } },
      tabBar: { blog: 'Eğitim' },
    },
    fr: {},
    de: {},
    es: {},
  });

// A count picks `one` only if it is the number 1, so 1.5 and the string '1.0' both take `other`. A
// count of 0 prefers `zero` and falls back to `other`. Turkish lacks `other` for `minute`, so a
// count of 5 takes that single form from English. The empty `catalog` stays empty, since only a
// missing text falls back, and the group `tabBar` comes back as Turkish has it, without the
// English `games` merged in.
it.each([
  ['en', 'mychild.minPlayed', { count: 1 }, '1 minute'],
  ['en', 'mychild.minPlayed', { count: 0 }, '0 minutes'],
  ['en', 'mychild.minPlayed', { count: 1.5 }, '1.5 minutes'],
  ['en', 'mychild.minPlayed', { count: '1.0' }, '1.0 minutes'],
  ['en', 'time.minute', { count: 0 }, 'none'],
  ['en', 'games.gameCount', { count: 12 }, '12 games'],
  ['tr', 'ok', undefined, 'Tamam'],
  ['tr', 'mychild.minPlayed', { count: 1 }, '1 dakika'],
  ['tr', 'time.minute', { count: 1 }, 'dakika'],
  ['tr', 'time.minute', { count: 5 }, 'minutes'],
  ['tr', 'games.home.catalog', undefined, ''],
  ['tr', 'games.gameCount', {}, '{{count}} games'],
  ['tr', 'tabBar', undefined, { blog: 'Eğitim' }],
  ['fr', 'flowNotifications', undefined, { first: [{ title: 'Hello', body: '{{mins}}' }] }],
  ['fr', 'flowNotifications.first.0.title', undefined, 'Hello'],
] as const)('language "%s": `t("%s", %o)` returns %o', (locale, key, options, expected) => {
  const lookup = createLookup();
  lookup.locale = locale;
  // The cast drops the generic signature, which can't type a key and options that vary by row.
  // `toEqual` compares by structure, as some rows expect whole groups.
  expect((lookup.t as (key: string, options?: object) => unknown)(key, options)).toEqual(expected);
});

it('returns a message with language and key when there is no text', () => {
  const lookup = createLookup();
  lookup.locale = 'tr';
  // Only own properties count as keys, so `toString`, which every object inherits, must not be
  // found. The casts get invalid keys past the type check.
  expect(lookup.t('toString' as 'ok')).toMatch(/tr.*toString/);
  // The path ends at the string `ok`; its `length` must not be taken for a deeper level.
  expect(lookup.t('ok.length' as 'ok')).toMatch(/tr.*ok\.length/);
});

it('replaces texts and plural forms by overrides of the current language, but not by empty ones', () => {
  const lookup = createLookup();
  // Override keys carry the language, so the Turkish entry has no effect while English is current.
  // The empty string counts as no override, and the catalogue's 'Blog' remains.
  lookup.setProvider({
    'i18n.tr.ok': 'Peki',
    'i18n.en.tabBar.blog': '',
    'i18n.en.mychild.minPlayed': 'played: {{count}}',
  });
  expect([lookup.t('ok'), lookup.t('tabBar.blog')]).toEqual(['OK', 'Blog']);
  // The override is stored under the key itself, not under `one` or `other`, so a single text
  // replaces both plural forms.
  expect(lookup.t('mychild.minPlayed', { count: 1 })).toBe('played: 1');
  lookup.locale = 'tr';
  expect(lookup.t('ok')).toBe('Peki');
});

it('returns the text of a key that is built at run time, and `undefined` for a group', () => {
  const lookup = createLookup();
  // `tabBar.new` is in no catalogue: an override alone is enough to give a key a text.
  lookup.setProvider({ 'i18n.tr.tabBar.blog': 'Yazılar', 'i18n.tr.tabBar.new': 'Yeni' });
  lookup.locale = 'tr';
  const keys = ['tabBar.blog', 'tabBar.new', 'tabBar.games', 'tabBar.none', 'tabBar'];
  // `textAt` is handed over without its object, which works only because it is an arrow function
  // held in a property. As a normal method it would lose `this` here.
  expect(keys.map(lookup.textAt)).toEqual(['Yazılar', 'Yeni', 'Games', undefined, undefined]);
});

it('shows keys in reflect mode, and the overrides again after it', () => {
  const lookup = createLookup();
  lookup.setProvider({ 'i18n.en.ok': 'Fine' });
  lookup.setReflectMode(true);
  expect([lookup.t('ok'), lookup.ta('ok')]).toEqual(['i18n.en.ok', 'i18n.en.ok']);
  // Leaving reflect mode goes back to using overrides, and the ones set before are still held,
  // hence 'Fine' and not 'OK'.
  lookup.setReflectMode(false);
  expect(lookup.t('ok')).toBe('Fine');
});

// A placeholder is written `{{a}}` or `%{a}`, so in `%%{a}` the first percent sign is plain text
// and 75 gives '%75'. Missing and null values leave the placeholder visible, and names are
// case-sensitive. Values go in literally: `$&` is not treated as a replacement pattern, and a
// placeholder inside a value is not filled in turn. Inherited names such as `toString` don't count
// as values.
it.each([
  ['{{a}} of {{b}}, {{a}}', { a: 1 }, '1 of {{b}}, 1'],
  ['%%{a} %{b}', { a: 75, b: null }, '%75 %{b}'],
  ['{{a}}{{A}}', { a: '$& {{A}}' }, '$& {{A}}{{A}}'],
  ['{{toString}}', {}, '{{toString}}'],
])('fills the placeholders in "%s"', (text, values, expected) => {
  expect(interpolate(text, values)).toBe(expected);
});
