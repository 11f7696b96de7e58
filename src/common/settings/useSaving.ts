import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Keyboard } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { alertFailure } from '../alertFailure.ts';
import { alertParent } from '../alertParent.ts';
import { failureText } from '../failure.ts';
import { useIsMounted } from '../useIsMounted.ts';

/** Phases of the saving animation: the progress at the end, and the duration in ms. */
const SAVING_PHASE = { toValue: 0.283, duration: 2000 };
const SUCCESS_PHASE = { toValue: 0.49, duration: 4000 };
const FAILURE_PHASE = { toValue: 0, duration: 1500 };
const LEAVE_DELAY_MS = 100;

const animate = (progress: Animated.Value, phase: typeof SAVING_PHASE) =>
  Animated.timing(progress, { ...phase, easing: Easing.linear, useNativeDriver: false });

function showFailure(error: unknown): void {
  if (failureText(error).includes("hash don't match"))
    alertParent(
      t('options.failedToProcess'),
      t('kavuni.family.settings.base_tsx.currentPasswordYouEnteredIsWrong'),
    );
  else alertFailure(error);
}

/** If `save` fails, shows an alert and keeps the page open. */
export function useSaving(save: () => Promise<unknown>, onSuccess?: () => void) {
  const progress = useRef(new Animated.Value(0)).current;
  const [isSaving, setSaving] = useState(false);
  const leaveTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isMounted = useIsMounted();
  /** A ref, since `isSaving` would change too late for two quick taps. */
  const isBusy = useRef(false);
  const latest = useLatest({ save, onSuccess });

  useEffect(
    () => () => {
      clearTimeout(leaveTimer.current);
      progress.stopAnimation();
    },
    [progress],
  );

  /**
   * Calls `callback` after the animation. If the page is closed, calls it at once: failures must be
   * shown anyway.
   */
  const finish = (phase: typeof SAVING_PHASE, callback: () => void) => {
    if (!isMounted.current) return callback();
    animate(progress, phase).start();
    setTimeout(() => {
      isBusy.current = false;
      if (isMounted.current) setSaving(false);
      progress.stopAnimation();
      callback();
    }, phase.duration);
  };

  const saveNow = async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    Keyboard.dismiss();
    progress.setValue(0);
    Animated.loop(animate(progress, SAVING_PHASE)).start();
    setSaving(true);
    try {
      await latest.current.save();
    } catch (error) {
      finish(FAILURE_PHASE, () => showFailure(error));
      return;
    }
    finish(SUCCESS_PHASE, () => {
      if (!isMounted.current) return;
      leaveTimer.current = setTimeout(() => latest.current.onSuccess?.(), LEAVE_DELAY_MS);
    });
  };
  return { progress, isSaving, saveNow };
}
