import { StyleSheet } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import loading from '#assets/animations/loading.json';
import { useRequest } from '#common/useRequest.ts';
import { stopSpeaking } from '#common/voice.ts';
import { t } from '#i18n/lookup.ts';
import { SelectionGroup } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { speak } from '../speak.ts';
import type { LocaleOption } from '../types.ts';
import { changeLocale } from '../user/changes.ts';
import { setVoice } from '../user/user.ts';
import { getVoiceList } from '../voices.ts';
import { OptionTitle } from './optionComponents.tsx';
import { Card, SettingsPage } from './SettingsPage.tsx';

const logger = createLogger('aac.voices');
const logFailure = (error: unknown) =>
  logger.warn('failed to choose a voice for the new accent:', error);

function selectVoice({ title, value: voice }: LocaleOption): void {
  const { user, options } = store.getState().aac;
  stopSpeaking();
  if (user.id !== undefined) setVoice(user.id, voice);
  store.dispatch({ type: 'AACChangeVoice', voice });
  speak(`${t('kavuni.aac.pages.settings.voice_tsx.hiMyNameIs')} ${title}`);
  logEvent('aac:changevoice', { voice, locale: options.locale });
}

async function changeAccent(locale: string): Promise<void> {
  const { id } = store.getState().aac.user;
  changeLocale(locale);
  logEvent('aac:changelocale', { locale });
  const [firstVoice] = await getVoiceList(locale);
  const { user, options, voice: currentVoice } = store.getState().aac;
  // If the accent has no voice, the current one is set again: changing the language may have reset it
  const voice = firstVoice?.value || currentVoice;
  if (voice && user.id === id && options.locale === locale)
    store.dispatch({ type: 'AACChangeVoice', voice });
}

export function VoiceSettingsPage() {
  const { locale } = useAppSelector(({ aac }) => aac.options);
  const voice = useAppSelector(({ aac }) => aac.voice);
  const accents = useAppSelector(({ aac }) => aac.engine?.ttsOptions) ?? [];
  const voices = useRequest(() => getVoiceList(locale), [locale])?.response;

  return (
    <SettingsPage title={t('kavuni.aac.pages.settings.settings_tsx.voices')}>
      {accents.length > 1 && (
        <>
          <OptionTitle title={t('kavuni.aac.pages.settings.voice_tsx.aCCENT')} />
          <Card>
            <SelectionGroup
              items={accents}
              value={locale}
              onChange={(newLocale) => {
                if (newLocale !== locale) changeAccent(newLocale).catch(logFailure);
              }}
              hideTopBottomBorder
            />
          </Card>
        </>
      )}
      {voices ? (
        <Card>
          <SelectionGroup
            items={voices}
            value={voice}
            onChange={(value) =>
              selectVoice(voices.find((item) => item.value === value) as LocaleOption)
            }
            hideTopBottomBorder
          />
        </Card>
      ) : (
        <LottieAnimation source={loading} style={styles.loading} autoPlay loop />
      )}
    </SettingsPage>
  );
}

const styles = StyleSheet.create({ loading: { width: 192, height: 192, alignSelf: 'center' } });
