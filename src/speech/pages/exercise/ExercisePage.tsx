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
  p: Detection;
  exercise: PreparedExercise;
}

/** In two lines it would lie on the lips of a film that is small. */
const TIP_TEXT = IS_SMALL ? 'display1' : 'display4';

/** The tutorial's first page: the video, what to do, and the bar that the voice fills. */
export function ExercisePage({ p, exercise }: ExercisePageProps) {
  const { primary, secondary } = colorsOf(exercise);
  return (
    <View style={styles.page}>
      <View style={styles.screen}>
        <ExerciseVideo
          exercise={exercise}
          paused={p.videoPaused}
          style={StyleSheet.absoluteFill}
          videoStyle={StyleSheet.absoluteFill}
        />
        {p.videoPaused && p.videoText && (
          <View style={styles.dim}>
            <TipBox backgroundColor="white" triangle={{ direction: 'down' }}>
              <AppText variant={TIP_TEXT} allowFontScaling={false} style={styles.tip}>
                {p.videoText}
              </AppText>
            </TipBox>
          </View>
        )}
      </View>
      <ExerciseProgress
        colorAnimation={p.color}
        percentageAnimation={p.percentage}
        primaryColor={primary}
        secondaryColor={secondary}
      />
      {DEV_PANEL_ACTIVE && <DevPanel mockAudioRecord={p.mockAudioRecord} />}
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
