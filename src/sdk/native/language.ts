import { NativeModules } from 'react-native';
import { modules } from './modules.ts';
import { IS_IOS } from './platform.ts';

interface LanguageModules {
  KavuniLocalization: { setLanguage(language: string, chosen: boolean): void };
  KavuniSoundPlayer: { reloadContext(chosen: boolean): void };
}

const native = NativeModules as unknown as LanguageModules;

/** `isChosen` is true if the parent has just selected the language. */
export function setNativeLanguage(language: string, isChosen: boolean): void {
  if (IS_IOS) {
    modules.KavuniModule.setLanguage(language);
    return;
  }
  native.KavuniLocalization.setLanguage(language, isChosen);
  native.KavuniSoundPlayer.reloadContext(isChosen);
}
