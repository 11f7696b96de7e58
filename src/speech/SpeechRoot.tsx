import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { useHasFirstPage } from '#app/navigation/firstPage.ts';
import { SplashEnd } from '#app/splash.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { Initial } from '#common/Initial.tsx';
import { App } from './App.tsx';
import { listenNextExerciseEvent } from './practice.ts';
import { syncOnForeground } from './syncOnForeground.ts';

listenNextExerciseEvent();
syncOnForeground();

export default function SpeechRoot() {
  const hasFirstPage = useHasFirstPage();
  const followsLinks = useAppSelector(
    ({ authorization }) => authorization.authorization[AUTHORIZATION_USER] === true,
  );
  if (!hasFirstPage) return <Initial />;
  return (
    <>
      <App followsLinks={followsLinks} />
      <SplashEnd />
    </>
  );
}
