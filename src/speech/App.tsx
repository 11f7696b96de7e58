import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppContainer, type ContainerHandle } from '#app/navigation/navigators/index.ts';
import { navigate, reset, setTopLevelNavigator } from '#app/navigation/service.ts';
import { runIfSplashCompleted } from '#app/splash.ts';
import { ContextModal } from '#common/contextMenu/ContextModal.tsx';
import { SpeechStatusBar } from './components/SpeechStatusBar.tsx';
import type { InitPage } from './firstPage.ts';
import { URI_PREFIX } from './links.ts';
import { speechRoutes } from './routes.tsx';

interface AppProps {
  initpage: InitPage;
  followsLinks: boolean;
}

/** Once for the process: a root that is drawn anew leaves the pages as they are. */
let isFirstPageOpened = false;

function openFirstPage({ name, params, withModal }: InitPage): void {
  if (isFirstPageOpened) return;
  isFirstPageOpened = true;
  reset(name, params);
  if (!withModal) return;
  requestAnimationFrame(() =>
    runIfSplashCompleted(() => navigate(withModal.name, withModal.params)),
  );
}

export function App({ initpage, followsLinks }: AppProps) {
  const register = useCallback(
    (navigator: ContainerHandle | null) => {
      setTopLevelNavigator(navigator);
      if (navigator) openFirstPage(initpage);
    },
    [initpage],
  );
  return (
    <View style={styles.full}>
      <SpeechStatusBar />
      <AppContainer
        navigator={speechRoutes}
        onNavigator={register}
        uriPrefix={URI_PREFIX}
        followsLinks={followsLinks}
      />
      <ContextModal />
    </View>
  );
}

const styles = StyleSheet.create({ full: { flex: 1 } });
