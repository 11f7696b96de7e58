import { useMemo, useRef } from 'react';
import { FlatList, Image, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { ExerciseTouch } from '../components/ExerciseTouch.tsx';
import { TopBar } from '../components/TopBar.tsx';
import { imageMedia } from '../media.ts';
import { openExercise, type Speed } from '../practice.ts';
import type { PreparedExercise } from '../slice.ts';
import { withFrame } from '../withFrame.ts';

const SIZE = 96;
const VISIBLE = {
  simple: {
    type: 'oval',
    rect: [
      [-4, -4],
      [SIZE + 8, SIZE + 8],
    ],
  },
};

function CompletedExerciseItem({ exercise }: { exercise: PreparedExercise }) {
  const picture = useRef<View>(null);
  const { thumbnail, category } = exercise;
  const open = (speed: Speed) =>
    withFrame(picture.current, (frame) => openExercise(exercise, undefined, false, frame, speed));
  return (
    <ExerciseTouch exercise={exercise} open={open} visiblePath={VISIBLE} style={styles.cell}>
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
        numColumns={3}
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
  // A third also in a short last row
  cell: { flex: 1, maxWidth: '33.33%', alignItems: 'center' },
  disc: {
    width: SIZE,
    height: SIZE,
    marginVertical: 24,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: '70%', aspectRatio: 1, borderRadius: SIZE, overflow: 'hidden' },
  image: { width: '100%', height: '100%' },
});
