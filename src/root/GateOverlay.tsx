import { useEffect, useEffectEvent, useState } from 'react';
import { BackHandler, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PG_MODAL_MARGIN } from '#app/constants/layout.ts';
import { closeGate, passGate } from '#app/gate/actions.ts';
import { ParentalGate } from '#app/gate/ParentalGate.tsx';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { StatusBar } from '#common/StatusBar.tsx';
import { Dialog, Pressable } from '#packages/kavuni-ui/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';

const styles = StyleSheet.create({
  full: { flex: 1 },
  android: { zIndex: 8000 },
  dimmed: { flex: 1, backgroundColor: 'rgba(0,0,0,0.4)' },
  frame: { position: 'absolute' },
});

/** The parental gate over whatever page asks for it in its URL. */
export function GateOverlay() {
  const dispatch = useAppDispatch();
  const { width, height } = useWindowDimensions();
  // A tablet's window may be as small as a phone
  const inset = Math.min(width, height) < 700 ? Math.min(PG_MODAL_MARGIN, 28) : PG_MODAL_MARGIN;
  const { path, query } = useAppSelector((state) => state.navigation.url);
  const isWanted = query.parental_gate === '1';
  // On iOS a closed gate still slides away, and may be wanted anew before it is gone.
  const [shown, setShown] = useState({ isWanted, opening: 0 });
  if (shown.isWanted !== isWanted)
    setShown({ isWanted, opening: shown.opening + Number(isWanted) });
  const close = () => dispatch(closeGate());
  const complete = (passed: boolean) => dispatch(passed ? passGate() : closeGate());

  const closeByKey = useEffectEvent(close);

  useEffect(() => {
    if (!isWanted) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      closeByKey();
      return true;
    });
    return () => subscription.remove();
  }, [isWanted]);

  // One gate for all pages: when the page below changes, the number that is being typed stands.
  const isFull = path.startsWith('/appselect');
  const gate = (
    <View style={isFull ? styles.full : styles.dimmed}>
      {!isFull && (
        <Pressable
          style={StyleSheet.absoluteFill}
          onPress={close}
          accessible={false}
          focusable={false}
        />
      )}
      <View style={isFull ? styles.full : [styles.frame, { inset }]}>
        <ParentalGate key={shown.opening} length={4} onComplete={complete} />
      </View>
    </View>
  );

  if (!IS_ANDROID)
    return (
      <Dialog transparent visible={isWanted} animationType="slide" onRequestClose={close}>
        {gate}
      </Dialog>
    );
  return isWanted ? (
    <View style={[StyleSheet.absoluteFill, styles.android]}>
      <StatusBar translucent={false} />
      {gate}
    </View>
  ) : null;
}
