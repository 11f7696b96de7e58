import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { MicrophoneAnimation } from './MicrophoneAnimation.tsx';
import type { SoundBar } from './soundBar.ts';

interface BarProps {
  percentageAnimation: SoundBar['percentage'];
  colorAnimation: SoundBar['color'];
  primaryColor: string;
  secondaryColor: string;
}

/** Shows how full the sound bar is. The bar's value may exceed 1, so the track hides the overflow. */
export const VoiceBar = ({
  percentageAnimation,
  colorAnimation,
  primaryColor,
  secondaryColor,
}: BarProps) => (
  <View style={styles.track} testID="voiceBar">
    <Animated.View
      style={[
        styles.fill,
        {
          width: percentageAnimation.interpolate({
            inputRange: [0, 1],
            outputRange: ['0%', '100%'],
          }),
          backgroundColor: colorAnimation.interpolate({
            inputRange: [0, 1],
            outputRange: [secondaryColor, primaryColor],
          }),
        },
      ]}
    />
  </View>
);

interface ExerciseProgressProps extends BarProps {
  transparent?: boolean;
  noMic?: boolean;
}

export const ExerciseProgress = ({ transparent, noMic, ...bar }: ExerciseProgressProps) => (
  <View style={[styles.block, !transparent && styles.white]}>
    {!noMic && <MicrophoneAnimation anim={0.5} />}
    <VoiceBar {...bar} />
  </View>
);

const styles = StyleSheet.create({
  block: { paddingTop: 8, paddingBottom: 24 },
  white: { backgroundColor: 'white' },
  track: {
    height: 24,
    borderRadius: 24,
    marginHorizontal: 24,
    marginTop: 8,
    overflow: 'hidden',
    backgroundColor: colors.whiteTwo,
  },
  fill: { height: 24, borderRadius: 24 },
});
