import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PG_MODAL_MARGIN } from '#app/constants/layout.ts';
import { closeGate, passGate } from '#app/gate/actions.ts';
import { ParentalGate } from '#app/gate/ParentalGate.tsx';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { useBackKey } from '#common/useBackKey.ts';
import { Dialog, Pressable } from '#packages/kavuni-ui/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';

const styles = StyleSheet.create({
  full: { flex: 1 },
  android: { zIndex: 8000 },
  dimmed: { flex: 1, backgroundColor: 'rgba(0,0,0,0.4)' },
  frame: { position: 'absolute' },
});

/** Shows the parental gate over the current page while its URL has `parental_gate=1`. */
export function GateOverlay() {
  const dispatch = useAppDispatch();
  const { width, height } = useWindowDimensions();
  // On a tablet, the app's window may be as small as a phone.
  const inset = Math.min(width, height) < 700 ? Math.min(PG_MODAL_MARGIN, 28) : PG_MODAL_MARGIN;
  const { path, query } = useAppSelector((state) => state.navigation.url);
  const isOpen = query.parental_gate === '1';
  // On iOS, a gate may be opened again while the closed one slides away. A new `key` resets it.
  const [lastState, setLastState] = useState({ isOpen, openCount: 0 });
  if (lastState.isOpen !== isOpen)
    setLastState({ isOpen, openCount: lastState.openCount + Number(isOpen) });
  const close = () => dispatch(closeGate());
  const complete = (passed: boolean) => dispatch(passed ? passGate() : closeGate());
  useBackKey(isOpen ? close : undefined);

  // All pages use the same gate, so the typed digits stay when the page below changes.
  const isFullScreen = path.startsWith('/appselect');
  const gate = (
    <View style={isFullScreen ? styles.full : styles.dimmed}>
      {!isFullScreen && (
        <Pressable
          style={StyleSheet.absoluteFill}
          onPress={close}
          accessible={false}
          focusable={false}
        />
      )}
      <View style={isFullScreen ? styles.full : [styles.frame, { inset }]}>
        <ParentalGate key={lastState.openCount} length={4} onComplete={complete} />
      </View>
    </View>
  );

  if (!IS_ANDROID)
    return (
      <Dialog transparent visible={isOpen} animationType="slide" onRequestClose={close}>
        {gate}
      </Dialog>
    );
  return isOpen ? (
    <View style={[StyleSheet.absoluteFill, styles.android]}>
      <StatusBar translucent={false} />
      {gate}
    </View>
  ) : null;
}
