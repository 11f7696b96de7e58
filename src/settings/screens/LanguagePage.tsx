import { useEffect, useState } from 'react';
import { Image, StyleSheet } from 'react-native';
import { useNavigationBackHidden } from '#app/navigation/backHidden.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { pictures } from '#assets/pictures/index.ts';
import { alertFailure } from '#common/alertFailure.ts';
import { LoadingCover } from '#common/BoardingLoading.tsx';
import { useIsMounted } from '#common/useIsMounted.ts';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import type { Language } from '#i18n/language.ts';
import { t } from '#i18n/lookup.ts';
import { Navigation, SelectionGroup, TextButton } from '#packages/kavuni-ui/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { changeLanguage, restartIn } from '../changeLanguage.ts';

const logger = createLogger('settings.language');

const languages: Record<Language, { title: string; flag: number }> = {
  en: { title: 'English', flag: pictures.flagEn },
  tr: { title: 'Türkçe', flag: pictures.flagTr },
  fr: { title: 'Français', flag: pictures.flagFr },
  de: { title: 'Deutsch', flag: pictures.flagDe },
  es: { title: 'Español', flag: pictures.flagEs },
};

export function LanguagePage() {
  const currentLanguage = useAppSelector(({ common }) => common.language);
  const [selected, setSelected] = useState(currentLanguage);
  const [isSaving, setSaving] = useState(false);
  const isBackHidden = useNavigationBackHidden();
  const isMounted = useIsMounted();
  useEffect(() => event('app:settings:language'), []);

  const save = useOneAtATime(async () => {
    setSaving(true);
    try {
      await changeLanguage(selected);
      // If the page was closed meanwhile, don't restart: a child may be playing by now.
      if (isMounted.current) restartIn(selected);
    } catch (error) {
      logger.error('failed to change the language:', error);
      alertFailure(error);
    }
    setSaving(false);
  });

  return (
    <LoadingCover isLoading={isSaving}>
      <Navigation.Page
        title={t('options.language')}
        hideLeftIcon={isBackHidden}
        right={<TextButton testID="save" size="small" title={t('save')} onPress={save} />}
      >
        <SelectionGroup
          value={selected}
          onChange={setSelected}
          items={Object.entries(languages).map(([code, { title, flag }]) => ({
            value: code as Language,
            title,
            testID: code,
            LeftElement: <Image source={flag} resizeMode="contain" style={styles.flag} />,
          }))}
        />
      </Navigation.Page>
    </LoadingCover>
  );
}

const styles = StyleSheet.create({ flag: { width: 32, height: 24, marginRight: 16 } });
