import { navigationPush } from '#app/actions.ts';
import { targetOf } from '#app/gate/actions.ts';
import { url } from '#app/navigation/address.ts';
import type { AppThunk } from '#app/store/index.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { changeActivation } from '../actions.ts';

const logger = createLogger('family.consents');

/** Keeps an answer with the parent's profile. Nobody waits for it. */
const keepAnswer =
  (label: string, answer: boolean, where: string): AppThunk =>
  (dispatch, getState) => {
    const { profile } = getState().common;
    if (!profile) return;
    const changed = { ...profile, labels: { ...profile.labels, [label]: String(answer) } };
    dispatch({ type: 'CommonProfileUpdate', profile: changed });
    newAccountsApi()
      .updateProfile(changed, [`labels.${label}`])
      .catch((error) => logError(where, error));
  };

/** The partner's privacy disclosure was read and accepted. */
export const acceptDisclosure = (): AppThunk =>
  keepAnswer('corvanta_aydinlatma', true, 'CorvantaAydinlatma');

/** The answer to the use of the camera also gives the child the game that needs it, or takes it. */
export const answerCameraConsent =
  (consent: boolean): AppThunk =>
  (dispatch, getState) => {
    dispatch(keepAnswer('corvanta_ml_consent', consent, 'corvantamlconsent.updateProfile'));
    const gameId = getState().common.cloud.configs['corvanta-ml-game-id'];
    if (!gameId) {
      logger.warn('the configuration names no camera game');
      return;
    }
    const onFailed = (error: unknown) => logger.warn('game activation failed', error);
    dispatch(changeActivation(gameId, consent, onFailed));
  };

/** Whatever the answer, the child may play; a page that had to wait for it opens over that. */
export const leaveConsent =
  (ref: string): AppThunk =>
  (dispatch, getState) => {
    const { _redirect, _isDeepLink } = getState().navigation.url.query;
    const target = targetOf(_redirect);
    dispatch(navigationPush(url('/child', { page: 'home' }), ref));
    if (target) dispatch(navigationPush(target, ref, false, _isDeepLink === '1'));
  };
