import { Dialog } from '#packages/kavuni-ui/index.ts';
import { ShadowContinueEmail } from './ShadowContinueEmail.tsx';

interface EmailSheetProps {
  visible: boolean;
  close: () => void;
}

/** Mounts the form only while the sheet is visible, so that it starts empty each time. */
export const EmailSheet = ({ visible, close }: EmailSheetProps) => (
  <Dialog visible={visible} animationType="slide" onRequestClose={close}>
    {visible && <ShadowContinueEmail close={close} />}
  </Dialog>
);
