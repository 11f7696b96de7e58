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
const SIZE = 96;
const MARGIN = 24;
const RIM = 4;

/** The disc in the middle of its cell. */
const visiblePathOf = (cellWidth: number) => ({
  simple: {
    type: 'oval',
    rect: [
      [(cellWidth - SIZE) / 2 - RIM, MARGIN - RIM],
      [SIZE + 2 * RIM, SIZE + 2 * RIM],
    ],
  },
});

function CompletedExerciseItem({ exercise }: { exercise: PreparedExercise }) {
  const picture = useRef<View>(null);
  const width = useWindowDimensions().width / COLUMNS;
  const { thumbnail, category } = exercise;
  const open = (speed: Speed) =>
    withFrame(picture.current, (frame) => openExercise(exercise, undefined, false, frame, speed));
  return (
    <ExerciseTouch
      exercise={exercise}
      open={open}
      visiblePath={visiblePathOf(width)}
      style={{ width }}
    >
      <View style={[styles.disc, { backgroundColor: category?.color?.primary || colors.azure }]}>
        {thumbnail && (
          <View ref={picture} style={styles.picture}>
            <Image source={imageMedia(thumbnail)} resizeMode="contain" style={styles.image} />
          </View>
        )}
      </View>
    </ExerciseTouch>
  );
}

/** What the active child has completed, to do it again. */
export function CompletedExercisesScreen({
  params,
}: ScreenProps<{ exercises?: PreparedExercise[] }>) {
  const all = useAppSelector((state) => state.speech.exercises);
  const completed = useMemo(() => all.filter(({ isCompleted }) => isCompleted), [all]);
  const exercises = params.exercises ?? completed;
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
    width: SIZE,
    height: SIZE,
    marginVertical: MARGIN,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: '70%', aspectRatio: 1, borderRadius: SIZE, overflow: 'hidden' },
  image: { width: '100%', height: '100%' },
});
