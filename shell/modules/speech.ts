import { ask, shell } from './bridge.ts';
import { emit, ownEvents } from './events.ts';

const synthesiser = () =>
  shell().silent || typeof speechSynthesis === 'undefined' ? undefined : speechSynthesis;

/** Browsers load their voices late; a browser without any never announces them. */
function voices(): Promise<SpeechSynthesisVoice[]> {
  const engine = synthesiser();
  if (!engine) return Promise.resolve([]);
  const ready = engine.getVoices();
  if (ready.length) return Promise.resolve(ready);
  return new Promise((resolve) => {
    const done = () => {
      clearTimeout(timer);
      engine.removeEventListener('voiceschanged', done);
      resolve(engine.getVoices());
    };
    const timer = setTimeout(done, 1500);
    engine.addEventListener('voiceschanged', done);
  });
}

/** Some browsers never tell the end of what they could not say. */
const longest = (text: string) => 3000 + text.length * 150;

/** Resolves when the text was said, or could not be. */
export async function say(text: string, language: string): Promise<void> {
  ask('speech', text, { language });
  const engine = synthesiser();
  const voice = (await voices()).find(({ lang }) => lang.startsWith(language));
  if (!engine || !voice) return;
  const utterance = new SpeechSynthesisUtterance(text);
  utterance.voice = voice;
  utterance.lang = voice.lang;
  await new Promise((resolve) => {
    utterance.onend = resolve;
    utterance.onerror = resolve;
    setTimeout(resolve, longest(text));
    engine.speak(utterance);
  });
}

export const stopSpeaking = (): void => synthesiser()?.cancel();

/** A browser or test without voices still lets the parent see the choice. */
const STAND_INS = [
  { identifier: 'stand-in-en-US', name: 'Amber', language: 'en-US' },
  { identifier: 'stand-in-en-GB', name: 'Basil', language: 'en-GB' },
  { identifier: 'stand-in-tr-TR', name: 'Defne', language: 'tr-TR' },
];

export function ttsModule() {
  let voiceId = '';
  let language = 'en-US';
  let stops = 0;
  return {
    async listVoices() {
      const found = await voices();
      if (!found.length)
        return STAND_INS.map((voice) => ({ ...voice, isNetworkConnectionRequired: false }));
      return found.map((voice) => ({
        identifier: voice.voiceURI,
        name: voice.name,
        language: voice.lang.replace('_', '-'),
        isNetworkConnectionRequired: !voice.localService,
      }));
    },
    async speak(text: string, options: Record<string, unknown> = {}) {
      ask('speech', text, { voice: voiceId || undefined, language, ...options });
      const engine = synthesiser();
      if (!engine) return;
      const utterance = new SpeechSynthesisUtterance(text);
      const stopsBefore = stops;
      const voice = (await voices()).find((candidate) => candidate.voiceURI === voiceId);
      if (stops !== stopsBefore) return;
      if (voice) utterance.voice = voice;
      utterance.lang = voice?.lang ?? language;
      utterance.onend = () => emit('finish', {});
      engine.speak(utterance);
    },
    stop() {
      stops += 1;
      synthesiser()?.cancel();
    },
    pause: () => synthesiser()?.pause(),
    resume: () => synthesiser()?.resume(),
    async setDefaultVoice(id: string) {
      voiceId = id;
    },
    async setDefaultLanguage(locale: string) {
      language = locale;
      const voice = synthesiser()
        ?.getVoices()
        .find(({ voiceURI }) => voiceURI === voiceId);
      if (voice && !voice.lang.startsWith(locale.slice(0, 2))) voiceId = '';
    },
    listEngines: async () => [{ name: 'browser', label: 'Browser', default: true }],
    setDefaultEngine: async () => 'success',
    setDefaultEngineWaitInit: async () => 'success',
    requestInstallEngine: async () => 'success',
    requestInstallData: async () => 'success',
    ...ownEvents('finish'),
  };
}
