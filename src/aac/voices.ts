import { t } from '#i18n/lookup.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { tts } from '#sdk/native/tts.ts';
import type { LocaleOption } from './engines/types.ts';

/** It is listed by phones that cannot speak with it. */
const MUTE_VOICE = 'tr-tr-x-ama-local';

/** The voices that speak this locale, without a network. Android has no names for them. */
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

/** The user's own voice, or the first with the board's accent where the phone has one. */
export async function chooseVoice(locale: string, stored: string | null): Promise<string> {
  const known = stored
    ? (await tts.listVoices()).find((one) => one.identifier === stored)
    : undefined;
  if (stored && (!known || known.language === locale)) return stored;
  const [first] = await getVoiceList(locale);
  if (first) return first.value;
  const [language] = locale.split('-');
  return stored && known?.language.startsWith(language) ? stored : '';
}
