import { Edition } from '#app/constants/identity.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { SheetPage } from '#common/settings/SheetPage.tsx';
import { privacyPages } from '#i18n/addresses.ts';
import { t, textAt } from '#i18n/lookup.ts';
import { WebPage } from '#packages/kavuni-ui/WebPage/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { TODDLER_WEBSITE, WEBSITE } from '#sdk/settings.ts';

const useIsTurkish = () => useAppSelector(({ common }) => common.language === 'tr');

export function FaqPage() {
  const path = useIsTurkish()
    ? '/tr/frequently-asked-questions/'
    : '/en/frequently-asked-questions-headless/';
  return (
    <SheetPage title={t('kavuni.shared.settings.aboutUs.faq_tsx.faq')} eventName="app:settings:faq">
      <WebPage url={WEBSITE + path} />
    </SheetPage>
  );
}

export function OpenSourcePage() {
  const language = useIsTurkish() ? 'tr' : 'en';
  const url = Edition.select({
    kid: `${TODDLER_WEBSITE}/opensource.html`,
    default: `${WEBSITE}/${language}/legal/licenses/`,
  });
  return (
    <SheetPage title={t('options.openSource')} eventName="app:settings:opensource">
      <WebPage url={url} />
    </SheetPage>
  );
}

export function PrivacyPage() {
  return (
    <SheetPage title={t('options.privacyPolicy')} eventName="app:settings:privacy">
      <WebPage url={textAt(`privacy.${deviceinfo.edition}`) || privacyPages.main} />
    </SheetPage>
  );
}
