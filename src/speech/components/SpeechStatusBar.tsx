import { useLayoutEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { setBarColor } from '#common/StatusBar.tsx';
import { IS_ANDROID } from '#sdk/native/platform.ts';

interface Look {
  isShown: boolean;
  backgroundColor: string;
}

/** Of the bar that was mounted last. */
let change: ((look: Partial<Look>) => void) | undefined;
/** The colour of now is the last. */
const history: [string, ...string[]] = [colors.white];

/** Stands once at the root of the speech app. Pages lend the bar a colour, and give it back. */
export function SpeechStatusBar() {
  const [look, setLook] = useState<Look>({
    isShown: true,
    backgroundColor: colors.lighterPurple,
  });
  useLayoutEffect(() => {
    const own = (next: Partial<Look>) => setLook((last) => ({ ...last, ...next }));
    change = own;
    return () => {
      if (change === own) change = undefined;
    };
  }, []);
  if (IS_ANDROID || !look.isShown) return null;
  return (
    <View style={[styles.bar, { backgroundColor: look.backgroundColor }]}>
      <StatusBar barStyle="dark-content" />
    </View>
  );
}

function setVisible(isShown: boolean): void {
  if (!change) return;
  if (!IS_ANDROID) change({ isShown });
  StatusBar.setHidden(!isShown);
}

function paint(): void {
  const backgroundColor = history.at(-1) ?? colors.white;
  change?.({ backgroundColor });
  if (IS_ANDROID) setBarColor(backgroundColor);
}

SpeechStatusBar.show = () => setVisible(true);
SpeechStatusBar.hide = () => setVisible(false);
SpeechStatusBar.setCustomColor = (color: string) => {
  if (!change) return;
  history.push(color);
  paint();
};
SpeechStatusBar.removeCustomColor = () => {
  if (!change || history.length === 1) return;
  history.pop();
  paint();
};

const styles = StyleSheet.create({
  bar: { position: 'absolute', top: 0, left: 0, right: 0, height: 0, zIndex: 10_000 },
});
