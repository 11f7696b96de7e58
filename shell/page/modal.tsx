import { useEffect, useRef } from 'react';
import type { ModalProps } from 'react-native';
import { Modal as WebModal } from 'react-native-web';
import { BackHandler } from './backHandler.ts';

/** While a modal is open, Back only calls its `onRequestClose`, as on a phone. */
export function Modal({ visible = true, onRequestClose, ...rest }: ModalProps) {
  const latestOnRequestClose = useRef(onRequestClose);
  latestOnRequestClose.current = onRequestClose;
  useEffect(() => {
    if (!visible) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      latestOnRequestClose.current?.({} as never);
      return true;
    });
    return () => subscription.remove();
  }, [visible]);
  return <WebModal {...rest} visible={visible} onRequestClose={onRequestClose} />;
}
