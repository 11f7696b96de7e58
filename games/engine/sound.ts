/** Soft, synthesised sounds, which fade in and out. */

let context: AudioContext | undefined;
let output: GainNode | undefined;
/** An iPhone in Lockdown Mode has no `AudioContext`, so its games only speak. */
const hasSound = 'AudioContext' in window;
let isSilent = !hasSound;

function getAudio() {
  if (!context || !output) {
    context = new AudioContext();
    output = context.createGain();
    output.gain.value = 0.5;
    const limiter = context.createDynamicsCompressor();
    output.connect(limiter).connect(context.destination);
  }
  return { context, output };
}

export function setSilent(silent: boolean) {
  isSilent = silent || !hasSound;
  if (isSilent) void context?.suspend();
  else void getAudio().context.resume();
}

// Browsers only play sounds after the page was touched.
window.addEventListener(
  'pointerdown',
  () => {
    if (!isSilent) void getAudio().context.resume();
  },
  true,
);

const toHertz = (semitonesFromC4: number) => 261.63 * 2 ** (semitonesFromC4 / 12);

/** A tone that glides from one pitch to another. All times are in seconds. */
interface Tone {
  startHz: number;
  endHz?: number;
  seconds?: number;
  volume?: number;
  delay?: number;
  wave?: OscillatorType;
  attack?: number;
  /**
   * Two cut-off frequencies of a low-pass filter. It glides from the first to the second and back,
   * like a mouth that opens and closes.
   */
  filterHz?: [number, number];
  /** Changes of the volume per second; 0 for none. */
  tremoloHz?: number;
}

export function playTone({
  startHz,
  endHz = startHz,
  seconds = 0.5,
  volume = 0.3,
  delay = 0,
  wave = 'sine',
  attack = 0.012,
  filterHz,
  tremoloHz = 0,
}: Tone) {
  if (isSilent) return;
  const { context, output } = getAudio();
  if (context.state !== 'running') return;
  const startTime = context.currentTime + delay;
  const source = context.createOscillator();
  source.type = wave;
  source.frequency.setValueAtTime(startHz, startTime);
  source.frequency.exponentialRampToValueAtTime(endHz, startTime + seconds);
  const envelope = context.createGain();
  envelope.gain.setValueAtTime(0.0001, startTime);
  envelope.gain.exponentialRampToValueAtTime(volume, startTime + attack);
  envelope.gain.exponentialRampToValueAtTime(0.0001, startTime + seconds);
  let lastNode: AudioNode = source;
  if (filterHz) {
    const filter = context.createBiquadFilter();
    filter.type = 'lowpass';
    filter.Q.value = 5;
    filter.frequency.setValueAtTime(filterHz[0], startTime);
    filter.frequency.exponentialRampToValueAtTime(filterHz[1], startTime + seconds * 0.5);
    filter.frequency.exponentialRampToValueAtTime(filterHz[0], startTime + seconds);
    lastNode = lastNode.connect(filter);
  }
  if (tremoloHz) {
    const tremolo = context.createGain();
    tremolo.gain.value = 0.7;
    const tremoloSource = context.createOscillator();
    const depth = context.createGain();
    depth.gain.value = 0.3;
    tremoloSource.frequency.value = tremoloHz;
    tremoloSource.connect(depth).connect(tremolo.gain);
    tremoloSource.start(startTime);
    tremoloSource.stop(startTime + seconds);
    lastNode = lastNode.connect(tremolo);
  }
  lastNode.connect(envelope).connect(output);
  source.start(startTime);
  source.stop(startTime + seconds + 0.02);
}

export function playNoise({ seconds = 0.3, volume = 0.1, delay = 0, pitchHz = 1200 } = {}) {
  if (isSilent) return;
  const { context, output } = getAudio();
  if (context.state !== 'running') return;
  const startTime = context.currentTime + delay;
  const buffer = context.createBuffer(1, context.sampleRate * seconds, context.sampleRate);
  const samples = buffer.getChannelData(0);
  for (let i = 0; i < samples.length; i++) samples[i] = Math.random() * 2 - 1;
  const source = context.createBufferSource();
  source.buffer = buffer;
  const filter = context.createBiquadFilter();
  filter.type = 'bandpass';
  filter.frequency.value = pitchHz;
  const envelope = context.createGain();
  envelope.gain.setValueAtTime(0.0001, startTime);
  envelope.gain.linearRampToValueAtTime(volume, startTime + seconds * 0.2);
  envelope.gain.linearRampToValueAtTime(0.0001, startTime + seconds);
  source.connect(filter).connect(envelope).connect(output);
  source.start(startTime);
}

/** Plays a xylophone's bar, given in semitones above middle C. */
export function playBar(semitones: number, volume = 0.3, delay = 0) {
  playTone({ startHz: toHertz(semitones), seconds: 0.9, volume, delay });
  playTone({ startHz: toHertz(semitones) * 3.93, seconds: 0.12, volume: volume * 0.15, delay });
}

export const sounds = {
  touch: () => playBar(7, 0.26),
  pick: () => playBar(4, 0.22),
  /** For a wrong choice: a gently rising tone, not a buzzer. */
  back: () => playTone({ startHz: 240, endHz: 300, seconds: 0.32, volume: 0.24 }),
  right: () => {
    playBar(12, 0.2);
    playBar(16, 0.2, 0.1);
  },
  star: () => {
    for (const [i, semitones] of [12, 16, 19, 24].entries()) playBar(semitones, 0.17, i * 0.09);
  },
  party: () => {
    for (const [i, semitones] of [0, 4, 7, 12, 7, 12, 16, 19].entries())
      playBar(semitones, 0.2, i * 0.16);
  },
  pop: () => playTone({ startHz: 420, endHz: 900, seconds: 0.14, volume: 0.45 }),
  slide: () => playNoise({ seconds: 0.25, volume: 0.16, pitchHz: 900 }),
};
