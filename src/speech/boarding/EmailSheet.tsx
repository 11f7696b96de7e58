import { Modal } from 'react-native';
import { ShadowContinueEmail } from './ShadowContinueEmail.tsx';

interface EmailSheetProps {
  visible: boolean;
  close: () => void;
}

/** Each opening starts it afresh. */
export const EmailSheet = ({ visible, close }: EmailSheetProps) => (
  <Modal
    visible={visible}
    animationType="slide"
    supportedOrientations={['portrait', 'landscape']}
    onRequestClose={close}
  >
    {visible && <ShadowContinueEmail close={close} />}
  </Modal>
);
