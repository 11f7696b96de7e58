import { useLayoutEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { setBarColor } from '#common/StatusBar.tsx';
import { IS_ANDROID } from '#sdk/native/platform.ts';

interface Look {
  isShown: boolean;
  backgroundColor: string;
}

/**
 * Changes the status bar that was mounted last. Also called after the bar has unmounted: the pages
 * unmount with it, and restore the system bar's colour and visibility for the next launch.
 */
let updateBar: ((look: Partial<Look>) => void) | undefined;
/** Colours that pages have set. The last one is shown. */
const colorStack: [string, ...string[]] = [colors.white];

/**
 * Mounted once at the root. Pages set its colour with `setCustomColor`, and `removeCustomColor` restores the
 * previous one.
 */
export function SpeechStatusBar() {
  const [look, setLook] = useState<Look>({
    isShown: true,
    backgroundColor: colors.lighterPurple,
  });
  useLayoutEffect(() => {
    updateBar = (next) => setLook((last) => ({ ...last, ...next }));
  }, []);
  if (IS_ANDROID || !look.isShown) return null;
  return (
    <View style={[styles.bar, { backgroundColor: look.backgroundColor }]}>
      <StatusBar barStyle="dark-content" />
    </View>
  );
}

function setVisible(isShown: boolean): void {
  if (!updateBar) return;
  if (!IS_ANDROID) updateBar({ isShown });
  StatusBar.setHidden(!isShown);
}

function applyColor(): void {
  const backgroundColor = colorStack.at(-1) ?? colors.white;
  updateBar?.({ backgroundColor });
  if (IS_ANDROID) setBarColor(backgroundColor);
}

SpeechStatusBar.show = () => setVisible(true);
SpeechStatusBar.hide = () => setVisible(false);
SpeechStatusBar.setCustomColor = (color: string) => {
  if (!updateBar) return;
  colorStack.push(color);
  applyColor();
};
SpeechStatusBar.removeCustomColor = () => {
  if (!updateBar || colorStack.length === 1) return;
  colorStack.pop();
  applyColor();
};

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0, height: 0, zIndex: 10_000 },
});
