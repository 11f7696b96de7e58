import { type ReactNode, useEffect, useRef, useState } from 'react';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import type { PreparedExercise } from '../../slice.ts';
import { createSoundBar, type Difficulty, judgeFrame, type SoundBar } from './soundBar.ts';
import {
  ExerciseStage,
  type SoundListener,
  startWithMeasure,
  stop,
  stopListener,
  switchStage,
} from './soundBridge.ts';
import { useTimers } from './useTimers.ts';

/** Pages in the order in which they open. */
type TutorialPage = 'exercise' | 'congrats' | 'cameraExercise' | 'photoTake';

/** State and actions of the tutorial, used by its pages. */
export interface Detection {
  page: TutorialPage;
  percentage: SoundBar['percentage'];
  color: SoundBar['color'];
  videoPaused: boolean;
  /** Instruction or praise, shown while the video is paused. */
  videoText?: string;
  closeCongratsPage: () => void;
  closeExercise: () => void;
  /** Fills the sound bar by `amount` without any sound. A full bar is 1. */
  mockAudioRecord: (amount: number) => void;
}

interface HeadlessSoundDetectProps {
  exercise: PreparedExercise;
  difficulty: Difficulty;
  isTutorialShown: boolean;
  setTutorialShown: (shown: boolean) => void;
  children: (detection: Detection) => ReactNode;
}

/** Leaves time for the spoken instruction before the child's sounds fill the bar. */
const INTRODUCTION_MS = 3000;
/** Delay before the video plays and the app listens, if the tutorial was completed earlier. */
const START_DELAY_MS = 3600;
/** Delay between showing an instruction or praise and speaking it. */
const PROMPT_DELAY_MS = 300;
const PRAISE_MS = 2000;
/** Used instead of the measured noise, which varies too much on Android for a child's first attempt. */
const ANDROID_NOISE_DB = -60;

/**
 * Listens to the child and opens the tutorial's pages one after the other. Renders only its `children`.
 * Must be mounted again for each exercise.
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
  const latestState = useRef({ page, videoPaused, isMocked: false, hasSaidAlmostDone: false });

  const openPage = (nextPage: TutorialPage) => {
    latestState.current.page = nextPage;
    setPage(nextPage);
  };
  const updateVideo = (paused: boolean, text?: string) => {
    latestState.current.videoPaused = paused;
    setVideoPaused(paused);
    setVideoText(text);
  };

  function showPraise(text: string, playPraise: () => void): void {
    updateVideo(true, text);
    timers.after(PROMPT_DELAY_MS, playPraise);
    timers.after(PRAISE_MS, () => updateVideo(false));
  }

  function onBarFull(): void {
    if (latestState.current.page === 'cameraExercise') {
      bar.setOnFull();
      openPage('photoTake');
      if (!isTutorialShown) setTutorialShown(true);
    } else if (latestState.current.page === 'exercise') {
      SpeechSoundController.playAward();
      stop(false);
      openPage('congrats');
      bar.reset();
    }
  }

  const onAudioRecord: SoundListener = (power, noise, prediction) => {
    const current = latestState.current;
    if (current.videoPaused || current.isMocked) return;
    if (current.page !== 'exercise' && current.page !== 'cameraExercise') return;
    const frame = { power, noise: IS_ANDROID ? ANDROID_NOISE_DB : noise, prediction };
    const judgement = judgeFrame(bar.value, frame, difficulty);
    if (current.page === 'exercise') {
      if (judgement.kind === 'right') showPraise('Great!', SpeechSoundController.playGreat);
      const isNearlyDone = judgement.kind === 'loud' && judgement.nextValue > 0.7;
      if (isNearlyDone && !isTutorialShown && !current.hasSaidAlmostDone) {
        current.hasSaidAlmostDone = true;
        showPraise('Almost Done!', SpeechSoundController.almostDone);
      }
    }
    bar.applyJudgement(judgement);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: starts once for each exercise
  useEffect(() => {
    const startListening = () => {
      updateVideo(false);
      switchStage(ExerciseStage.PROCESS);
    };
    bar.setOnFull(onBarFull);
    startWithMeasure({ exerciseId: exercise.id, category: exercise.category }, onAudioRecord);
    if (isTutorialShown) timers.after(START_DELAY_MS, startListening);
    else {
      timers.after(PROMPT_DELAY_MS, SpeechSoundController.repeatAfterVideo);
      timers.after(INTRODUCTION_MS, startListening);
    }
    return () => {
      bar.dispose();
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
      openPage('cameraExercise');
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
      latestState.current.isMocked = true;
      bar.fill(Math.min(bar.value + amount, 1.05), 16);
    },
  });
}
