import { useEffect, useMemo, useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { colors, KavuniText } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { Collection } from '../../components/Collection.tsx';
import { SpeechStatusBar } from '../../components/SpeechStatusBar.tsx';
import { TopBar } from '../../components/TopBar.tsx';
import { useOrientation } from '../../orientation.ts';
import { openExercise } from '../../practice.ts';
import { sortByIndex } from '../../sortByIndex.ts';
import { playSwipe } from '../../swipeSounds.ts';
import { useIsMissing, useLastDefined } from '../../useLastDefined.ts';
import { ExerciseCard, tintOf } from './ExerciseCard.tsx';

/** Descriptions contain a backslash and an "n" instead of a line break. */
const LINE_BREAK = '\\n';

/** Height reserved for the top bar and the description in landscape. */
const HEADER_HEIGHT = 170;
const MIN_CARD_SIZE = 260;

/** Two rows of cards if they fit, with more padding in a tall window. */
function useLandscapeLayout() {
  const window = useWindowDimensions();
  const initialWindow = useRef(window);
  // After a rotation or resize, a slightly lower window counts as tall.
  const isTall = window.height > (window === initialWindow.current ? 850 : 800);
  const paddingVertical = isTall ? 48 : 8;
  const rowHeight = (window.height - HEADER_HEIGHT - 2 * paddingVertical) / 2;
  const cardSize = Math.max(Math.min(rowHeight, 300), MIN_CARD_SIZE);
  return {
    paddingVertical,
    cardSizeStyle: { width: cardSize, height: cardSize },
    rowCount: rowHeight < MIN_CARD_SIZE ? 1 : 2,
  };
}

const openCard: Parameters<typeof ExerciseCard>[0]['onClick'] = (exercise, speed, frame) => {
  SpeechSoundController.playOpen();
  openExercise(exercise, undefined, false, frame, speed);
};

export function SpeechCategoryScreen({ navigation, params }: ScreenProps<{ categoryId: string }>) {
  const { categoryId } = params;
  const categories = useAppSelector((state) => state.speech.categories);
  const category = useLastDefined(
    categoryId,
    categories.find(({ id }) => id === categoryId),
  );
  const allExercises = useAppSelector((state) => state.speech.exercises);
  const loadedExercises = useMemo(() => {
    const matches = allExercises.filter((exercise) => exercise.categoryId === categoryId);
    return matches.length ? sortByIndex(matches) : undefined;
  }, [allExercises, categoryId]);
  const exercises = useLastDefined(categoryId, loadedExercises) ?? [];
  const isGone = useIsMissing(category);
  const isPortrait = useOrientation() === 'portrait';
  const { paddingVertical, cardSizeStyle, rowCount } = useLandscapeLayout();
  const background = category?.color?.background || colors.blue.secondary1;
  const sound = category?.annotations.audio;

  // Old links and reminders may open a category that has been retired.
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
      {(category?.description || undefined)?.split(LINE_BREAK).map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two lines may have the same text
        <KavuniText key={index} variant="body" style={styles.line}>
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
              numColumns={rowCount}
              style={[styles.columns, { paddingVertical }]}
              columnWrapperStyle={styles.column}
              emptyStyle={cardSizeStyle}
              renderItem={({ item }) => (
                <View style={[styles.box, cardSizeStyle]}>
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
