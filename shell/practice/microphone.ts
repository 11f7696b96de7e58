import type { SoundFrame } from '#sdk/native/exercise.ts';
import { createVoiceAnalyser } from './voice.ts';

/** Returned while no microphone is open. */
const SILENCE: SoundFrame = { power: -70 };
const SAMPLE_COUNT = 2048;

/** Replaces the microphone while a developer or a test simulates a voice. */
let simulatedFrame: SoundFrame | undefined;

export function setSimulatedSound(frame?: SoundFrame): void {
  simulatedFrame = frame;
}

/** Records nothing. `frame` returns the loudness, and a score when a syllable starts. */
export function openMicrophone() {
  let isClosed = false;
  let stream: MediaStream | undefined;
  let context: AudioContext | undefined;
  let readFrame: (() => SoundFrame) | undefined;

  function close(): void {
    isClosed = true;
    for (const track of stream?.getTracks() ?? []) track.stop();
    context?.close();
    readFrame = undefined;
  }

  async function open(): Promise<void> {
    stream = await navigator.mediaDevices.getUserMedia({
      // Without echo cancellation, the microphone would also pick up the voice in the exercise's video.
      audio: { echoCancellation: true, autoGainControl: false },
    });
    if (isClosed) return close();
    context = new AudioContext();
    const analyser = new AnalyserNode(context, { fftSize: SAMPLE_COUNT });
    context.createMediaStreamSource(stream).connect(analyser);
    const samples = new Float32Array(SAMPLE_COUNT);
    const analyse = createVoiceAnalyser(context.sampleRate);
    readFrame = () => {
      analyser.getFloatTimeDomainData(samples);
      return analyse(samples);
    };
  }

  open().catch((error: Error) => console.info('failed to open the microphone:', error.name));
  return { close, frame: (): SoundFrame => simulatedFrame ?? readFrame?.() ?? SILENCE };
}
