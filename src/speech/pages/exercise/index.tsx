import { useEffect, useRef, useState } from 'react';
import { BackHandler } from 'react-native';
import { setCurriculumCreated, setTutorialShown } from '#app/actions.ts';
import { TUTORIAL_SHOWN_KEY } from '#app/constants/storageKeys.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import type { AppThunk } from '#app/store/index.ts';
import { markWithChild } from '#common/withChild.ts';
import type { SpeechUser } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { setItem } from '#sdk/storage/index.ts';
import { completeExercise, getSpeechImages } from '../../actions.ts';
import { SpeechStatusBar } from '../../components/SpeechStatusBar.tsx';
import { getNextExercise } from '../../practice.ts';
import { loadProgress } from '../../progress.ts';
import type { PreparedExercise } from '../../slice.ts';
import { resumeSong, silenceSong } from '../../song.ts';
import { useIsGone, useKept } from '../../useKept.ts';
import { ExerciseRun } from './ExerciseRun.tsx';

/** By then the service has counted the practice, and the photo is on disk. */
const RELOAD_DELAY = 10_000;
/** Until a page that covers this one has slid over it. */
const COVERED_MS = 400;

const finishTutorial =
  (shown: boolean): AppThunk =>
  (dispatch) => {
    setItem(TUTORIAL_SHOWN_KEY, 'completed');
    dispatch(setTutorialShown(shown));
    if (shown) dispatch(setCurriculumCreated(true));
  };

/** A stage counts for itself, whatever was practised in the catalogue. */
export function isExerciseCompleted(
  exercise: PreparedExercise | undefined,
  stageId: string | undefined,
  user: Partial<Pick<SpeechUser, 'stages'>>,
): boolean {
  if (!exercise) return false;
  if (!stageId) return Boolean(exercise.isCompleted);
  return (user.stages?.[stageId]?.items[exercise.id]?.stars ?? 0) >= 1;
}

/** False while another page lies over this one: nobody is heard or seen there. */
function useIsInView({ navigation }: Pick<ScreenProps, 'navigation'>): boolean {
  const [isInView, setInView] = useState(true);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const ends = [
      navigation.addListener('didBlur', () => {
        timer = setTimeout(() => setInView(false), COVERED_MS);
      }),
      navigation.addListener('didFocus', () => {
        clearTimeout(timer);
        setInView(true);
      }),
    ];
    return () => {
      clearTimeout(timer);
      for (const end of ends) end();
    };
  }, [navigation]);
  return isInView;
}

type ExerciseScreenProps = ScreenProps<{
  exerciseId: string;
  /** Of the learning path; absent when the catalogue is practised. */
  stageId?: string;
  speed?: string;
}>;

export function ExerciseScreen({ navigation, params }: ExerciseScreenProps) {
  const { exerciseId, stageId, speed } = params;
  const dispatch = useAppDispatch();
  const { exercises, stickerDbPath, user } = useAppSelector((state) => state.speech);
  const isTutorialShown = useAppSelector((state) => state.config.isTutorialShown === 'completed');
  const isInView = useIsInView({ navigation });
  /** Counts how often the child has gone on, as a category's only exercise follows itself. */
  const [round, setRound] = useState(0);
  const exercise = useKept(
    exerciseId,
    exercises.find(({ id }) => id === exerciseId),
  );
  const isMissing = exercises.length > 0 && !exercise;
  const isGone = useIsGone(exercise);

  useEffect(() => {
    SpeechStatusBar.hide();
    const own = {};
    silenceSong(own);
    return () => {
      SpeechStatusBar.show();
      resumeSong(own);
    };
  }, []);

  // What covers this page may be a grown-up's.
  const isPlaying = isInView && !isMissing;
  useEffect(() => (isPlaying ? markWithChild() : undefined), [isPlaying]);

  useEffect(() => {
    if (isGone) navigation.goBack();
  }, [isGone, navigation]);

  const leave = useRef(() => {});
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (navigation.isFocused()) leave.current();
      return false;
    });
    return () => subscription.remove();
  }, [navigation]);
  const [keepLeave] = useState(() => (next: () => void) => {
    leave.current = next;
  });

  function openNext(from: PreparedExercise, startedAt?: number): void {
    const next = getNextExercise(from, stageId);
    if (!next.exercise) return;
    if (startedAt !== undefined)
      logEvent('exercise:next', {
        id: from.id,
        categoryID: from.category?.id ?? '',
        duration: Date.now() - startedAt,
        nextId: next.exercise.id,
        nextStageId: next.stageId ?? '',
        kidId: user.userId ?? '',
      });
    if (next.exercise.id === from.id && next.stageId === stageId) setRound(round + 1);
    navigation.navigate('ExercisePage', { exerciseId: next.exercise.id, stageId: next.stageId });
  }

  if (!isPlaying) return null;
  return (
    <ExerciseRun
      key={[exercise?.id, stageId, round].join()}
      exercise={exercise}
      stageId={stageId}
      dbPath={stickerDbPath}
      userId={user.userId ?? ''}
      videoRate={speed === 'slow' ? 0.6 : 1}
      isDone={isExerciseCompleted(exercise, stageId, user)}
      isTutorialShown={isTutorialShown}
      setTutorialShown={(shown) => dispatch(finishTutorial(shown))}
      onCompleted={(completed, stage) => {
        dispatch(completeExercise(completed, stage));
        setTimeout(() => dispatch(loadProgress(true)), RELOAD_DELAY);
      }}
      onPhotoTaken={() => setTimeout(() => dispatch(getSpeechImages()), RELOAD_DELAY)}
      openNext={openNext}
      onLeaveReady={keepLeave}
    />
  );
}
