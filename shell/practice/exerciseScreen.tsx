import { useEffect, useState } from 'react';
import { createRoot } from 'react-dom/client';
import { BackHandler, Linking, StatusBar, View } from 'react-native';
import { Provider } from 'react-redux';
import { store } from '#app/store/index.ts';
import { fromBase64 } from '#messages/base64.ts';
import { StartNativeExercise } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import type { ExerciseEvents } from '#sdk/native/speech.ts';
import { ExerciseRun } from '#speech/pages/exercise/ExerciseRun.tsx';
import { ExitContext } from '#speech/pages/exercise/exit.tsx';
import type { PreparedExercise } from '#speech/slice.ts';
import { growFrom } from '../growFrom.ts';
import { make } from '../make.ts';
import { shell } from '../modules/bridge.ts';
import { emit } from '../modules/events.ts';

const decodeExercise = (message: string) => StartNativeExercise.decode(fromBase64(message));

function notifyApp<Name extends keyof ExerciseEvents>(
  name: Name,
  payload: ExerciseEvents[Name],
): void {
  emit(shell().device.platform === 'ios' ? name : `Speech${name}`, payload);
}

interface ScreenProps {
  first: StartNativeExercise;
  /** Resolves with the exercise that the app sends after one was completed. */
  next: () => Promise<StartNativeExercise>;
  close: () => void;
}

/** Sends the results to the app as events, like the native screen. */
function ExerciseScreen({ first, next, close }: ScreenProps) {
  const [message, setMessage] = useState(first);
  const [round, setRound] = useState(0);
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      close();
      return true;
    });
    return () => subscription.remove();
  }, [close]);
  if (!message.exercise) return null;
  const exercise: PreparedExercise = { ...message.exercise, category: message.category };
  const stageId = message.lpStageId || undefined;
  return (
    <ExitContext value={close}>
      <StatusBar hidden />
      <View style={{ flex: 1 }}>
        <ExerciseRun
          key={round}
          exercise={exercise}
          stageId={stageId}
          dbPath={first.stickerDbPath}
          userId={first.speechUserId}
          videoRate={first.videoRate || 1}
          wasCompleted={false}
          isTutorialShown
          setTutorialShown={() => {}}
          onCompleted={({ id }) =>
            notifyApp('CompleteAndSendNextExercise', {
              exerciseId: id,
              isTutorial: message.isTutorial,
              stageId: message.lpStageId,
            })
          }
          onPhotoTaken={() => notifyApp('PracticePhotoTaken', {})}
          openNext={async () => {
            setMessage(await next());
            setRound(round + 1);
          }}
        />
      </View>
    </ExitContext>
  );
}

let closeScreen = () => {};
let receiveExercise = (_message: StartNativeExercise) => {};

/** Opens an exercise on top of the app, and closes the one that is open. */
export function start(message: string): void {
  closeScreen();
  const firstExercise = decodeExercise(message);
  let receivedExercise: StartNativeExercise | undefined;
  let resolveNext: ((message: StartNativeExercise) => void) | undefined;
  receiveExercise = (message) => {
    if (resolveNext) resolveNext(message);
    else receivedExercise = message;
    resolveNext = undefined;
  };
  const nextExercise = () =>
    new Promise<StartNativeExercise>((resolve) => {
      if (receivedExercise) resolve(receivedExercise);
      else resolveNext = resolve;
      receivedExercise = undefined;
    });

  const container = make('div', { className: 'exercise-screen', role: 'application' });
  const app = document.getElementById('root');
  app?.toggleAttribute('inert', true);
  document.body.append(container);
  if (firstExercise.startFrame) growFrom(container, firstExercise.startFrame);
  const root = createRoot(container);
  let isOpen = true;
  // A link opens a page of the app, which this screen would hide.
  const linkListener = Linking.addEventListener('url', () => closeScreen());
  closeScreen = () => {
    if (!isOpen) return;
    isOpen = false;
    linkListener.remove();
    // Unmount later, since a button of this screen may still be handling its press.
    setTimeout(() => {
      root.unmount();
      container.remove();
    });
    app?.toggleAttribute('inert', false);
    notifyApp('ClosingPractice', {});
  };
  root.render(
    <Provider store={store}>
      <ExerciseScreen first={firstExercise} next={nextExercise} close={closeScreen} />
    </Provider>,
  );
}

export const next = (message: string): void => receiveExercise(decodeExercise(message));
