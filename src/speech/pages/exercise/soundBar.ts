import { Animated, Easing } from 'react-native';
import { IS_IOS } from '#sdk/native/platform.ts';

const RIGHT_SOUND = 0.6;
/** How much louder than the noise a voice is. */
const VOICE = 20;
const FULL = 1.01;
const STEP_MS = 400;

export type Difficulty = 'easy' | 'normal' | 'hard';

/** What a voice adds to the bar, for frames with a score and without one. */
const STEPS: Record<Difficulty, [scored: number, unscored: number]> = {
  easy: [0.09, IS_IOS ? 0.2 : 0.1],
  normal: [0.03, 0.08],
  hard: [0.01, 0.04],
};

export interface Attempt {
  /** By its score, or by loudness alone. Quiet frames are no attempt. */
  kind: 'right' | 'loud' | 'quiet';
  /** Where the bar is led. */
  next: number;
  duration: number;
}

export function judge(
  bar: number,
  { power, noise, prediction }: { power: number; noise: number; prediction?: number },
  difficulty: Difficulty,
): Attempt {
  if (prediction !== undefined && prediction > RIGHT_SOUND) {
    const next = bar + 0.4 * prediction;
    return { kind: 'right', next, duration: next > 1 ? (STEP_MS * 0.75) / next : STEP_MS };
  }
  if (power <= noise + VOICE) return { kind: 'quiet', next: bar + 0.01, duration: STEP_MS };
  const [scored, unscored] = STEPS[difficulty];
  const step = prediction === undefined ? unscored : scored;
  return { kind: 'loud', next: bar + step, duration: STEP_MS };
}

/** A bar that the child fills with its voice. A new step starts from where the last one has got to. */
export function createSoundBar() {
  const percentage = new Animated.Value(0);
  const color = new Animated.Value(0);
  let value = 0;
  let onFull: (() => void) | undefined;

  function pulse(share: number): void {
    const turn = (toValue: number, duration: number, easing: (at: number) => number) =>
      Animated.timing(color, { toValue, duration, easing, useNativeDriver: false });
    Animated.sequence([
      turn(1, 150 * share, Easing.in(Easing.quad)),
      turn(0, 250 * share, Easing.out(Easing.quad)),
    ]).start();
  }

  function fill(toValue: number, duration: number): void {
    // Whenever the last view that shows a value goes, React Native forgets who listens to it.
    percentage.removeAllListeners();
    percentage.addListener((reported) => {
      value = reported.value;
      if (value >= 1) onFull?.();
    });
    Animated.timing(percentage, {
      toValue,
      duration,
      easing: Easing.linear,
      useNativeDriver: false,
    }).start();
  }

  return {
    percentage,
    color,
    get value() {
      return value;
    },
    fill,
    follow({ kind, next, duration }: Attempt) {
      fill(Math.min(next, FULL), duration);
      if (kind !== 'quiet') pulse(duration / STEP_MS);
    },
    hold: () => percentage.stopAnimation(),
    empty() {
      percentage.stopAnimation();
      percentage.setValue(0);
    },
    /** Told of every step beyond the end until it is told no more. */
    whenFull(listener?: () => void) {
      onFull = listener;
    },
    close() {
      onFull = undefined;
      percentage.stopAnimation();
      percentage.removeAllListeners();
      color.stopAnimation();
    },
  };
}

export type SoundBar = ReturnType<typeof createSoundBar>;
