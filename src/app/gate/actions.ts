import { closeParentalGate, navigationReset } from '#app/actions.ts';
import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { isForGrownUps, leadsToPage } from '#app/navigation/rootPages.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import type { AppThunk } from '#app/store/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { decode } from '#sdk/session/index.ts';

const logger = createLogger('gate');

export const closeGate = (): AppThunk => (dispatch) => {
  KavuniSoundController.popSound();
  dispatch(closeParentalGate());
};

/** The page that had to wait for an answer. */
export function targetOf(redirect: string | undefined): string | undefined {
  if (!redirect) return undefined;
  try {
    const target = decode(redirect);
    if (leadsToPage(target)) return target;
  } catch {
    // Not written by the app, as one that names no page.
  }
  logger.warn('the answer leads nowhere');
  return undefined;
}

/** A grown-up is there: gives them their pages, and opens the one that the gate was guarding. */
export const passGate = (): AppThunk => (dispatch, getState) => {
  const { _redirect, _ref = '', _isDeepLink } = getState().navigation.url.query;
  const target = targetOf(_redirect);
  if (!target) {
    dispatch(closeGate());
    return;
  }
  // Rights that no page asked for would stay with the child.
  if (isForGrownUps(target))
    dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active: true });
  dispatch(navigationReset(target, _ref, false, _isDeepLink === '1'));
};
