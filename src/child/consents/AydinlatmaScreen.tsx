import { useAppDispatch } from '#app/store/hooks.ts';
import { acceptDisclosure, leaveConsent } from '#games/consents/consents.ts';
import { AydinlatmaConsentView } from './AydinlatmaConsentView.tsx';

/** The partner's parents read what is kept of them before their child plays. */
export default function AydinlatmaScreen() {
  const dispatch = useAppDispatch();
  return (
    <AydinlatmaConsentView
      onChange={() => {
        dispatch(acceptDisclosure());
        dispatch(leaveConsent('aydinlatma'));
      }}
    />
  );
}
