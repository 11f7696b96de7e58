import type { SoundFrame } from '#sdk/native/exercise.ts';
import { createListener } from './voice.ts';

/** A room without a child in it. */
const QUIET: SoundFrame = { power: -70 };
const WINDOW = 2048;

/** Somebody who speaks in the child's place, from beside the phone. */
let standIn: SoundFrame | undefined;

export function speak(frame?: SoundFrame): void {
  standIn = frame;
}

/** Hears the microphone, and nothing of it stays. Who has none hears silence. */
export function openMicrophone() {
  let isOver = false;
  let stream: MediaStream | undefined;
  let context: AudioContext | undefined;
  let read: (() => SoundFrame) | undefined;

  function close(): void {
    isOver = true;
    for (const track of stream?.getTracks() ?? []) track.stop();
    context?.close();
    read = undefined;
  }

  async function open(): Promise<void> {
    stream = await navigator.mediaDevices.getUserMedia({
      // The model video speaks too.
      audio: { echoCancellation: true, autoGainControl: false },
    });
    if (isOver) return close();
    context = new AudioContext();
    const analyser = new AnalyserNode(context, { fftSize: WINDOW });
    context.createMediaStreamSource(stream).connect(analyser);
    const samples = new Float32Array(WINDOW);
    const listen = createListener(context.sampleRate);
    read = () => {
      analyser.getFloatTimeDomainData(samples);
      return listen(samples);
    };
  }

  open().catch((error: Error) => console.info('no microphone for the exercise:', error.name));
  return { close, frame: (): SoundFrame => standIn ?? read?.() ?? QUIET };
}
