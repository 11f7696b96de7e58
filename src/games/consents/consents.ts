import { navigationPush } from '#app/actions.ts';
import { targetOf } from '#app/gate/actions.ts';
import { url } from '#app/navigation/address.ts';
import { type Consent, unsentAnswers } from '#app/navigation/missingConsent.ts';
import { type AppThunk, store } from '#app/store/index.ts';
import { isRefusedForGood } from '#common/failure.ts';
import { registerSender } from '#common/waiting.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { activateGame } from '../actions.ts';

const logger = createLogger('family.consents');

/**
 * An answer holds at once, and stays on the device until it stands in the parent's profile. What has to
 * follow from it for the child does so before: neither gets lost without the other.
 */
function keepsAnswers(
  consent: Consent,
  where: string,
  follow?: (childId: string, answer: boolean) => Promise<void>,
): (answer: boolean) => AppThunk {
  const kept = unsentAnswers[consent];
  const send = registerSender({
    owners() {
      const id = store.getState().config.session?.profileID;
      return id && kept.get(id) ? [id] : [];
    },
    async send(id, justKept) {
      const unsent = kept.get(id);
      if (!unsent) return;
      const { answer, held, childId } = unsent;
      const api = newAccountsApi();
      // A refusal on another device may be newer than a consent that has waited here.
      const mayBeOutdated = answer === 'true' && !justKept.has(id);
      try {
        const atService = mayBeOutdated ? (await api.profile(id, false)).labels[consent] : answer;
        if (held.includes(atService ?? '')) {
          if (childId) await follow?.(childId, answer === 'true');
          await api.updateProfile({ id, labels: { [consent]: answer } }, [`labels.${consent}`]);
        }
      } catch (error) {
        logError(where, error);
        throw error;
      }
      // The parent may have answered anew in the meantime.
      if (kept.get(id)?.held.length === held.length) kept.set(id, undefined);
    },
  });
  return (answer) => (_, getState) => {
    const { common, config } = getState();
    const id = config.session?.profileID;
    if (!id) return;
    const held = kept.get(id)?.held ?? [common.profile?.labels[consent] ?? ''];
    kept.set(id, {
      answer: String(answer),
      held: [...held, String(answer)],
      childId: common.child?.id,
    });
    send(id);
  };
}

const keepDisclosure = keepsAnswers('corvanta_aydinlatma', 'CorvantaAydinlatma');

/** Who may use the camera gets the game that needs it; who may not loses it. */
async function changeCameraGame(childId: string, consent: boolean): Promise<void> {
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
    // The child or the game is gone, and the answer still counts.
    if (!isRefusedForGood(error)) throw error;
  }
}

/** The answer to the use of the camera. */
export const answerCameraConsent = keepsAnswers(
  'corvanta_ml_consent',
  'corvantamlconsent.updateProfile',
  changeCameraGame,
);

/** The partner's privacy disclosure was read and accepted. */
export const acceptDisclosure = (): AppThunk => keepDisclosure(true);

/** Whatever the answer, the child may play; a page that had to wait for it opens over that. */
export const leaveConsent =
  (ref: string): AppThunk =>
  (dispatch, getState) => {
    const { _redirect, _isDeepLink } = getState().navigation.url.query;
    const target = targetOf(_redirect);
    dispatch(navigationPush(url('/child', { page: 'home' }), ref));
    if (target) dispatch(navigationPush(target, ref, false, _isDeepLink === '1'));
  };
