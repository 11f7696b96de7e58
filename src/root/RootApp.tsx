import { Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { App } from '#app/constants/identity.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { GlobalSupportModal } from '#family/support/GlobalSupportModal.tsx';
import { Initial } from '#start/Initial.tsx';
import { SplashEnd } from '#start/splash.ts';
import { GateOverlay } from './GateOverlay.tsx';
import { pageOf } from './pages.tsx';

const styles = StyleSheet.create({ full: { flex: 1 } });

function FamilyApp() {
  const path = useAppSelector((state) => state.navigation.url.path);
  // Texts are looked up while drawing: another language draws everything anew.
  useAppSelector((state) => state.common.language);
  const Page = pageOf(path);
  return (
    <View style={styles.full}>
      <Suspense fallback={<Initial />}>
        {Page ? (
          <>
            <Page />
            <SplashEnd />
          </>
        ) : (
          <Initial />
        )}
      </Suspense>
      <GateOverlay />
      <GlobalSupportModal />
    </View>
  );
}

/** The speech and board apps have their own roots, and no pages by URL. */
const Root = App.select({ kavuni: FamilyApp, default: Initial });

export const RootApp = () => (
  <SafeAreaProvider initialMetrics={initialWindowMetrics}>
    <Provider store={store}>
      <Root />
    </Provider>
  </SafeAreaProvider>
);
