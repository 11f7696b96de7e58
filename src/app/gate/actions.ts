import { closeParentalGate, navigationReset } from '#app/actions.ts';
import { AUTHORIZATION_PARENT } from '#app/constants/scopes.ts';
import { leadsToPage, mayNeedParentPermission } from '#app/navigation/rootPages.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import type { AppThunk } from '#app/store/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { decode } from '#sdk/session/index.ts';

const logger = createLogger('gate');

export const closeGate = (): AppThunk => (dispatch) => {
  KavuniSoundController.popSound();
  dispatch(closeParentalGate());
};

/**
 * Decodes the URL of the page that opens after the parental gate or a consent. Returns `undefined`
 * if there is none, or if it names no page of this edition.
 */
export function decodeTarget(redirect: string | undefined): string | undefined {
  if (!redirect) return undefined;
  try {
    const target = decode(redirect);
    if (leadsToPage(target)) return target;
  } catch {
    // Links can contain a `_redirect` that the app has not encoded
  }
  logger.warn('ignoring a redirect that names no page');
  return undefined;
}

/** Closes the gate and opens the guarded page, if any. */
export const passGate = (): AppThunk => (dispatch, getState) => {
  const { _redirect, _ref = '', _isDeepLink } = getState().navigation.url.query;
  const target = decodeTarget(_redirect);
  if (!target) {
    dispatch(closeGate());
    return;
  }
  // Don't grant this permission for other pages: the child may have the device there
  if (mayNeedParentPermission(target))
    dispatch({ type: 'AuthChange', group: AUTHORIZATION_PARENT, active: true });
  dispatch(navigationReset(target, _ref, false, _isDeepLink === '1'));
};
