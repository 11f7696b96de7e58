import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Keyboard } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { alertFailure } from '../alertFailure.ts';
import { failureText } from '../failure.ts';
import { tellGrownUp } from '../tellGrownUp.ts';
import { useIsOpen } from '../useIsOpen.ts';

/** Phases of the saving animation: the progress at the end, and the duration in ms. */
const WAITING = { toValue: 0.283, duration: 2000 };
const SUCCESS = { toValue: 0.49, duration: 4000 };
const FAILURE = { toValue: 0, duration: 1500 };
const LEAVE_DELAY_MS = 100;

const run = (progress: Animated.Value, phase: typeof WAITING) =>
  Animated.timing(progress, { ...phase, easing: Easing.linear, useNativeDriver: false });

function tellFailure(error: unknown): void {
  if (failureText(error).includes("hash don't match"))
    tellGrownUp(
      t('options.failedToProcess'),
      t('kavuni.family.settings.base_tsx.currentPasswordYouEnteredIsWrong'),
    );
  else alertFailure(error);
}

/** Runs `save` with its animation. A failure is shown in an alert, and the page stays open. */
export function useSaving(save: () => Promise<unknown>, onSuccess?: () => void) {
  const progress = useRef(new Animated.Value(0)).current;
  const [isSaving, setSaving] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isOpen = useIsOpen();
  /** A ref, since `isSaving` would change too late for two quick taps. */
  const isBusy = useRef(false);
  const latest = useRef({ save, onSuccess });
  latest.current = { save, onSuccess };

  useEffect(
    () => () => {
      clearTimeout(timer.current);
      progress.stopAnimation();
    },
    [progress],
  );

  /** Calls `next` after the animation, or at once if the page is closed: failures must be shown anyway. */
  const finish = (phase: typeof WAITING, next: () => void) => {
    if (!isOpen.current) return next();
    run(progress, phase).start();
    setTimeout(() => {
      isBusy.current = false;
      setSaving(false);
      progress.stopAnimation();
      next();
    }, phase.duration);
  };

  const saveNow = async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    Keyboard.dismiss();
    progress.setValue(0);
    Animated.loop(run(progress, WAITING)).start();
    setSaving(true);
    try {
      await latest.current.save();
    } catch (error) {
      finish(FAILURE, () => tellFailure(error));
      return;
    }
    finish(SUCCESS, () => {
      if (!isOpen.current) return;
      timer.current = setTimeout(() => latest.current.onSuccess?.(), LEAVE_DELAY_MS);
    });
  };
  return { progress, isSaving, saveNow };
}
