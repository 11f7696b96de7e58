import { useEffect, useRef, useState } from 'react';
import { BackHandler } from 'react-native';
import { setCurriculumCreated, setTutorialShown } from '#app/actions.ts';
import { TUTORIAL_SHOWN_KEY } from '#app/constants/storageKeys.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import type { AppThunk } from '#app/store/index.ts';
import { markExerciseOpen } from '#common/withChild.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { setItem } from '#sdk/storage/index.ts';
import { completeExercise } from '../../actions.ts';
import { SpeechStatusBar } from '../../components/SpeechStatusBar.tsx';
import { getSpeechImages } from '../../photos.ts';
import { getNextExercise } from '../../practice.ts';
import { loadProgress } from '../../progress.ts';
import type { PreparedExercise } from '../../slice.ts';
import { resumeSong, silenceSong } from '../../song.ts';
import { useIsMissing, useLastDefined } from '../../useLastDefined.ts';
import { ExerciseRun } from './ExerciseRun.tsx';

/** Leaves time for the service to count the practice, and for the phone to write the photo file. */
const RELOAD_DELAY_MS = 10_000;
/** How long the next page takes to slide over this one. */
const SLIDE_MS = 400;

const finishTutorial =
  (isShown: boolean): AppThunk =>
  (dispatch) => {
    setItem(TUTORIAL_SHOWN_KEY, 'completed');
    dispatch(setTutorialShown(isShown));
    if (isShown) dispatch(setCurriculumCreated(true));
  };

/** With a `stageId`, only practice in that stage counts, not practice in the catalogue. */
export function isExerciseCompleted(
  exercise: PreparedExercise | undefined,
  stageId: string | undefined,
  user: Partial<Pick<SpeechUser, 'stages'>>,
): boolean {
  if (!exercise) return false;
  if (!stageId) return Boolean(exercise.isCompleted);
  return (user.stages?.[stageId]?.items[exercise.id]?.stars ?? 0) >= 1;
}

/** Returns false while another page covers this one, when microphone and camera must be off. */
function useIsInView({ navigation }: Pick<ScreenProps, 'navigation'>): boolean {
  const [isInView, setInView] = useState(true);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const unsubscribers = [
      navigation.addListener('didBlur', () => {
        timer = setTimeout(() => setInView(false), SLIDE_MS);
      }),
      navigation.addListener('didFocus', () => {
        clearTimeout(timer);
        setInView(true);
      }),
    ];
    return () => {
      clearTimeout(timer);
      for (const unsubscribe of unsubscribers) unsubscribe();
    };
  }, [navigation]);
  return isInView;
}

type ExerciseScreenProps = ScreenProps<{
  exerciseId: string;
  /** `undefined` for practice in the catalogue. */
  stageId?: string;
  speed?: string;
}>;

export function ExerciseScreen({ navigation, params }: ExerciseScreenProps) {
  const { exerciseId, stageId, speed } = params;
  const dispatch = useAppDispatch();
  const { exercises, stickerDbPath, user } = useAppSelector((state) => state.speech);
  const isTutorialShown = useAppSelector((state) => state.config.isTutorialShown === 'completed');
  const isInView = useIsInView({ navigation });
  /**
   * Part of the `key`, so that `ExerciseRun` remounts when the same exercise is repeated, as in a category
   * with a single exercise.
   */
  const [repeatCount, setRepeatCount] = useState(0);
  const exercise = useLastDefined(
    exerciseId,
    exercises.find(({ id }) => id === exerciseId),
  );
  // The service may still send a missing exercise. `isGone` is true once that is no longer expected.
  const isMissing = exercises.length > 0 && !exercise;
  const isGone = useIsMissing(exercise);

  useEffect(() => {
    SpeechStatusBar.hide();
    const songToken = {};
    silenceSong(songToken);
    return () => {
      SpeechStatusBar.show();
      resumeSong(songToken);
    };
  }, []);

  // While another page covers this one, a parent may be using the device.
  const isPlaying = isInView && !isMissing;
  useEffect(() => (isPlaying ? markExerciseOpen() : undefined), [isPlaying]);

  useEffect(() => {
    if (isGone) navigation.goBack();
  }, [isGone, navigation]);

  const onLeave = useRef(() => {});
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (navigation.isFocused()) onLeave.current();
      return false;
    });
    return () => subscription.remove();
  }, [navigation]);
  const [setOnLeave] = useState(() => (callback: () => void) => {
    onLeave.current = callback;
  });

  function openNext(currentExercise: PreparedExercise, startedAt?: number): void {
    const next = getNextExercise(currentExercise, stageId);
    if (!next.exercise) return;
    if (startedAt !== undefined)
      logEvent('exercise:next', {
        id: currentExercise.id,
        categoryID: currentExercise.category?.id ?? '',
        duration: Date.now() - startedAt,
        nextId: next.exercise.id,
        nextStageId: next.stageId ?? '',
        kidId: user.userId ?? '',
      });
    if (next.exercise.id === currentExercise.id && next.stageId === stageId)
      setRepeatCount(repeatCount + 1);
    navigation.navigate('ExercisePage', { exerciseId: next.exercise.id, stageId: next.stageId });
  }

  if (!isPlaying) return null;
  return (
    <ExerciseRun
      key={[exercise?.id, stageId, repeatCount].join()}
      exercise={exercise}
      stageId={stageId}
      dbPath={stickerDbPath}
      userId={user.userId ?? ''}
      videoRate={speed === 'slow' ? 0.6 : 1}
      wasCompleted={isExerciseCompleted(exercise, stageId, user)}
      isTutorialShown={isTutorialShown}
      setTutorialShown={(shown) => dispatch(finishTutorial(shown))}
      onCompleted={(completedExercise, completedStageId) => {
        dispatch(completeExercise(completedExercise, completedStageId));
        setTimeout(() => dispatch(loadProgress(true)), RELOAD_DELAY_MS);
      }}
      onPhotoTaken={() => setTimeout(() => dispatch(getSpeechImages()), RELOAD_DELAY_MS)}
      openNext={openNext}
      onLeaveReady={setOnLeave}
    />
  );
}
