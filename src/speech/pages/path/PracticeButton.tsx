import { memo } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { learningPath as pictures } from '#assets/learningPath/index.ts';
import { t } from '#i18n/lookup.ts';
import type { Stage, UserStageProgressItem } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { colors, Pressable } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { imageMedia } from '../../media.ts';
import { openExercise } from '../../practice.ts';
import type { PreparedExercise } from '../../slice.ts';

export type ExerciseState =
  | 'inactive'
  | 'skipped'
  | 'new'
  | 'completed'
  | 'inprogress'
  /** For the card on the landscape home page. */
  | 'landscape';

export interface PracticeButtonProps {
  exercise: PreparedExercise;
  stage: Stage;
  progress?: UserStageProgressItem;
  /** How often the exercise must be completed to win its star. */
  requiredProgress: number;
  state: ExerciseState;
  /** Hides title and phonemes. */
  hideInfo?: boolean;
  /** Called instead of opening the exercise. */
  onPress?: () => void;
}

const STEP_COUNT = 10;
const steps = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const;
const PROGRESS_IMAGES = steps.map((step) => ({
  ring: pictures[`circularProgress${step}`],
  star: pictures[`starProgress${step}`],
}));

interface Constants {
  /** The ring that shows the progress. */
  circular: ImageSourcePropType;
  star?: ImageSourcePropType;
  /** Background of the thumbnail in a locked stage, where the thumbnail is faint. */
  tintColorImage?: string;
  titleColor: string;
}

export function getConstants({
  progress,
  requiredProgress,
  state,
}: Pick<PracticeButtonProps, 'progress' | 'requiredProgress' | 'state'>): Constants {
  const ratio = (progress?.currentProgress ?? 0) / (requiredProgress || 1);
  const isFull = state === 'completed' || state === 'skipped' || (progress?.stars ?? 0) > 0;
  const step = isFull ? STEP_COUNT : Math.min(Math.round(ratio * STEP_COUNT), STEP_COUNT);
  const { ring, star } = PROGRESS_IMAGES[
    state === 'inactive' ? 0 : step
  ] as (typeof PROGRESS_IMAGES)[number];
  if (state === 'inactive')
    return {
      circular: ring,
      tintColorImage: 'rgb(216, 216, 216)',
      titleColor: colors.grayscale.c2dark,
    };
  return {
    circular: ring,
    star: state === 'skipped' ? undefined : star,
    titleColor: colors.mono.black,
  };
}

const ENCOURAGEMENT_PAUSE_MS = 3000;
/** Shared by all buttons, so that a child who taps several of them hears the encouragement once. */
let encouragedAt = 0;

function playEncouragement(): void {
  const now = Date.now();
  if (now - encouragedAt <= ENCOURAGEMENT_PAUSE_MS) return;
  encouragedAt = now;
  SpeechSoundController.playMorePracticeYouToComeHereKeepItUp();
}

/** An exercise on the learning path. Practice fills its ring, and a full ring wins a star. */
export const PracticeButton = memo(function PracticeButton({
  exercise,
  stage,
  progress,
  requiredProgress,
  state,
  hideInfo,
  onPress,
}: PracticeButtonProps) {
  const { circular, star, tintColorImage, titleColor } = getConstants({
    progress,
    requiredProgress,
    state,
  });
  const openPractice = () => {
    if (state === 'inactive') {
      playEncouragement();
      return;
    }
    SpeechSoundController.playOpen();
    openExercise(exercise, stage.id, false, undefined, 'normal');
    logEvent('lp:practice:open', {
      exerciseId: exercise.id,
      stageId: stage.id,
      speed: 'normal',
    });
  };
  return (
    <Pressable
      testID={`practice-${stage.id}-${exercise.id}`}
      // With `onPress`, the card around this button does the same. VoiceOver can't reach nested buttons.
      accessible={!onPress}
      accessibilityRole="button"
      accessibilityLabel={exercise.title}
      aria-disabled={state === 'inactive'}
      onPress={onPress ?? openPractice}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <View style={styles.disc}>
        <Image source={circular} style={styles.ring} />
        <View style={[styles.thumbnail, { backgroundColor: tintColorImage }]}>
          {exercise.thumbnail && (
            <Image
              source={imageMedia(exercise.thumbnail)}
              style={[styles.picture, tintColorImage ? styles.faint : undefined]}
            />
          )}
        </View>
        {star && <Image source={star} style={styles.star} />}
        {state === 'new' && (
          <View style={styles.badge}>
            <AppText variant="subbody4" allowFontScaling={false} style={styles.badgeText}>
              {t('kavuni.speech.pages.home.practice.index_tsx.new')}
            </AppText>
          </View>
        )}
      </View>
      {!hideInfo && (
        <>
          <AppText
            variant="body4"
            allowFontScaling={false}
            numberOfLines={2}
            style={[styles.title, { color: titleColor }]}
          >
            {exercise.title}
          </AppText>
          <View style={styles.phonemes}>
            {exercise.phonemes.map((phoneme, index) => (
              <AppText
                // biome-ignore lint/suspicious/noArrayIndexKey: a word may have a phoneme twice
                key={index}
                variant="footer4"
                allowFontScaling={false}
                style={[styles.phoneme, { color: titleColor }]}
              >
                {phoneme}
              </AppText>
            ))}
          </View>
        </>
      )}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  button: { width: 144, alignItems: 'center' },
  pressed: { opacity: 0.6 },
  disc: { width: 128, height: 128, alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute', width: 128, height: 128 },
  thumbnail: { width: 86, height: 86, borderRadius: 43, overflow: 'hidden' },
  picture: { width: 86, height: 86 },
  faint: { opacity: 0.3 },
  star: { position: 'absolute', right: -12, bottom: -12, width: 48, height: 48 },
  badge: {
    position: 'absolute',
    left: -4,
    top: 4,
    borderRadius: 12,
    paddingHorizontal: 8,
    paddingVertical: 2,
    backgroundColor: 'rgb(255, 0, 116)',
  },
  badgeText: { color: 'white' },
  title: { marginTop: 8, lineHeight: 22, textAlign: 'center' },
  phonemes: { flexDirection: 'row', height: 22, marginTop: 4, overflow: 'hidden' },
  phoneme: {
    marginHorizontal: 2,
    minWidth: 22,
    paddingHorizontal: 6,
    borderRadius: 11,
    lineHeight: 22,
    textAlign: 'center',
    backgroundColor: colors.grayscale.b1mid,
    overflow: 'hidden',
  },
});
