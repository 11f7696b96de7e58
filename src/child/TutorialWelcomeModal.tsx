import { StyleSheet, View } from 'react-native';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Dialog, Pressable } from '#packages/kavuni-ui/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';

interface TutorialWelcomeModalProps {
  visible: boolean;
  title: string;
  message: string;
  buttonText: string;
  onClick: () => void;
}

/** A message that only its button closes. */
export function TutorialWelcomeModal({
  visible,
  title,
  message,
  buttonText,
  onClick,
}: TutorialWelcomeModalProps) {
  const content = (
    <View style={styles.dimmed} accessibilityViewIsModal>
      <View style={styles.box}>
        <AppText allowFontScaling={false} accessibilityRole="header" style={styles.title}>
          {title}
        </AppText>
        <AppText allowFontScaling={false} style={styles.message}>
          {message}
        </AppText>
        <Pressable
          testID="welcomeButton"
          accessibilityRole="button"
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          onPress={onClick}
        >
          <AppText style={styles.buttonText}>{buttonText}</AppText>
        </Pressable>
      </View>
    </View>
  );
  if (IS_ANDROID)
    return visible ? <View style={[StyleSheet.absoluteFill, styles.above]}>{content}</View> : null;
  return (
    <Dialog transparent visible={visible} onRequestClose={() => {}}>
      {content}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  above: { zIndex: 50 },
  dimmed: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#000000B0',
  },
  box: { width: 320, alignItems: 'center', borderRadius: 24, backgroundColor: 'white' },
  title: { marginTop: 32, color: '#474747', fontSize: 28, textAlign: 'center' },
  message: {
    marginTop: 16,
    marginHorizontal: 32,
    color: '#474747',
    fontSize: 18,
    textAlign: 'center',
  },
  button: {
    marginVertical: 24,
    paddingHorizontal: 48,
    paddingVertical: 12,
    borderRadius: 40,
    backgroundColor: '#4CD66D',
  },
  pressed: { opacity: 0.7 },
  buttonText: { color: 'white', fontSize: 28 },
});
