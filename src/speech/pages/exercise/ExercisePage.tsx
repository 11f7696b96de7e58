import { StyleSheet, View } from 'react-native';
import { IS_SMALL } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import type { PreparedExercise } from '../../slice.ts';
import { colorsOf } from './colorsOf.ts';
import { DEV_PANEL_ACTIVE, DevPanel } from './DevPanel.tsx';
import { ExerciseProgress } from './ExerciseProgress.tsx';
import { ExerciseVideo } from './ExerciseVideo.tsx';
import type { Detection } from './HeadlessSoundDetect.tsx';
import { TipBox } from './TipBox.tsx';

interface ExercisePageProps {
  detection: Detection;
  exercise: PreparedExercise;
}

/** On small screens, a larger text would need two lines and cover the lips in the video. */
const TIP_VARIANT = IS_SMALL ? 'display1' : 'display4';

/** First page of the tutorial. */
export function ExercisePage({ detection, exercise }: ExercisePageProps) {
  const { primary, secondary } = colorsOf(exercise);
  return (
    <View style={styles.page}>
      <View style={styles.screen}>
        <ExerciseVideo
          exercise={exercise}
          paused={detection.videoPaused}
          style={StyleSheet.absoluteFill}
          videoStyle={StyleSheet.absoluteFill}
        />
        {detection.videoPaused && detection.videoText && (
          <View style={styles.dim}>
            <TipBox backgroundColor="white" triangle={{ direction: 'down' }}>
              <AppText variant={TIP_VARIANT} allowFontScaling={false} style={styles.tip}>
                {detection.videoText}
              </AppText>
            </TipBox>
          </View>
        )}
      </View>
      <ExerciseProgress
        colorAnimation={detection.color}
        percentageAnimation={detection.percentage}
        primaryColor={primary}
        secondaryColor={secondary}
      />
      {DEV_PANEL_ACTIVE && <DevPanel mockAudioRecord={detection.mockAudioRecord} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  screen: { flex: 1, overflow: 'hidden' },
  dim: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'flex-end',
    padding: 16,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  tip: { textAlign: 'center' },
});
