import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';
import loading from '#assets/animations/loading.json';
import success from '#assets/animations/success.json';
import { pictures } from '#assets/pictures/index.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { colors, Dialog, Pressable } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';

export type Status = 'none' | 'progress' | 'success' | 'failure' | 'message';

interface StatusModalProps {
  status: Status;
  title?: string;
  /** May contain the tags of `renderRichText`. */
  subtitle?: string;
  positiveTitle?: string;
  negativeTitle?: string;
  onPressPositive?: () => void;
  onPressNegative?: () => void;
  /** Called when the success animation has finished. */
  onClose: () => void;
  /** Shown with the status "message". */
  image?: ImageSourcePropType;
}

/** Shows the progress and the result of a request over its page, or a message with two buttons. */
export function StatusModal({
  status,
  title,
  subtitle,
  positiveTitle = '',
  negativeTitle = '',
  onPressPositive,
  onPressNegative,
  onClose,
  image,
}: StatusModalProps) {
  const hasButtons = status === 'failure' || status === 'message';
  const picture = status === 'failure' ? pictures.noConnection : image;
  return (
    <Dialog
      transparent
      statusBarTranslucent
      animationType="fade"
      visible={status !== 'none'}
      onRequestClose={hasButtons ? onPressNegative : undefined}
    >
      <View style={styles.layer}>
        {status === 'progress' && (
          <LottieAnimation
            key="progress"
            testID="statusProgress"
            source={loading}
            autoPlay
            style={styles.animation}
          />
        )}
        {status === 'success' && (
          <LottieAnimation
            key="success"
            testID="statusSuccess"
            source={success}
            autoPlay
            loop={false}
            onFinish={onClose}
            style={styles.animation}
          />
        )}
        {hasButtons && (
          <ScrollView
            keyboardShouldPersistTaps="handled"
            style={styles.card}
            contentContainerStyle={styles.content}
          >
            {picture && <Image source={picture} resizeMode="contain" style={styles.picture} />}
            {title ? (
              <AppText variant="display1" accessibilityRole="header" style={styles.text}>
                {title}
              </AppText>
            ) : null}
            <AppText variant="body2" rich style={styles.text}>
              {subtitle}
            </AppText>
            <Pressable
              accessibilityRole="button"
              testID="statusPositive"
              onPress={onPressPositive}
              style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
            >
              <AppText variant="buttonWhite">{positiveTitle}</AppText>
            </Pressable>
            <Pressable
              accessibilityRole="button"
              testID="statusNegative"
              onPress={onPressNegative}
              style={({ pressed }) => [styles.other, pressed && styles.pressed]}
            >
              <AppText variant="buttonNormal">{negativeTitle}</AppText>
            </Pressable>
          </ScrollView>
        )}
      </View>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  layer: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: colors.transparent.black40,
  },
  animation: { width: 256, height: 256 },
  card: {
    width: '100%',
    maxWidth: 360,
    flexGrow: 0,
    borderRadius: 32,
    backgroundColor: 'white',
  },
  content: { alignItems: 'center', gap: 16, padding: 24 },
  picture: { width: 128, height: 96 },
  text: { textAlign: 'center' },
  pill: {
    alignSelf: 'stretch',
    marginTop: 8,
    paddingVertical: 14,
    paddingHorizontal: 24,
    borderRadius: 28,
    backgroundColor: '#00ADFE',
  },
  other: { paddingVertical: 8, paddingHorizontal: 24 },
  pressed: { opacity: 0.6 },
});
