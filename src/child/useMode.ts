import { useEffect, useEffectEvent, useRef } from 'react';
import { changePageToHome, keepGateOpen, navigationReset, pageUrlOf } from '#app/actions.ts';
import { CHILD_MODE_KEY } from '#app/constants/storageKeys.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { getItem } from '#sdk/storage/index.ts';

/** Whether the learning path is child mode's first page, as the only mode or the one chosen last. */
export const checkLPEnabled = (modes: readonly string[]): boolean =>
  !modes.includes('category') || (modes.includes('lp') && getItem(CHILD_MODE_KEY) === 'lp');

/**
 * Links to child mode usually name the home page. This opens the learning path instead if the child
 * used that last, or if the configuration has no categories.
 */
export function useMode(): void {
  const dispatch = useAppDispatch();
  const { url } = useAppSelector((state) => state.navigation);
  const modes = useAppSelector((state) => state.common.childModes);
  const isFirstRun = useRef(true);
  const { page = 'home', game_settings } = url.query;
  const isHome = page === 'home' && !game_settings;
  const hasCategories = modes.includes('category');
  // A new configuration may remove the learning path while it is open.
  const isPathRemoved = page === 'lp' && !modes.includes('lp') && !game_settings;

  const openPathIfNeeded = useEffectEvent(() => {
    const wantsPath = isFirstRun.current ? checkLPEnabled(modes) : !hasCategories;
    isFirstRun.current = false;
    if (isHome && wantsPath)
      dispatch(navigationReset(keepGateOpen(pageUrlOf('child-lp'), url), 'child-mode'));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: check again when one of these changes
  useEffect(() => openPathIfNeeded(), [isHome, hasCategories]);

  useEffect(() => {
    if (isPathRemoved) dispatch(changePageToHome('child-mode'));
  }, [isPathRemoved, dispatch]);
}
