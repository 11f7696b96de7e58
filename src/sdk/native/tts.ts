import { NativeEventEmitter, NativeModules } from 'react-native';
import { IS_ANDROID, IS_IOS } from './platform.ts';

interface Voice {
  identifier: string;
  name: string;
  language: string;
  isNetworkConnectionRequired?: boolean;
}

export interface SpeechOptions {
  url?: string;
  wordOrientation?: unknown;
}

interface TtsModule {
  listVoices(): Promise<Voice[]>;
  speak(text: string, options: SpeechOptions): unknown;
  /** With `onWordBoundary`, iOS finishes the current word first. Android has no such parameter. */
  stop(onWordBoundary?: boolean): void;
  pause(onWordBoundary: boolean): void;
  resume(): void;
  setDefaultVoice(id: string): unknown;
  setDefaultLanguage(locale: string): unknown;
  listEngines(): Promise<unknown>;
  setDefaultEngine(engine: string): Promise<unknown>;
  setDefaultEngineWaitInit(engine: string): Promise<unknown>;
  requestInstallEngine(): Promise<unknown>;
  requestInstallData(): Promise<unknown>;
}

const native: TtsModule = NativeModules.KavuniTTS;
const emitter = new NativeEventEmitter(NativeModules.KavuniTTS);
const subscriptions = new Map<string, Map<(event: unknown) => void, { remove(): void }>>();

export const tts = {
  listVoices: () => native.listVoices(),
  speak: (text: string, options: SpeechOptions = {}) => native.speak(text, options),
  stop: (onWordBoundary = false) => (IS_IOS ? native.stop(onWordBoundary) : native.stop()),
  pause(onWordBoundary = false) {
    if (IS_IOS) native.pause(onWordBoundary);
  },
  resume() {
    if (IS_IOS) native.resume();
  },
  setDefaultVoice: (id: string) => native.setDefaultVoice(id),
  setDefaultLanguage: (locale: string) => native.setDefaultLanguage(locale),
  listEngines: () => native.listEngines(),
  setDefaultEngine: (engine: string, waitInit?: unknown) =>
    IS_ANDROID && waitInit === true
      ? native.setDefaultEngineWaitInit(engine)
      : native.setDefaultEngine(engine),
  requestInstallEngine: async () => (IS_IOS ? 'success' : native.requestInstallEngine()),
  requestInstallData: async () => (IS_IOS ? 'success' : native.requestInstallData()),
  addEventListener(event: string, handler: (event: unknown) => void) {
    const subscription = emitter.addListener(event, handler);
    const handlers = subscriptions.get(event) ?? new Map();
    subscriptions.set(event, handlers.set(handler, subscription));
    return subscription;
  },
  removeEventListener(event: string, handler: (event: unknown) => void) {
    subscriptions.get(event)?.get(handler)?.remove();
    subscriptions.get(event)?.delete(handler);
  },
};
