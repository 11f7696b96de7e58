import { useEffect, useState } from 'react';
import { Animated, Easing, Image, StyleSheet, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { imageMedia } from '../media.ts';
import type { PreparedExercise } from '../slice.ts';

interface CongratsViewProps {
  exercise?: PreparedExercise;
  color: string;
  onAnimationComplete: () => void;
}

const SPIN_MS = 3000;

export function CongratsView({ exercise, color, onAnimationComplete }: CongratsViewProps) {
  const [rotationProgress] = useState(() => new Animated.Value(0));
  const latestOnComplete = useLatest(onAnimationComplete);

  useEffect(() => {
    const rotation = Animated.timing(rotationProgress, {
      toValue: 1,
      duration: SPIN_MS,
      easing: Easing.linear,
      useNativeDriver: true,
    });
    rotation.start(({ finished }) => {
      if (finished) latestOnComplete.current();
    });
    return () => rotation.stop();
  }, [rotationProgress]);

  if (!exercise) return null;
  const rotate = rotationProgress.interpolate({
    inputRange: [0, 1],
    outputRange: ['0deg', '360deg'],
  });
  return (
    <View style={[styles.page, { backgroundColor: color }]} testID="congratsView">
      <View style={styles.prize}>
        <Animated.Image
          source={pictures.circularEffect}
          style={[styles.ring, { transform: [{ rotate }] }]}
        />
        {exercise.thumbnail && (
          <Image
            source={imageMedia(exercise.thumbnail)}
            resizeMode="contain"
            style={styles.thumbnail}
          />
        )}
      </View>
      <AppText variant="display4" allowFontScaling={false} style={styles.text}>
        {t('kavuni.speech.components.congrats_tsx.wellDone')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  prize: { width: 340, height: 340, alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', width: 340, height: 340 },
  thumbnail: { width: 176, height: 176, borderRadius: 88 },
  text: { marginTop: 24, color: 'white', textAlign: 'center' },
});
