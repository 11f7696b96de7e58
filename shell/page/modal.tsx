import { useEffect, useRef } from 'react';
import type { ModalProps } from 'react-native';
import { Modal as WebModal } from 'react-native-web';
import { BackHandler } from './backHandler.ts';

/** As on a phone, the Back key belongs to an open modal, whether that heeds it or not. */
export function Modal({ visible = true, onRequestClose, ...rest }: ModalProps) {
  const request = useRef(onRequestClose);
  request.current = onRequestClose;
  useEffect(() => {
    if (!visible) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      request.current?.({} as never);
      return true;
    });
    return () => subscription.remove();
  }, [visible]);
  return <WebModal {...rest} visible={visible} onRequestClose={onRequestClose} />;
}
