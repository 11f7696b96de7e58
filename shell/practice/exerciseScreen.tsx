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

const read = (message: string) => StartNativeExercise.decode(fromBase64(message));

function tell<Name extends keyof ExerciseEvents>(name: Name, payload: ExerciseEvents[Name]): void {
  emit(shell().device.platform === 'ios' ? name : `Speech${name}`, payload);
}

interface ScreenProps {
  first: StartNativeExercise;
  /** The app sends the next exercise when it has reported the last. */
  next: () => Promise<StartNativeExercise>;
  close: () => void;
}

/** The app's own exercise, which tells the app what happens instead of doing it. */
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
          isDone={false}
          isTutorialShown
          setTutorialShown={() => {}}
          onCompleted={({ id }) =>
            tell('CompleteAndSendNextExercise', {
              exerciseId: id,
              isTutorial: message.isTutorial,
              stageId: message.lpStageId,
            })
          }
          onPhotoTaken={() => tell('PracticePhotoTaken', {})}
          openNext={async () => {
            setMessage(await next());
            setRound(round + 1);
          }}
        />
      </View>
    </ExitContext>
  );
}

let close = () => {};
let take = (_message: StartNativeExercise) => {};

/** Plays an exercise over the app until the child leaves it. */
export function start(text: string): void {
  close();
  const first = read(text);
  let sent: StartNativeExercise | undefined;
  let awaited: ((message: StartNativeExercise) => void) | undefined;
  take = (message) => {
    if (awaited) awaited(message);
    else sent = message;
    awaited = undefined;
  };
  const next = () =>
    new Promise<StartNativeExercise>((resolve) => {
      if (sent) resolve(sent);
      else awaited = resolve;
      sent = undefined;
    });

  const cover = make('div', { className: 'exercise-screen', role: 'application' });
  const app = document.getElementById('root');
  app?.toggleAttribute('inert', true);
  document.body.append(cover);
  if (first.startFrame) growFrom(cover, first.startFrame);
  const root = createRoot(cover);
  let isOpen = true;
  // A link leads to a page of the app, which would lie unseen below.
  const links = Linking.addEventListener('url', () => close());
  close = () => {
    if (!isOpen) return;
    isOpen = false;
    links.remove();
    // Not while one of its own buttons is still at work.
    setTimeout(() => {
      root.unmount();
      cover.remove();
    });
    app?.toggleAttribute('inert', false);
    tell('ClosingPractice', {});
  };
  root.render(
    <Provider store={store}>
      <ExerciseScreen first={first} next={next} close={close} />
    </Provider>,
  );
}

export const next = (text: string): void => take(read(text));
