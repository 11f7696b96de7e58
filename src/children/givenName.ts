import { t } from '#i18n/lookup.ts';

/** Whether the app has named this child itself: who touches such a name means to replace it. */
export const isGivenName = (name: string): boolean =>
  [t('kavuni.family.settings.addChild_tsx.myChild'), t('options.child')].includes(name);
