import { LegalTextPage } from '#common/legal/LegalTextPage.tsx';
import { SheetPage } from '#common/settings/SheetPage.tsx';
import { t } from '#i18n/lookup.ts';

export const Eula = () => (
  <SheetPage
    title={t('kavuni.family.settings.settings_tsx.userAgreement')}
    eventName="app:settings:eula"
  >
    <LegalTextPage page="eula" />
  </SheetPage>
);

export const CorvantaPrivacy = () => (
  <SheetPage title={t('options.privacyPolicy')} eventName="app:settings:privacy">
    <LegalTextPage page="privacy" />
  </SheetPage>
);
