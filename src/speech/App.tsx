import { StyleSheet, View } from 'react-native';
import { getFirstPage } from '#app/navigation/firstPage.ts';
import { AppContainer, type ContainerHandle } from '#app/navigation/navigators/index.ts';
import { navigate, reset, setTopLevelNavigator } from '#app/navigation/service.ts';
import { runIfSplashCompleted } from '#app/splash.ts';
import { ContextModal } from '#common/contextMenu/ContextModal.tsx';
import { SteadySound } from '#packages/kavuni-ui/ModelVideo/index.ts';
import { SpeechStatusBar } from './components/SpeechStatusBar.tsx';
import { URI_PREFIX } from './links.ts';
import { speechRoutes } from './routes.tsx';

function openFirstPage(): void {
  const page = getFirstPage();
  if (!page) return;
  const { name, params, withModal } = page;
  reset(name, params);
  if (!withModal) return;
  requestAnimationFrame(() =>
    runIfSplashCompleted(() => navigate(withModal.name, withModal.params)),
  );
}

function connectNavigator(navigator: ContainerHandle | null): void {
  setTopLevelNavigator(navigator);
  if (navigator) openFirstPage();
}

export function App({ followsLinks }: { followsLinks: boolean }) {
  return (
    <View style={styles.full}>
      <SpeechStatusBar />
      <SteadySound />
      <ContextModal>
        <AppContainer
          navigator={speechRoutes}
          onNavigator={connectNavigator}
          uriPrefix={URI_PREFIX}
          followsLinks={followsLinks}
        />
      </ContextModal>
    </View>
  );
}

const styles = StyleSheet.create({ full: { flex: 1 } });
