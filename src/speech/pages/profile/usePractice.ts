import { useEffect } from 'react';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { useToday } from '#common/useToday.ts';
import { refreshUsers } from '../../actions.ts';
import { practiceMinutes } from '../../days.ts';
import { loadProgress, useAnalytics } from '../../progress.ts';
import { useUserInfo } from '../../userInfo.ts';

/** Returns the active child's daily goal and practice, in minutes. */
export function usePractice() {
  const userId = useAppSelector((state) => state.speech.user.userId) ?? '';
  const { target } = useUserInfo(userId);
  const [analytics] = useAnalytics();
  const minutesOn = (date: string) =>
    practiceMinutes((analytics[userId]?.byDate[date] ?? 0) / 1000, target);
  return { userId, goal: target / 60, minutesOn, minutesToday: minutesOn(useToday()) };
}

/** Updates the progress when a page for parents opens, as children may practise on another device. */
export function useFreshProgress(): void {
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(refreshUsers());
    dispatch(loadProgress(true));
  }, [dispatch]);
}
