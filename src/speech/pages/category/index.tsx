import { useEffect, useMemo, useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { colors, KavuniText } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { byIndex } from '../../actions.ts';
import { Collection } from '../../components/Collection.tsx';
import { SpeechStatusBar } from '../../components/SpeechStatusBar.tsx';
import { TopBar } from '../../components/TopBar.tsx';
import { useOrientation } from '../../orientation.ts';
import { openExercise } from '../../practice.ts';
import { playSwipe } from '../../swipeSounds.ts';
import { useIsGone, useKept } from '../../useKept.ts';
import { ExerciseCard } from './ExerciseCard.tsx';
import { tintOf } from './tintOf.ts';

const LINE_BREAK = '\\n';

/** Above the cards that lie: the bar and the description. */
const HEAD = 170;
const CARD = 260;

/** Two cards, one above the other, where they fit. A high window gives them more room. */
function useColumns() {
  const window = useWindowDimensions();
  const first = useRef(window);
  // One that was turned counts as high sooner.
  const isBig = window.height > (window === first.current ? 850 : 800);
  const paddingVertical = isBig ? 48 : 8;
  const half = (window.height - HEAD - 2 * paddingVertical) / 2;
  const side = Math.max(Math.min(half, 300), CARD);
  return { paddingVertical, box: { width: side, height: side }, rows: half < CARD ? 1 : 2 };
}

const openCard: Parameters<typeof ExerciseCard>[0]['onClick'] = (exercise, speed, frame) => {
  SpeechSoundController.playOpen();
  openExercise(exercise, undefined, false, frame, speed);
};

/** A category's exercises. */
export function SpeechCategoryScreen({ navigation, params }: ScreenProps<{ categoryId: string }>) {
  const { categoryId } = params;
  const categories = useAppSelector((state) => state.speech.categories);
  const category = useKept(
    categoryId,
    categories.find(({ id }) => id === categoryId),
  );
  const all = useAppSelector((state) => state.speech.exercises);
  const held = useMemo(() => {
    const own = all.filter((exercise) => exercise.categoryId === categoryId);
    return own.length ? byIndex(own) : undefined;
  }, [all, categoryId]);
  const exercises = useKept(categoryId, held) ?? [];
  const isGone = useIsGone(category);
  const isPortrait = useOrientation() === 'portrait';
  const { paddingVertical, box, rows } = useColumns();
  const background = category?.color?.background || colors.blue.secondary1;
  const sound = category?.annotations.audio;

  // Links and reminders may lead to what was retired long ago.
  useEffect(() => {
    if (isGone) navigation.goBack();
  }, [isGone, navigation]);

  const openedAt = useRef(0);
  useEffect(() => {
    openedAt.current = Date.now();
    logEvent('category:open', { id: categoryId });
  }, [categoryId]);
  useEffect(() => {
    SpeechStatusBar.setCustomColor(background);
    return SpeechStatusBar.removeCustomColor;
  }, [background]);
  useEffect(() => {
    if (sound) SpeechSoundController.playSound(sound);
  }, [sound]);

  const description = (
    <View style={{ backgroundColor: background }}>
      {(category?.description || undefined)?.split(LINE_BREAK).map((line, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: lines may be alike
        <KavuniText key={place} variant="body" style={styles.line}>
          {line}
        </KavuniText>
      ))}
    </View>
  );
  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      <TopBar
        mode="back"
        title={category?.title}
        tintColor={tintOf(category)}
        backgroundColor={background}
        leftPressCallback={() =>
          logEvent('category:close', { id: categoryId, duration: Date.now() - openedAt.current })
        }
      />
      {isPortrait ? (
        <ScrollView onScrollEndDrag={playSwipe('y')} contentContainerStyle={styles.list}>
          {description}
          {exercises.map((exercise) => (
            <View key={exercise.id} style={styles.card}>
              <ExerciseCard exercise={exercise} onClick={openCard} />
            </View>
          ))}
        </ScrollView>
      ) : (
        <>
          {description}
          <ScrollView horizontal onScrollEndDrag={playSwipe('x')}>
            <Collection
              data={exercises}
              numColumns={rows}
              style={[styles.columns, { paddingVertical }]}
              columnWrapperStyle={styles.column}
              emptyStyle={box}
              renderItem={({ item }) => (
                <View style={[styles.box, box]}>
                  <ExerciseCard exercise={item} onClick={openCard} />
                </View>
              )}
            />
          </ScrollView>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  line: { paddingHorizontal: 24, textAlign: 'center' },
  list: { paddingBottom: 48 },
  card: { marginTop: 32 },
  columns: { flexDirection: 'row', paddingHorizontal: 24 },
  column: { flexDirection: 'column' },
  box: { justifyContent: 'center' },
});
