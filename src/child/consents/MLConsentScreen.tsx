import { navigationPush } from '#app/actions.ts';
import { url } from '#app/navigation/address.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { MLConsentModal } from '#family/consents/MLConsentModal.tsx';

/** Whatever the answer, the child may play. */
export default function MLConsentScreen() {
  const dispatch = useAppDispatch();
  return (
    <MLConsentModal
      onChange={() => dispatch(navigationPush(url('/child', { page: 'home' }), 'ml_consent'))}
    />
  );
}
