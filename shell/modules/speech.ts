import { recordCall, shell } from './bridge.ts';
import { emit, moduleEvents } from './events.ts';

const getSynthesiser = () =>
  shell().silent || typeof speechSynthesis === 'undefined' ? undefined : speechSynthesis;

/**
 * Returns the browser's voices, which may take a while to load. The wait is limited, since a browser without
 * voices never fires `voiceschanged`.
 */
function loadVoices(): Promise<SpeechSynthesisVoice[]> {
  const engine = getSynthesiser();
  if (!engine) return Promise.resolve([]);
  const loadedVoices = engine.getVoices();
  if (loadedVoices.length) return Promise.resolve(loadedVoices);
  return new Promise((resolve) => {
    const finish = () => {
      clearTimeout(timer);
      engine.removeEventListener('voiceschanged', finish);
      resolve(engine.getVoices());
    };
    const timer = setTimeout(finish, 1500);
    engine.addEventListener('voiceschanged', finish);
  });
}

/** How long to wait for the end of a text. Some browsers fire no event if they can't speak it. */
const maxSpeechMs = (text: string) => 3000 + text.length * 150;

/** Speaks a text. Resolves at its end, also if it could not be spoken. */
export async function say(text: string, language: string): Promise<void> {
  recordCall('speech', text, { language });
  const engine = getSynthesiser();
  const voice = (await loadVoices()).find(({ lang }) => lang.startsWith(language));
  if (!engine || !voice) return;
  const utterance = new SpeechSynthesisUtterance(text);
  utterance.voice = voice;
  utterance.lang = voice.lang;
  await new Promise((resolve) => {
    utterance.onend = resolve;
    utterance.onerror = resolve;
    setTimeout(resolve, maxSpeechMs(text));
    engine.speak(utterance);
  });
}

export const stopSpeaking = (): void => getSynthesiser()?.cancel();

/** Used if the browser has no voices, as in tests. */
const FALLBACK_VOICES = [
  { identifier: 'stand-in-en-US', name: 'Amber', language: 'en-US' },
  { identifier: 'stand-in-en-GB', name: 'Basil', language: 'en-GB' },
  { identifier: 'stand-in-tr-TR', name: 'Defne', language: 'tr-TR' },
];

export function ttsModule() {
  let voiceId = '';
  let language = 'en-US';
  let stopCount = 0;
  return {
    async listVoices() {
      const browserVoices = await loadVoices();
      if (!browserVoices.length)
        return FALLBACK_VOICES.map((voice) => ({ ...voice, isNetworkConnectionRequired: false }));
      return browserVoices.map((voice) => ({
        identifier: voice.voiceURI,
        name: voice.name,
        language: voice.lang.replace('_', '-'),
        isNetworkConnectionRequired: !voice.localService,
      }));
    },
    async speak(text: string, options: Record<string, unknown> = {}) {
      recordCall('speech', text, { voice: voiceId || undefined, language, ...options });
      const engine = getSynthesiser();
      if (!engine) return;
      const utterance = new SpeechSynthesisUtterance(text);
      const previousStopCount = stopCount;
      const voice = (await loadVoices()).find((candidate) => candidate.voiceURI === voiceId);
      if (stopCount !== previousStopCount) return;
      if (voice) utterance.voice = voice;
      utterance.lang = voice?.lang ?? language;
      utterance.onend = () => emit('finish', {});
      engine.speak(utterance);
    },
    stop() {
      stopCount += 1;
      getSynthesiser()?.cancel();
    },
    pause: () => getSynthesiser()?.pause(),
    resume: () => getSynthesiser()?.resume(),
    async setDefaultVoice(id: string) {
      voiceId = id;
    },
    async setDefaultLanguage(locale: string) {
      language = locale;
      const voice = getSynthesiser()
        ?.getVoices()
        .find(({ voiceURI }) => voiceURI === voiceId);
      if (voice && !voice.lang.startsWith(locale.slice(0, 2))) voiceId = '';
    },
    listEngines: async () => [{ name: 'browser', label: 'Browser', default: true }],
    setDefaultEngine: async () => 'success',
    setDefaultEngineWaitInit: async () => 'success',
    requestInstallEngine: async () => 'success',
    requestInstallData: async () => 'success',
    ...moduleEvents('finish'),
  };
}
