import { useEffect, useEffectEvent, useRef } from 'react';
import { addressOf, changePageToHome, navigationReset, underGate } from '#app/actions.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { checkLPEnabled } from './childMode.ts';

/**
 * Whatever leads here asks for the home page. The child finds the mode that it left, and never a
 * home page without cards.
 */
export function useMode(): void {
  const dispatch = useAppDispatch();
  const { url } = useAppSelector((state) => state.navigation);
  const modes = useAppSelector((state) => state.common.childModes);
  const isNew = useRef(true);
  const { page = 'home', game_settings } = url.query;
  const isHome = page === 'home' && !game_settings;
  const hasHome = modes.includes('category');
  // A fresh configuration may take the path away under the child's feet.
  const isLost = page === 'lp' && !modes.includes('lp') && !game_settings;

  const choose = useEffectEvent(() => {
    const wantsPath = isNew.current ? checkLPEnabled(modes) : !hasHome;
    isNew.current = false;
    if (isHome && wantsPath)
      dispatch(navigationReset(underGate(addressOf('child-lp'), url), 'child-mode'));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say when to choose
  useEffect(() => choose(), [isHome, hasHome]);

  useEffect(() => {
    if (isLost) dispatch(changePageToHome('child-mode'));
  }, [isLost, dispatch]);
}
