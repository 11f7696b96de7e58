import { afterEach, expect, test } from 'vitest';
import { Translator } from '#i18n/lookup.ts';
import { fillRandomVariant, variantsOf } from './texts.ts';

afterEach(() => {
  Translator.locale = 'en';
  Translator.setProvider({});
});

test('uses notification texts from the remote configuration', () => {
  const key = 'kavuni.streakNotifications.N6.0';
  Translator.setProvider({ [`i18n.tr.${key}.title`]: '{{streak}} gün, {{appName}}!' });
  Translator.locale = 'tr';
  // English has several variants, Turkish only one.
  const variants = variantsOf('kavuni.streakNotifications', 'N6');
  expect(variants).toHaveLength(1);
  expect(fillRandomVariant(variants, 'Kavuni', { streak: 3 })?.title).toBe('3 gün, Kavuni!');
  expect(variantsOf('terminationNotifications', 'toString')).toEqual([]);
});
