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
import { noteTouch } from '#games/gameEvents.ts';
import { handleMultiTouch } from '#packages/kavuni-ui/press/eachFinger.ts';
import { secondPressGuard } from '#packages/kavuni-ui/press/secondPress.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { ToastLayer } from '#packages/kavuni-ui/ToastLayer.tsx';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { BetweenBars } from './BetweenBars.tsx';
import { GateOverlay } from './GateOverlay.tsx';
import { pageOf } from './pages.tsx';

const styles = StyleSheet.create({ full: { flex: 1 } });

/** A page by URL is another one with each change of it. */
function PageChanges() {
  usePageChange(useAppSelector((state) => state.navigation.url));
  return null;
}

function FamilyApp() {
  const path = useAppSelector((state) => state.navigation.url.path);
  const isGated = useAppSelector((state) => state.navigation.url.query.parental_gate === '1');
  // Texts are looked up while drawing: another language draws everything anew.
  useAppSelector((state) => state.common.language);
  const Page = pageOf(path);
  return (
    <View style={styles.full} onTouchStart={noteTouch}>
      <Coverable isCovered={isGated}>
        {/* A page that is only hidden while the next one loads would come back with its animations dead */}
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
      <PageChanges />
    </View>
  );
}

/** The speech and board apps have no pages by URL: they move by their own navigators. */
const ownApp = (OwnRoot: ComponentType) => () => (
  <Suspense fallback={<Initial />}>
    <OwnRoot />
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
  speech: ownApp(lazy(() => import('#speech/SpeechRoot.tsx'))),
  aac: ownApp(BoardApp),
  default: FamilyApp,
});

/** Whoever went on during a sign-out would be torn out of what they do. */
function LeavableApp() {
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
    const links = Linking.addEventListener('url', secondPressGuard.clearTouch);
    return () => links.remove();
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
              <LeavableApp />
            </BetweenBars>
          ) : (
            <LeavableApp />
          )}
        </View>
        {!IS_ANDROID && <ToastLayer />}
      </Provider>
    </SafeAreaProvider>
  );
}
