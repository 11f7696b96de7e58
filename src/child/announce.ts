import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { sounds } from '#assets/sounds/index.ts';
import { hush, say } from '#common/voice.ts';
import { categoryTitle } from '#games/categories.ts';
import { supportedOrDefaultLanguage } from '#i18n/language.ts';
import { SpokenLocales } from '#i18n/languages.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { tts } from '#sdk/native/tts.ts';

/**
 * Says which category has opened, for children who cannot read it. What the app has not recorded,
 * the phone's own voice says in the child's language.
 */
export function announceCategory(category: GameCategory, language: string): void {
  const sound = category.labels.announceSound;
  if (!sound || deviceinfo.edition !== 'kavuni') return;
  if (Object.hasOwn(sounds, sound)) {
    KavuniSoundController.playCategoryAnnounce(sound);
    return;
  }
  hush();
  tts.setDefaultLanguage(SpokenLocales[supportedOrDefaultLanguage(language)]);
  say(categoryTitle(category, language));
}
