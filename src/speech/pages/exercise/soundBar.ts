import { Animated, Easing } from 'react-native';
import { IS_IOS } from '#sdk/native/platform.ts';

const MIN_PREDICTION = 0.6;
/** A sound counts as a voice if it is louder than the noise level by more than this. */
const MIN_DB_OVER_NOISE = 20;
const MAX_BAR_VALUE = 1.01;
/** How long the bar usually takes to grow after a sound frame. */
const STEP_MS = 400;

export type Difficulty = 'easy' | 'normal' | 'hard';

/** How much a `loud` frame adds to the bar, which is full at 1. */
const VOICE_STEPS: Record<Difficulty, [withPrediction: number, withoutPrediction: number]> = {
  easy: [0.09, IS_IOS ? 0.2 : 0.1],
  normal: [0.03, 0.08],
  hard: [0.01, 0.04],
};

interface Judgement {
  /** `right` if the prediction is high enough, otherwise `loud` for a voice and `quiet` for silence. */
  kind: 'right' | 'loud' | 'quiet';
  /** The bar is full at 1 or more. */
  nextValue: number;
  /** Time to reach `nextValue`, in ms. */
  duration: number;
}

/** Calculates how much a sound frame fills the bar. */
export function judgeFrame(
  barValue: number,
  { power, noise, prediction }: { power: number; noise: number; prediction?: number },
  difficulty: Difficulty,
): Judgement {
  if (prediction !== undefined && prediction > MIN_PREDICTION) {
    const nextValue = barValue + 0.4 * prediction;
    return {
      kind: 'right',
      nextValue,
      duration: nextValue > 1 ? (STEP_MS * 0.75) / nextValue : STEP_MS,
    };
  }
  if (power <= noise + MIN_DB_OVER_NOISE)
    return { kind: 'quiet', nextValue: barValue + 0.01, duration: STEP_MS };
  const [withPrediction, withoutPrediction] = VOICE_STEPS[difficulty];
  const step = prediction === undefined ? withoutPrediction : withPrediction;
  return { kind: 'loud', nextValue: barValue + step, duration: STEP_MS };
}

/**
 * Creates a bar that the child fills with its voice. A new animation stops the last one and starts from
 * the value that it has reached.
 */
export function createSoundBar() {
  /** A full bar is 1. */
  const percentage = new Animated.Value(0);
  /** 0 for the exercise's secondary colour, 1 for its primary colour. */
  const color = new Animated.Value(0);
  let value = 0;
  let onFull: (() => void) | undefined;

  function flashColor(durationScale: number): void {
    const animateColor = (toValue: number, duration: number, easing: (at: number) => number) =>
      Animated.timing(color, { toValue, duration, easing, useNativeDriver: false });
    Animated.sequence([
      animateColor(1, 150 * durationScale, Easing.in(Easing.quad)),
      animateColor(0, 250 * durationScale, Easing.out(Easing.quad)),
    ]).start();
  }

  function fill(toValue: number, duration: number): void {
    // React Native removes the listener when the last view of the value unmounts, so add it each time.
    percentage.removeAllListeners();
    percentage.addListener((state) => {
      value = state.value;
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
    applyJudgement({ kind, nextValue, duration }: Judgement) {
      fill(Math.min(nextValue, MAX_BAR_VALUE), duration);
      if (kind !== 'quiet') flashColor(duration / STEP_MS);
    },
    pause: () => percentage.stopAnimation(),
    reset() {
      percentage.stopAnimation();
      percentage.setValue(0);
    },
    /** Sets the function that is called for each value of 1 or more. Without an argument, removes it. */
    setOnFull(listener?: () => void) {
      onFull = listener;
    },
    dispose() {
      onFull = undefined;
      percentage.stopAnimation();
      percentage.removeAllListeners();
      color.stopAnimation();
    },
  };
}

export type SoundBar = ReturnType<typeof createSoundBar>;
