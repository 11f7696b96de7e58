import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import {
  colors,
  Dialog,
  Divider,
  KavuniText,
  Pressable,
  TextButton,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { usePressFade } from '#packages/kavuni-ui/usePressFade.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';

export type Rating = 'bad' | 'good' | 'great' | 'later';

const FACES = [
  ['bad', '🙁', 'kavuni.shared.review.review_tsx.poor'],
  ['good', '😐', 'rateUs.good'],
  ['great', '😀', 'rateUs.great'],
] as const;

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    justifyContent: 'center',
    padding: 16,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: { borderRadius: 16, padding: 24, alignItems: 'center' },
  narrow: { width: 396, maxWidth: '100%', alignSelf: 'center' },
  centred: { textAlign: 'center' },
  subtitle: { marginTop: 8, textAlign: 'center' },
  faces: {
    flexDirection: 'row',
    alignSelf: 'stretch',
    justifyContent: 'space-around',
    marginVertical: 24,
  },
  face: { minWidth: 80, borderRadius: 12, padding: 8, alignItems: 'center' },
  pressedBackground: {
    ...StyleSheet.absoluteFill,
    borderRadius: 12,
    backgroundColor: 'rgba(0, 0, 0, 0.08)',
  },
  emoji: { fontSize: 48, lineHeight: 60 },
  later: { marginTop: 20 },
});

interface EmojiButtonProps {
  emoji: string;
  title: string;
  onPress(): void;
}

function EmojiButton({ emoji, title, onPress }: EmojiButtonProps) {
  const { opacity, fadeIn, fadeOut } = usePressFade(1);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      android_ripple={IS_ANDROID ? { color: 'rgba(0, 0, 0, 0.12)' } : undefined}
      onPressIn={fadeIn}
      onPressOut={fadeOut}
      onPress={onPress}
      style={styles.face}
    >
      {IS_IOS && <Animated.View style={[styles.pressedBackground, { opacity }]} />}
      <KavuniText allowFontScaling={false} style={styles.emoji}>
        {emoji}
      </KavuniText>
      <KavuniText variant="body" maxFontSizeMultiplier={1.2} style={styles.centred}>
        {title}
      </KavuniText>
    </Pressable>
  );
}

interface RatingModalProps {
  title?: string;
  subtitle?: string;
  onPress(rating: Rating): void;
}

export function RatingModal({ title, subtitle, onPress }: RatingModalProps) {
  const { secondaryBackground } = useTheme();
  const { width, height } = useWindowDimensions();
  const isNarrow = IS_IPAD || width > height;
  return (
    <Dialog visible transparent animationType="fade" onRequestClose={() => onPress('later')}>
      <View style={styles.backdrop}>
        <View
          accessibilityRole="alert"
          accessibilityViewIsModal
          style={[styles.card, isNarrow && styles.narrow, { backgroundColor: secondaryBackground }]}
        >
          <KavuniText variant="title3" style={styles.centred}>
            {title || t('kavuni.shared.review.review_tsx.rateYourExperience')}
          </KavuniText>
          <KavuniText variant="body" style={styles.subtitle}>
            {subtitle || t('kavuni.shared.review.review_tsx.howDidYouFindOurApp')}
          </KavuniText>
          <View style={styles.faces}>
            {FACES.map(([rating, emoji, caption]) => (
              <EmojiButton
                key={rating}
                emoji={emoji}
                title={t(caption)}
                onPress={() => {
                  logEvent('app:rating:select', { rate: rating });
                  onPress(rating);
                }}
              />
            ))}
          </View>
          <Divider />
          <TextButton
            title={t('kavuni.shared.review.review_tsx.later')}
            textColor={colors.grayscale.c2dark}
            style={styles.later}
            onPress={() => onPress('later')}
          />
        </View>
      </View>
    </Dialog>
  );
}
