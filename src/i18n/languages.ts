export const Languages = { en: 'en', tr: 'tr', fr: 'fr', de: 'de', es: 'es' } as const;
export type Language = keyof typeof Languages;

/** Locales for the phone's speech engine, which needs a region. */
export const SpokenLocales: Readonly<Record<Language, string>> = {
  en: 'en-US',
  tr: 'tr-TR',
  fr: 'fr-FR',
  de: 'de-DE',
  es: 'es-ES',
};

export const DefaultLanguage: Language = Languages.en;

const allLanguages = Object.keys(Languages) as Language[];

const languagesByEdition: Readonly<Record<string, readonly Language[]>> = {
  kavuni: allLanguages,
  speech: ['en'],
  kid: ['en'],
  school: ['en'],
  relva: ['tr'],
  corvanta: ['tr'],
};

export const languagesOf = (edition: string): readonly Language[] =>
  Object.hasOwn(languagesByEdition, edition)
    ? (languagesByEdition[edition] ?? allLanguages)
    : allLanguages;
