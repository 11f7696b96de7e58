import { t } from '#i18n/lookup.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { tts } from '#sdk/native/tts.ts';
import type { LocaleOption } from './types.ts';

/** Some phones list this voice but can't speak with it. */
const MUTE_VOICE = 'tr-tr-x-ama-local';

/**
 * On Android, leaves out voices that need a network or are mute, and numbers the others, since they have no
 * names.
 */
export async function getVoiceList(locale: string): Promise<LocaleOption[]> {
  const voices = (await tts.listVoices()).filter(
    ({ identifier, language }) => identifier && language === locale,
  );
  if (IS_IOS) return voices.map(({ name, identifier }) => ({ title: name, value: identifier }));
  return voices
    .filter((voice) => !voice.isNetworkConnectionRequired && voice.identifier !== MUTE_VOICE)
    .map(({ identifier }, i) => ({
      title: `${t('kavuni.aac.utils.settingsUtils_ts.voice')} ${i + 1}`,
      value: identifier,
    }));
}

/**
 * Returns the stored voice if it has the locale's accent, or if the phone doesn't list it. Otherwise returns
 * the first voice with that accent. If there is none, returns the stored voice if it has the same language,
 * else "".
 */
export async function chooseVoice(locale: string, storedId: string | null): Promise<string> {
  const storedVoice = storedId
    ? (await tts.listVoices()).find((voice) => voice.identifier === storedId)
    : undefined;
  if (storedId && (!storedVoice || storedVoice.language === locale)) return storedId;
  const [firstVoice] = await getVoiceList(locale);
  if (firstVoice) return firstVoice.value;
  const [language] = locale.split('-');
  return storedId && storedVoice?.language.startsWith(language) ? storedId : '';
}
