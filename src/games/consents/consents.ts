import { navigationPush } from '#app/actions.ts';
import { decodeTarget } from '#app/gate/actions.ts';
import { url } from '#app/navigation/address.ts';
import { type Consent, unsentConsentAnswers } from '#app/navigation/missingConsent.ts';
import { type AppThunk, store } from '#app/store/index.ts';
import { isRefusedForGood } from '#common/failure.ts';
import { registerSender } from '#common/unsentData.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { activateGame } from '../actions.ts';

const logger = createLogger('family.consents');

/**
 * The parent's answer applies at once, and is stored on the device until the service has it. `applyToChild`
 * is called before the answer is sent. If it fails, or if the sending fails, both are repeated later.
 */
function createConsentSaver(
  consent: Consent,
  errorLabel: string,
  applyToChild?: (childId: string, answer: boolean) => Promise<void>,
): (answer: boolean) => AppThunk {
  const unsentStorage = unsentConsentAnswers[consent];
  const send = registerSender({
    owners() {
      const id = store.getState().config.session?.profileID;
      return id && unsentStorage.get(id) ? [id] : [];
    },
    async send(id, justSaved) {
      const unsent = unsentStorage.get(id);
      if (!unsent) return;
      const { answer, held: knownAnswers, childId } = unsent;
      const api = newAccountsApi();
      // A consent that is sent late must not replace a newer refusal from another device.
      const mayBeOutdated = answer === 'true' && !justSaved.has(id);
      try {
        const savedAnswer = mayBeOutdated ? (await api.profile(id, false)).labels[consent] : answer;
        if (knownAnswers.includes(savedAnswer ?? '')) {
          if (childId) await applyToChild?.(childId, answer === 'true');
          await api.updateProfile({ id, labels: { [consent]: answer } }, [`labels.${consent}`]);
        }
      } catch (error) {
        logError(errorLabel, error);
        throw error;
      }
      // Delete only the answer that was sent. The parent may have answered again during the request.
      if (unsentStorage.get(id)?.held.length === knownAnswers.length)
        unsentStorage.set(id, undefined);
    },
  });
  return (answer) => (_, getState) => {
    const { common, config } = getState();
    const id = config.session?.profileID;
    if (!id) return;
    const knownAnswers = unsentStorage.get(id)?.held ?? [common.profile?.labels[consent] ?? ''];
    unsentStorage.set(id, {
      answer: String(answer),
      held: [...knownAnswers, String(answer)],
      childId: common.child?.id,
    });
    send(id);
  };
}

const saveDisclosure = createConsentSaver('corvanta_aydinlatma', 'CorvantaAydinlatma');

/** Activates the camera game if the parent has consented, otherwise deactivates it. */
async function updateCameraGame(childId: string, consent: boolean): Promise<void> {
  const gameId = store.getState().common.cloud.configs['corvanta-ml-game-id'];
  if (!gameId) {
    logger.warn('the configuration names no camera game');
    return;
  }
  try {
    const child = await newAccountsApi().child(childId, undefined, false);
    await store.dispatch(activateGame(child, gameId, consent));
  } catch (error) {
    logger.warn('game activation failed', error);
    // If the child or the game no longer exists, a retry would fail too. Don't rethrow this error, so that
    // the answer is still saved in the profile.
    if (!isRefusedForGood(error)) throw error;
  }
}

export const answerCameraConsent = createConsentSaver(
  'corvanta_ml_consent',
  'corvantamlconsent.updateProfile',
  updateCameraGame,
);

/** Saves that the parent has accepted the partner's privacy disclosure. */
export const acceptDisclosure = (): AppThunk => saveDisclosure(true);

/** Opens child mode after any answer, and then the page that was requested before the consent, if any. */
export const continueAfterConsent =
  (ref: string): AppThunk =>
  (dispatch, getState) => {
    const { _redirect, _isDeepLink } = getState().navigation.url.query;
    const target = decodeTarget(_redirect);
    dispatch(navigationPush(url('/child', { page: 'home' }), ref));
    if (target) dispatch(navigationPush(target, ref, false, _isDeepLink === '1'));
  };
