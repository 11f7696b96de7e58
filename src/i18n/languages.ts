export const Languages = { en: 'en', tr: 'tr', fr: 'fr', de: 'de', es: 'es' } as const;
export type Language = keyof typeof Languages;

/** For the phone's speech engine, which knows languages by their region. */
export const SpokenLocales: Readonly<Record<Language, string>> = {
  en: 'en-US',
  tr: 'tr-TR',
  fr: 'fr-FR',
  de: 'de-DE',
  es: 'es-ES',
};

export const DefaultLanguage: Language = Languages.en;

const all = Object.keys(Languages) as Language[];

const byEdition: Readonly<Record<string, readonly Language[]>> = {
  kavuni: all,
  speech: ['en'],
  kid: ['en'],
  school: ['en'],
  relva: ['tr'],
  corvanta: ['tr'],
};

export const languagesOf = (edition: string): readonly Language[] =>
  Object.hasOwn(byEdition, edition) ? (byEdition[edition] ?? all) : all;
