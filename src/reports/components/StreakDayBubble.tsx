import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import streakBubble from '#assets/animations/streakBubble.json';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { colors, Icon } from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { playedColor, ringProgress } from '#progress/streakStatus.ts';

interface StreakDayBubbleProps {
  day: string;
  /** Seconds. */
  playDuration: number;
  isToday: boolean;
  /** The day's goal in minutes. */
  goalMin: number;
}

const MIN_VISIBLE_PROGRESS = 0.01;

export function StreakDayBubble({ day, playDuration, isToday, goalMin }: StreakDayBubbleProps) {
  const filledShare = ringProgress(playDuration, goalMin * 60);
  const progress =
    playDuration > 0 && goalMin > 0 ? Math.max(filledShare, MIN_VISIBLE_PROGRESS) : 0;
  const goalColor = (defaultColor: string) =>
    playedColor(playDuration / 60, goalMin, colors.orange.primary1, defaultColor);
  const { black } = colors.mono;
  const grey = colors.grayscale.b2mid;
  return (
    <View style={styles.day}>
      <View style={styles.bubble}>
        <LottieAnimation
          source={streakBubble}
          progress={progress}
          loop={false}
          style={StyleSheet.absoluteFill}
        />
        <Icon name="flame" size={24} color={goalColor(grey)} />
      </View>
      <AppText
        variant="body4"
        allowFontScaling={false}
        style={{ fontSize: 14, color: goalColor(isToday ? black : grey) }}
      >
        {day}
      </AppText>
    </View>
  );
}

const SIZE = IS_IPAD ? 48 : 40;

const styles = StyleSheet.create({
  day: { alignItems: 'center', gap: 4 },
  bubble: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
});
