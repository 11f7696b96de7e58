import { useAppDispatch } from '#app/store/hooks.ts';
import { continueAfterConsent } from '#games/consents/consents.ts';
import { MLConsentModal } from '#games/consents/MLConsentModal.tsx';

/** Asks parents to allow the camera. Child mode opens after either answer. */
export default function MLConsentScreen() {
  const dispatch = useAppDispatch();
  return <MLConsentModal onChange={() => dispatch(continueAfterConsent('ml_consent'))} />;
}
