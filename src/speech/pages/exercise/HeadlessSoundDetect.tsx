import { type ReactNode, useEffect, useRef, useState } from 'react';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import type { PreparedExercise } from '../../slice.ts';
import { createSoundBar, type Difficulty, judge, type SoundBar } from './soundBar.ts';
import {
  ExerciseStage,
  type SoundListener,
  startWithMeasure,
  stop,
  stopListener,
  switchStage,
} from './soundBridge.ts';
import { useTimers } from './useTimers.ts';

export type TutorialPage = 'exercise' | 'congrats' | 'cameraExercise' | 'photoTake';

export interface Detection {
  page: TutorialPage;
  percentage: SoundBar['percentage'];
  color: SoundBar['color'];
  videoPaused: boolean;
  videoText?: string;
  closeCongratsPage: () => void;
  closeExercise: () => void;
  mockAudioRecord: (amount: number) => void;
}

interface HeadlessSoundDetectProps {
  exercise: PreparedExercise;
  difficulty: Difficulty;
  isTutorialShown: boolean;
  setTutorialShown: (shown: boolean) => void;
  children: (detection: Detection) => ReactNode;
}

const INTRODUCTION_MS = 3000;
const COUNTDOWN = 3;
const COUNT_MS = 1200;
const PROMPT_DELAY = 300;
const PRAISE_MS = 2000;
/** Android's estimate is too uneven for a child's first try. */
const ANDROID_NOISE = -60;

/**
 * Leads through the tutorial by what the child says, and draws nothing itself. Made anew for each
 * exercise.
 */
export function HeadlessSoundDetect({
  exercise,
  difficulty,
  isTutorialShown,
  setTutorialShown,
  children,
}: HeadlessSoundDetectProps) {
  const [bar] = useState(createSoundBar);
  const timers = useTimers();
  const [startedAt] = useState(Date.now);
  const [page, setPage] = useState<TutorialPage>('exercise');
  const [videoPaused, setVideoPaused] = useState(true);
  const [videoText, setVideoText] = useState(
    isTutorialShown ? undefined : 'Repeat after the video',
  );
  const now = useRef({ page, videoPaused, isMocked: false, hasSaidAlmostDone: false });

  const turnTo = (next: TutorialPage) => {
    now.current.page = next;
    setPage(next);
  };
  const pauseVideo = (paused: boolean, text?: string) => {
    now.current.videoPaused = paused;
    setVideoPaused(paused);
    setVideoText(text);
  };

  function praise(text: string, say: () => void): void {
    pauseVideo(true, text);
    timers.after(PROMPT_DELAY, say);
    timers.after(PRAISE_MS, () => pauseVideo(false));
  }

  function onFull(): void {
    if (now.current.page === 'cameraExercise') {
      bar.whenFull();
      turnTo('photoTake');
      if (!isTutorialShown) setTutorialShown(true);
    } else if (now.current.page === 'exercise') {
      SpeechSoundController.playAward();
      stop(false);
      turnTo('congrats');
      bar.empty();
    }
  }

  const onAudioRecord: SoundListener = (power, noise, prediction) => {
    const state = now.current;
    if (state.videoPaused || state.isMocked) return;
    if (state.page !== 'exercise' && state.page !== 'cameraExercise') return;
    const frame = { power, noise: IS_ANDROID ? ANDROID_NOISE : noise, prediction };
    const attempt = judge(bar.value, frame, difficulty);
    if (state.page === 'exercise') {
      if (attempt.kind === 'right') praise('Great!', SpeechSoundController.playGreat);
      const isNearlyDone = attempt.kind === 'loud' && attempt.next > 0.7;
      if (isNearlyDone && !isTutorialShown && !state.hasSaidAlmostDone) {
        state.hasSaidAlmostDone = true;
        praise('Almost Done!', SpeechSoundController.almostDone);
      }
    }
    bar.follow(attempt);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: one preparation for each exercise
  useEffect(() => {
    const begin = () => {
      pauseVideo(false);
      switchStage(ExerciseStage.PROCESS);
    };
    bar.whenFull(onFull);
    startWithMeasure({ exerciseId: exercise.id, category: exercise.category }, onAudioRecord);
    if (isTutorialShown) {
      let countdown = COUNTDOWN;
      timers.every(COUNT_MS, () => {
        countdown -= 1;
        if (countdown === 0) begin();
        return countdown === 0;
      });
    } else {
      timers.after(PROMPT_DELAY, SpeechSoundController.repeatAfterVideo);
      timers.after(INTRODUCTION_MS, begin);
    }
    return () => {
      bar.close();
      stopListener(onAudioRecord);
    };
  }, []);

  return children({
    page,
    percentage: bar.percentage,
    color: bar.color,
    videoPaused,
    videoText,
    closeCongratsPage() {
      turnTo('cameraExercise');
      switchStage(ExerciseStage.AFTER_COMPLETE);
      logEvent('exercise:badge:earned', { id: exercise.id });
    },
    closeExercise() {
      stop(true);
      timers.clear();
      logEvent('exercise:quit', {
        id: exercise.id,
        categoryID: exercise.category?.id ?? '',
        duration: Date.now() - startedAt,
      });
    },
    mockAudioRecord(amount) {
      now.current.isMocked = true;
      bar.fill(Math.min(bar.value + amount, 1.05), 16);
    },
  });
}
