import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { unsafeLongAsNumber } from '#messages/time.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { ExerciseIcon } from '../../components/ExerciseIcon.tsx';
import type { PreparedExercise } from '../../slice.ts';

const completedSecondsOf = ({ completedAt }: PreparedExercise) =>
  unsafeLongAsNumber(completedAt?.seconds);

export function RecentPractices({ countLimit = 5 }: { countLimit?: number }) {
  const exercises = useAppSelector((state) => state.speech.exercises);
  const items = useMemo(
    () =>
      exercises
        .filter(({ isCompleted }) => isCompleted)
        .sort((a, b) => completedSecondsOf(b) - completedSecondsOf(a))
        .slice(0, countLimit),
    [exercises, countLimit],
  );
  if (!items.length) return null;
  return (
    <View style={styles.block}>
      <AppText variant="button3" accessibilityRole="header" style={styles.title}>
        {t('kavuni.speech.pages.catalog.gameBar_tsx.recentlyPlayed')}
      </AppText>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.row}
      >
        {items.map((exercise) => (
          <ExerciseIcon key={exercise.id} exercise={exercise} />
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 24 },
  title: { marginLeft: 16, color: '#bcbcbc' },
  row: { paddingHorizontal: 8, paddingTop: 16, paddingBottom: 8 },
});
