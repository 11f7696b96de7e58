import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Keyboard } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { alertFailure } from '../alertFailure.ts';
import { failureText } from '../failure.ts';
import { tellGrownUp } from '../tellGrownUp.ts';
import { useIsOpen } from '../useIsOpen.ts';

/** Where the saving animation's phases end, and how long they take. */
const WAITING = { toValue: 0.283, duration: 2000 };
const SUCCESS = { toValue: 0.49, duration: 4000 };
const FAILURE = { toValue: 0, duration: 1500 };
const LEAVE_AFTER = 100;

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

/** Runs a save under its animation. A failed one is told in an alert, and nothing typed is lost. */
export function useSaving(save: () => Promise<unknown>, onSuccess?: () => void) {
  const progress = useRef(new Animated.Value(0)).current;
  const [isSaving, setSaving] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isOpen = useIsOpen();
  /** Two quick presses both come before the page is drawn as saving. */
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

  /** Also for whoever leaves in the meantime: a failure must be told. */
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
      timer.current = setTimeout(() => latest.current.onSuccess?.(), LEAVE_AFTER);
    });
  };
  return { progress, isSaving, saveNow };
}
