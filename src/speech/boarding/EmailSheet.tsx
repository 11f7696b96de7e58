import { Dialog } from '#packages/kavuni-ui/index.ts';
import { ShadowContinueEmail } from './ShadowContinueEmail.tsx';

interface EmailSheetProps {
  visible: boolean;
  close: () => void;
}

/** Each opening starts it afresh. */
export const EmailSheet = ({ visible, close }: EmailSheetProps) => (
  <Dialog visible={visible} animationType="slide" onRequestClose={close}>
    {visible && <ShadowContinueEmail close={close} />}
  </Dialog>
);
