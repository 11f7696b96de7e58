import { Modal } from 'react-native';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { SupportPage } from './SupportPage.tsx';

/** The support form above any page, open while `common.feedbackOpen` is set. */
export function GlobalSupportModal() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ common }) => common.feedbackOpen);
  if (!isOpen) return null;
  const close = () => dispatch({ type: 'CommonFeedbackModal', feedbackOpen: false });
  return (
    <Modal
      visible
      animationType="slide"
      presentationStyle="pageSheet"
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={close}
    >
      <SupportPage onClose={close} />
    </Modal>
  );
}
