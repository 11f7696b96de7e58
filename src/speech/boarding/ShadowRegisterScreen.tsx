import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { startAnonymously } from './account.ts';
import { Preparing } from './Preparing.tsx';

/** Makes an anonymous account as soon as it is shown. */
export function ShadowRegisterScreen() {
  useEffect(() => {
    StatusBar.setBarStyle('dark-content');
    StatusBar.setHidden(false);
    startAnonymously();
  }, []);
  return <Preparing />;
}
