import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CongratsView } from '../../components/CongratsView.tsx';
import type { PreparedExercise } from '../../slice.ts';
import { colorsOf } from './colorsOf.ts';
import { ExerciseCameraPage } from './ExerciseCameraPage.tsx';
import { ExercisePage } from './ExercisePage.tsx';
import { ExitBar } from './exit.tsx';
import { type Detection, HeadlessSoundDetect } from './HeadlessSoundDetect.tsx';

interface TutorialExerciseProps {
  exercise: PreparedExercise;
  /** Path of the sticker database. */
  dbPath: string;
  isTutorialShown: boolean;
  setTutorialShown: (shown: boolean) => void;
  stageId?: string;
  openNext: () => void;
}

/** Runs the first exercise as a tutorial, with spoken instructions. */
export function TutorialExercise({
  exercise,
  dbPath,
  isTutorialShown,
  setTutorialShown,
  stageId,
  openNext,
}: TutorialExerciseProps) {
  const { primary } = colorsOf(exercise);
  const withExitBar = (page: ReactNode, detection: Detection) => (
    <View style={styles.page}>
      {page}
      <View style={styles.top}>
        <ExitBar tintColor={primary} onLeave={detection.closeExercise} />
      </View>
    </View>
  );
  return (
    <HeadlessSoundDetect
      exercise={exercise}
      difficulty="easy"
      isTutorialShown={isTutorialShown}
      setTutorialShown={setTutorialShown}
    >
      {(detection) => {
        if (detection.page === 'congrats')
          return (
            <CongratsView
              exercise={exercise}
              color={primary}
              onAnimationComplete={detection.closeCongratsPage}
            />
          );
        if (detection.page === 'exercise')
          return withExitBar(<ExercisePage detection={detection} exercise={exercise} />, detection);
        return withExitBar(
          <ExerciseCameraPage
            detection={detection}
            exercise={exercise}
            dbPath={dbPath}
            stageId={stageId}
            isTutorialShown={isTutorialShown}
            openNext={openNext}
          />,
          detection,
        );
      }}
    </HeadlessSoundDetect>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  top: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 5, pointerEvents: 'box-none' },
});
