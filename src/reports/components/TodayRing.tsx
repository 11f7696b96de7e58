import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import streakRing from '#assets/animations/streakRing.json';
import { t } from '#i18n/lookup.ts';
import { colors, KavuniText } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { playedColor, ringProgress, wholeMinutes } from '#progress/streakStatus.ts';

interface TodayRingProps {
  /** Seconds played today; `undefined` if unknown. */
  played?: number;
  /** Seconds; 0 if unknown. */
  goal: number;
}

const FULL_RING_MS = 10_000;
const UNKNOWN = '–';

export function TodayRing({ played, goal }: TodayRingProps) {
  const progress = useRef(new Animated.Value(0)).current;
  const lastGoal = useRef(goal);
  useEffect(() => {
    if (played === undefined || goal !== lastGoal.current) progress.setValue(0);
    lastGoal.current = goal;
    if (played === undefined) return;
    const toValue = ringProgress(played, goal);
    const animation = Animated.timing(progress, {
      toValue,
      duration: FULL_RING_MS * toValue,
      easing: Easing.out(Easing.quad),
      useNativeDriver: false,
    });
    animation.start();
    return () => animation.stop();
  }, [played, goal, progress]);

  const minutes = played === undefined ? undefined : wholeMinutes(played / 60);
  const color = playedColor((played ?? 0) / 60, goal / 60, colors.brand.orange, colors.mono.black);
  return (
    <View style={styles.ring}>
      <LottieAnimation
        source={streakRing}
        progress={progress}
        loop={false}
        style={StyleSheet.absoluteFill}
      />
      <KavuniText testID="today-played" variant="title3" style={{ color }}>
        {`${minutes ?? UNKNOWN} / ${goal ? goal / 60 : UNKNOWN}`}
      </KavuniText>
      <KavuniText variant="caption" color="textSecondary">
        {t('mychild.minPlayed', { count: minutes ?? 0 })}
      </KavuniText>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: {
    width: 200,
    height: 200,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
