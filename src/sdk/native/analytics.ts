import { NativeModules } from 'react-native';
import { modules } from './modules.ts';
import { IS_ANDROID } from './platform.ts';

export type EventParameters = Record<string, unknown>;

interface AnalyticsWrapper {
  initServices?(services: { kavuni: string }): void;
  setUserID(id: string): void;
  customevent(name: string, parameters: EventParameters): void;
  viewcontent(id: string): void;
  sendRamMemoryInfo(): void;
}

/** Android only. */
export const analyticsWrapper: AnalyticsWrapper | undefined = IS_ANDROID
  ? NativeModules.KavuniAnalyticsWrapper
  : undefined;

export const analyticsBackEnd: Pick<AnalyticsWrapper, 'customevent' | 'viewcontent'> | undefined =
  IS_ANDROID ? analyticsWrapper : modules.KavuniModule;
