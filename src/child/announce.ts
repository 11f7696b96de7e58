import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { sounds } from '#assets/sounds/index.ts';
import { say, stopSpeaking } from '#common/voice.ts';
import { categoryTitle } from '#games/categories.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import { SpokenLocales } from '#i18n/languages.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { tts } from '#sdk/native/tts.ts';

/**
 * Announces an opened category for children who can't read, if the category names a recording. If
 * the app lacks that recording, the phone's text-to-speech says the title in the child's language.
 * Only the edition "kavuni" announces categories.
 */
export function announceCategory(category: GameCategory, language: string): void {
  const sound = category.labels.announceSound;
  if (!sound || deviceinfo.edition !== 'kavuni') return;
  if (Object.hasOwn(sounds, sound)) {
    KavuniSoundController.playCategoryAnnounce(sound);
    return;
  }
  stopSpeaking();
  tts.setDefaultLanguage(SpokenLocales[supportedOrDefaultLanguage(language)]);
  say(categoryTitle(category, language));
}
