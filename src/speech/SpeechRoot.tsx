import { AUTHORIZATION_USER } from '#app/constants/scopes.ts';
import { SplashEnd } from '#app/splash.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { Initial } from '#common/Initial.tsx';
import { App } from './App.tsx';
import { useFirstPage } from './firstPage.ts';
import { listenNextExerciseEvent } from './practice.ts';
import { watchReturns } from './returns.ts';

listenNextExerciseEvent();
watchReturns();

export default function SpeechRoot() {
  const initpage = useFirstPage();
  const followsLinks = useAppSelector(
    ({ authorization }) => authorization.authorization[AUTHORIZATION_USER] === true,
  );
  if (!initpage) return <Initial />;
  return (
    <>
      <App initpage={initpage} followsLinks={followsLinks} />
      <SplashEnd />
    </>
  );
}
