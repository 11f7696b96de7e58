/** Soft plucked notes, made on the spot. Nothing starts hard, and nothing is shrill. */

let context: AudioContext | undefined;
let output: GainNode | undefined;
/** An iPhone in Lockdown Mode has none: its games are silent. */
const hasSound = 'AudioContext' in window;
let isSilent = !hasSound;

function audio() {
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
  else void audio().context.resume();
}

// Browsers let a page sound only after a touch.
window.addEventListener(
  'pointerdown',
  () => {
    if (!isSilent) void audio().context.resume();
  },
  true,
);

export const hertz = (semitonesFromC4: number) => 261.63 * 2 ** (semitonesFromC4 / 12);

export interface Tone {
  from: number;
  to?: number;
  length?: number;
  loud?: number;
  after?: number;
  wave?: OscillatorType;
  attack?: number;
  /** Frequencies that a mouth would let through; none for a plain tone. */
  mouth?: [number, number];
  /** Trembles per second. */
  tremble?: number;
}

export function tone({
  from,
  to = from,
  length = 0.5,
  loud = 0.3,
  after = 0,
  wave = 'sine',
  attack = 0.012,
  mouth,
  tremble = 0,
}: Tone) {
  if (isSilent) return;
  const { context, output } = audio();
  if (context.state !== 'running') return;
  const begin = context.currentTime + after;
  const source = context.createOscillator();
  source.type = wave;
  source.frequency.setValueAtTime(from, begin);
  source.frequency.exponentialRampToValueAtTime(to, begin + length);
  const envelope = context.createGain();
  envelope.gain.setValueAtTime(0.0001, begin);
  envelope.gain.exponentialRampToValueAtTime(loud, begin + attack);
  envelope.gain.exponentialRampToValueAtTime(0.0001, begin + length);
  let end: AudioNode = source;
  if (mouth) {
    const filter = context.createBiquadFilter();
    filter.type = 'lowpass';
    filter.Q.value = 5;
    filter.frequency.setValueAtTime(mouth[0], begin);
    filter.frequency.exponentialRampToValueAtTime(mouth[1], begin + length * 0.5);
    filter.frequency.exponentialRampToValueAtTime(mouth[0], begin + length);
    end = end.connect(filter);
  }
  if (tremble) {
    const trembling = context.createGain();
    trembling.gain.value = 0.7;
    const shaker = context.createOscillator();
    const depth = context.createGain();
    depth.gain.value = 0.3;
    shaker.frequency.value = tremble;
    shaker.connect(depth).connect(trembling.gain);
    shaker.start(begin);
    shaker.stop(begin + length);
    end = end.connect(trembling);
  }
  end.connect(envelope).connect(output);
  source.start(begin);
  source.stop(begin + length + 0.02);
}

export function noise({ length = 0.3, loud = 0.1, after = 0, pitch = 1200 } = {}) {
  if (isSilent) return;
  const { context, output } = audio();
  if (context.state !== 'running') return;
  const begin = context.currentTime + after;
  const buffer = context.createBuffer(1, context.sampleRate * length, context.sampleRate);
  const samples = buffer.getChannelData(0);
  for (let i = 0; i < samples.length; i++) samples[i] = Math.random() * 2 - 1;
  const source = context.createBufferSource();
  source.buffer = buffer;
  const filter = context.createBiquadFilter();
  filter.type = 'bandpass';
  filter.frequency.value = pitch;
  const envelope = context.createGain();
  envelope.gain.setValueAtTime(0.0001, begin);
  envelope.gain.linearRampToValueAtTime(loud, begin + length * 0.2);
  envelope.gain.linearRampToValueAtTime(0.0001, begin + length);
  source.connect(filter).connect(envelope).connect(output);
  source.start(begin);
}

/** A wooden bar, by its distance from middle C in semitones. */
export function bar(semitones: number, loud = 0.3, after = 0) {
  tone({ from: hertz(semitones), length: 0.9, loud, after });
  tone({ from: hertz(semitones) * 3.93, length: 0.12, loud: loud * 0.15, after });
}

export const sounds = {
  touch: () => bar(7, 0.26),
  pick: () => bar(4, 0.22),
  /** It goes back: neither a buzzer nor a lower step. */
  back: () => tone({ from: 240, to: 300, length: 0.32, loud: 0.24 }),
  right: () => {
    bar(12, 0.2);
    bar(16, 0.2, 0.1);
  },
  star: () => {
    for (const [i, semitones] of [12, 16, 19, 24].entries()) bar(semitones, 0.17, i * 0.09);
  },
  party: () => {
    for (const [i, semitones] of [0, 4, 7, 12, 7, 12, 16, 19].entries())
      bar(semitones, 0.2, i * 0.16);
  },
  pop: () => tone({ from: 420, to: 900, length: 0.14, loud: 0.45 }),
  slide: () => noise({ length: 0.25, loud: 0.16, pitch: 900 }),
};
