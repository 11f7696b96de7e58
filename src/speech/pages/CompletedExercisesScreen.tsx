import { useMemo, useRef } from 'react';
import { FlatList, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { ExerciseTouch } from '../components/ExerciseTouch.tsx';
import { TopBar } from '../components/TopBar.tsx';
import { imageMedia } from '../media.ts';
import { openExercise, type Speed } from '../practice.ts';
import type { PreparedExercise } from '../slice.ts';
import { withFrame } from '../withFrame.ts';

const COLUMNS = 3;
const DISC_SIZE = 96;
const DISC_MARGIN = 24;
const RIM_WIDTH = 4;

/** The part of a cell that stays visible while the iOS context menu is open: the round image and a rim. */
const visiblePathOf = (cellWidth: number) => ({
  simple: {
    type: 'oval',
    rect: [
      [(cellWidth - DISC_SIZE) / 2 - RIM_WIDTH, DISC_MARGIN - RIM_WIDTH],
      [DISC_SIZE + 2 * RIM_WIDTH, DISC_SIZE + 2 * RIM_WIDTH],
    ],
  },
});

function CompletedExerciseItem({ exercise }: { exercise: PreparedExercise }) {
  const thumbnailRef = useRef<View>(null);
  const width = useWindowDimensions().width / COLUMNS;
  const { thumbnail, category } = exercise;
  const openAtSpeed = (speed: Speed) =>
    withFrame(thumbnailRef.current, (frame) =>
      openExercise(exercise, undefined, false, frame, speed),
    );
  return (
    <ExerciseTouch
      exercise={exercise}
      onOpen={openAtSpeed}
      visiblePath={visiblePathOf(width)}
      style={{ width }}
    >
      <View style={[styles.disc, { backgroundColor: category?.color?.primary || colors.azure }]}>
        {thumbnail && (
          <View ref={thumbnailRef} style={styles.picture}>
            <Image source={imageMedia(thumbnail)} resizeMode="contain" style={styles.image} />
          </View>
        )}
      </View>
    </ExerciseTouch>
  );
}

/** Lists the given exercises, or else all that the active child has completed. */
export function CompletedExercisesScreen({
  params,
}: ScreenProps<{ exercises?: PreparedExercise[] }>) {
  const allExercises = useAppSelector((state) => state.speech.exercises);
  const completedExercises = useMemo(
    () => allExercises.filter(({ isCompleted }) => isCompleted),
    [allExercises],
  );
  const exercises = params.exercises ?? completedExercises;
  return (
    <View style={styles.page}>
      <TopBar
        mode="back"
        title={`${exercises.length} Activities`}
        tintColor={colors.lightishPurple}
      />
      <FlatList
        data={exercises}
        numColumns={COLUMNS}
        keyExtractor={(_, index) => String(index)}
        contentContainerStyle={styles.grid}
        renderItem={({ item }) => <CompletedExerciseItem exercise={item} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  grid: { paddingVertical: 24, backgroundColor: 'white' },
  disc: {
    width: DISC_SIZE,
    height: DISC_SIZE,
    marginVertical: DISC_MARGIN,
    borderRadius: DISC_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: '70%', aspectRatio: 1, borderRadius: DISC_SIZE, overflow: 'hidden' },
  image: { width: '100%', height: '100%' },
});
