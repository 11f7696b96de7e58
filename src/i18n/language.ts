import type { UserConfig } from '#messages/generated/kavuni/ab/v1/ab.ts';
import { createLogger } from '#sdk/logger.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { setNativeLanguage } from '#sdk/native/language.ts';
import { dayjs } from './dates.ts';
import { DefaultLanguage, type Language, languagesOf } from './languages.ts';
import { Translator } from './lookup.ts';

export { DefaultLanguage, type Language, Languages } from './languages.ts';

const logger = createLogger('i18n');

export const supportedLanguages = languagesOf(deviceinfo.edition);

export const isSupportedLanguage = (code: string | undefined): code is Language =>
  supportedLanguages.some((language) => language === code);

export const supportedOrDefaultLanguage = (code: string | undefined): Language =>
  isSupportedLanguage(code) ? code : (supportedLanguages[0] ?? DefaultLanguage);

/** Unsupported languages become English, even in editions without English. */
export function setLocale(code: string): Language {
  const language = isSupportedLanguage(code) ? code : DefaultLanguage;
  logger.log('setLocale', language);
  Translator.locale = language;
  dayjs.locale(language);
  return language;
}

export interface Status {
  general?: readonly Partial<Pick<UserConfig, 'order' | 'config'>>[];
}

/**
 * Returns the texts with which the backend replaces the app's own, by keys such as `i18n.en.ok`.
 */
function overridesOf(status: Status | undefined): Record<string, string> {
  const entries = [...(status?.general ?? [])].sort((a, b) => (a.order ?? 0) - (b.order ?? 0));
  const pairs = entries.flatMap(({ config }) => Object.entries(config ?? {}));
  return Object.fromEntries(pairs.filter(([key]) => key.startsWith('i18n.')));
}

export function initLocalization(code: string, status?: Status): void {
  setLocale(code);
  setNativeLanguage(code, false);
  const overrides = overridesOf(status);
  // If the status has no overrides, those of an earlier status stay.
  if (Object.keys(overrides).length > 0) Translator.setProvider(overrides);
}
