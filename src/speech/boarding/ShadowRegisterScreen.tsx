import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { startAnonymously } from './account.ts';
import { Preparing } from './Preparing.tsx';

/** Starts an anonymous account as soon as this screen is shown. */
export function ShadowRegisterScreen() {
  useEffect(() => {
    StatusBar.setBarStyle('dark-content');
    StatusBar.setHidden(false);
    startAnonymously();
  }, []);
  return <Preparing />;
}
