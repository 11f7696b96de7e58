import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { Dialog } from '#packages/kavuni-ui/index.ts';
import { SupportPage } from './SupportPage.tsx';

export function GlobalSupportModal() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ common }) => common.feedbackOpen);
  if (!isOpen) return null;
  const close = () => dispatch({ type: 'CommonFeedbackModal', feedbackOpen: false });
  return (
    <Dialog visible animationType="slide" presentationStyle="pageSheet" onRequestClose={close}>
      <SupportPage onClose={close} />
    </Dialog>
  );
}
