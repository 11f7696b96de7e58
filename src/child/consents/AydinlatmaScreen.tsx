import { useAppDispatch } from '#app/store/hooks.ts';
import { acceptDisclosure, continueAfterConsent } from '#games/consents/consents.ts';
import { AydinlatmaConsentView } from './AydinlatmaConsentView.tsx';

/** Asks parents in the partner's edition to consent to the storage of their data. */
export default function AydinlatmaScreen() {
  const dispatch = useAppDispatch();
  return (
    <AydinlatmaConsentView
      onChange={() => {
        dispatch(acceptDisclosure());
        dispatch(continueAfterConsent('aydinlatma'));
      }}
    />
  );
}
