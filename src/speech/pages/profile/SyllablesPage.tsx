import { useMemo, useState } from 'react';
import { Animated, Image, ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { useNavigationBackHidden } from '#app/navigation/backHidden.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { ListHeader } from '#common/ListHeader.tsx';
import { PAGE_TOP } from '#common/PageFrame.tsx';
import { t } from '#i18n/lookup.ts';
import {
  Divider,
  Icon,
  KavuniText,
  Navigation,
  Pressable,
  SegmentedButton,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { imageMedia } from '../../media.ts';
import { openExercise } from '../../practice.ts';
import type { PreparedExercise } from '../../slice.ts';
import { SyllableProgress } from './SyllableProgress.tsx';
import { syllableTabs, useSyllableRows } from './SyllableReports.tsx';
import type { SyllableGroup, SyllableRow } from './syllables.ts';

/** How far the header slides up when the page scrolls down, until only its tabs are visible. */
const HEADER_SHIFT = 48;

function openPractice(exercise: PreparedExercise): void {
  SpeechSoundController.playOpen();
  openExercise(exercise);
  logEvent('syllables-page:practice-open', { exerciseId: exercise.id });
}

function ExerciseButton({ exercise }: { exercise: PreparedExercise }) {
  const { id, title, thumbnail, isCompleted } = exercise;
  return (
    <Pressable
      testID={`syllableExercise-${id}`}
      accessibilityRole="button"
      accessibilityLabel={title}
      accessibilityState={{ checked: Boolean(isCompleted) }}
      onPress={() => openPractice(exercise)}
      style={({ pressed }) => pressed && styles.pressed}
    >
      {thumbnail && (
        <Image
          source={imageMedia(thumbnail)}
          resizeMode="contain"
          style={[styles.thumbnail, !isCompleted && styles.uncompleted]}
        />
      )}
      <KavuniText variant="caption" color="textSecondary" style={styles.title}>
        {title}
      </KavuniText>
    </Pressable>
  );
}

interface SyllablePracticeRowProps {
  row: SyllableRow;
  exercises: ReadonlyMap<string, PreparedExercise>;
}

const SyllablePracticeRow = ({ row, exercises }: SyllablePracticeRowProps) => (
  <View>
    <SyllableProgress {...row} isPageAndIpad={IS_IPAD_OS} />
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.strip}
    >
      {row.exerciseIdList.map((id) => {
        const exercise = exercises.get(id);
        return exercise && <ExerciseButton key={id} exercise={exercise} />;
      })}
    </ScrollView>
    <Divider size="xxbold" />
  </View>
);

/** Shows all sounds of a group with their exercises. */
export function SyllablesPage({ params }: ScreenProps<{ tab?: SyllableGroup }>) {
  const { background } = useTheme();
  const isBackHidden = useNavigationBackHidden();
  const [group, setGroup] = useState<SyllableGroup>(
    () => syllableTabs().find(({ value }) => value === params.tab)?.value ?? 'early',
  );
  const rows = useSyllableRows(group);
  const allExercises = useAppSelector((state) => state.speech.exercises);
  const exercises = useMemo(
    () => new Map(allExercises.map((item) => [item.id, item])),
    [allExercises],
  );
  const [offset] = useState(() => new Animated.Value(0));
  const interpolateOffset = (inputRange: number[], outputRange: number[]) =>
    offset.interpolate({ inputRange, outputRange, extrapolate: 'clamp' });

  return (
    <View style={[styles.page, { backgroundColor: background }]}>
      <Animated.ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
          useNativeDriver: true,
        })}
        contentContainerStyle={styles.content}
      >
        {rows.map((row) => (
          <SyllablePracticeRow key={row.syllable} row={row} exercises={exercises} />
        ))}
        <View style={styles.end} />
      </Animated.ScrollView>
      <ListHeader
        scroll={offset}
        style={[
          styles.head,
          {
            backgroundColor: background,
            transform: [{ translateY: interpolateOffset([0, 64], [0, -HEADER_SHIFT]) }],
          },
        ]}
      >
        <Animated.View style={{ opacity: interpolateOffset([0, 60], [1, 0]) }}>
          <Navigation.Bar
            title={t('kavuni.shared.settingsList_tsx.syllableReports')}
            left={
              <View aria-hidden={isBackHidden} style={isBackHidden && styles.unseen}>
                <Navigation.BackItem
                  Icon={<Icon name="chevron-left" />}
                  apperance="subtle"
                  disabled={isBackHidden}
                />
              </View>
            }
          />
        </Animated.View>
        <View style={styles.tabs}>
          <SegmentedButton
            fullWidth
            values={syllableTabs()}
            selectedValue={group}
            onChange={setGroup}
          />
        </View>
        <Divider size="hairline" />
      </ListHeader>
    </View>
  );
}

const THUMBNAIL_SIZE = IS_IPAD_OS ? 144 : 96;

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  content: { paddingVertical: 128 + PAGE_TOP },
  end: { height: 200 },
  head: { position: 'absolute', top: 0, left: 0, right: 0, paddingTop: PAGE_TOP },
  unseen: { opacity: 0 },
  tabs: {
    width: '100%',
    maxWidth: IS_IPAD_OS ? 620 : undefined,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingBottom: 8,
  },
  strip: { gap: 16, paddingHorizontal: 16, paddingBottom: 16 },
  thumbnail: { width: THUMBNAIL_SIZE, height: THUMBNAIL_SIZE, borderRadius: 16 },
  uncompleted: { opacity: 0.5 },
  pressed: { opacity: 0.6 },
  title: { width: THUMBNAIL_SIZE, marginTop: 4, textAlign: 'center' },
});
