import { type ComponentType, lazy, Suspense, useEffect, useRef } from 'react';
import { Linking, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { App } from '#app/constants/identity.ts';
import { rootPageOf } from '#app/navigation/rootPages.ts';
import { SplashEnd } from '#app/splash.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { LoadingCover } from '#common/BoardingLoading.tsx';
import { Coverable } from '#common/Coverable.tsx';
import { Initial } from '#common/Initial.tsx';
import { GlobalSupportModal } from '#common/support/GlobalSupportModal.tsx';
import { detectMissedGameEnd } from '#games/gameEvents.ts';
import { handleMultiTouch } from '#packages/kavuni-ui/press/eachFinger.ts';
import { secondPressGuard } from '#packages/kavuni-ui/press/secondPress.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { ToastLayer } from '#packages/kavuni-ui/ToastLayer.tsx';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { BetweenBars } from './BetweenBars.tsx';
import { GateOverlay } from './GateOverlay.tsx';
import { pageOf } from './pages.tsx';

const styles = StyleSheet.create({ full: { flex: 1 } });

/** Reports URL changes to `secondPressGuard`, which ignores presses meant for the previous page. */
function PageChangeReporter() {
  usePageChange(useAppSelector((state) => state.navigation.url));
  return null;
}

function FamilyApp() {
  const path = useAppSelector((state) => state.navigation.url.path);
  const isGated = useAppSelector((state) => state.navigation.url.query.parental_gate === '1');
  // Texts are looked up while rendering, so render again when the language changes.
  useAppSelector((state) => state.common.language);
  const Page = pageOf(path);
  return (
    <View style={styles.full} onTouchStart={detectMissedGameEnd}>
      <Coverable isCovered={isGated}>
        {/* Without the key, React would only hide the old page until the code of the next one is
            loaded. If the user returned to it before that, its animations would have stopped. */}
        <Suspense key={rootPageOf(path)} fallback={<Initial />}>
          {Page ? (
            <>
              <Page />
              <SplashEnd />
            </>
          ) : (
            <Initial />
          )}
        </Suspense>
      </Coverable>
      <GateOverlay />
      <GlobalSupportModal />
      <PageChangeReporter />
    </View>
  );
}

/** The standalone speech and board apps have no pages by URL, only their own navigators. */
const createStandaloneApp = (AppRoot: ComponentType) => () => (
  <Suspense fallback={<Initial />}>
    <AppRoot />
  </Suspense>
);

const BoardRoot = lazy(() => import('#aac/BoardRoot.tsx'));
const BoardApp = () => (
  <>
    <BoardRoot />
    <SplashEnd />
  </>
);

const Root = App.select({
  speech: createStandaloneApp(lazy(() => import('#speech/SpeechRoot.tsx'))),
  aac: createStandaloneApp(BoardApp),
  default: FamilyApp,
});

/** Blocks the app while a sign-out sends unsent data: the end of the sign-out would interrupt the user. */
function BlockableApp() {
  const isLeaving = useAppSelector((state) => state.config.isLeaving);
  return (
    <LoadingCover isLoading={isLeaving}>
      <Root />
    </LoadingCover>
  );
}

export function RootApp() {
  const page = useRef<View>(null);
  useEffect(() => (page.current ? handleMultiTouch(page.current) : undefined), []);
  useEffect(() => {
    const subscription = Linking.addEventListener('url', secondPressGuard.clearTouch);
    return () => subscription.remove();
  }, []);
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Provider store={store}>
        <View
          ref={page}
          style={styles.full}
          onTouchStart={secondPressGuard.touchStarted}
          onTouchEnd={secondPressGuard.touchEnded}
          onTouchCancel={secondPressGuard.clearTouch}
        >
          {IS_ANDROID ? (
            <BetweenBars>
              <BlockableApp />
            </BetweenBars>
          ) : (
            <BlockableApp />
          )}
        </View>
        {!IS_ANDROID && <ToastLayer />}
      </Provider>
    </SafeAreaProvider>
  );
}
