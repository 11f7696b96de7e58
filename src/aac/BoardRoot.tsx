import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { AppContainer } from '#app/navigation/navigators/index.ts';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import loading from '#assets/animations/loading.json';
import { ContextModal } from '#common/contextMenu/ContextModal.tsx';
import {
  colors,
  defaultTheme,
  MultiTouchContext,
  ThemeContext,
} from '#packages/kavuni-ui/index.ts';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { unlockAllOrientations } from '#sdk/native/orientation.ts';
import { APP_HOST } from '#sdk/settings.ts';
import { boardRoutes } from './routes.ts';
import { useBoard } from './start.ts';

export const URI_PREFIX = new RegExp(`^kavuniaac://(?:${APP_HOST.replaceAll('.', '\\.')}/)?`);

const theme = {
  ...defaultTheme,
  primary: colors.blue.dark2,
  secondary: colors.blue.secondary2,
};

function LazyApp() {
  const isReady = useBoard(true);
  useEffect(unlockAllOrientations, []);
  if (!isReady)
    return (
      <View style={[styles.full, styles.loading]}>
        <LottieAnimation source={loading} style={styles.animation} autoPlay loop />
      </View>
    );
  return (
    <View style={[styles.full, styles.ready]}>
      <AppContainer
        navigator={boardRoutes}
        onNavigator={setTopLevelNavigator}
        uriPrefix={URI_PREFIX}
      />
    </View>
  );
}

/** The boards: a page of the family app, and the root of the standalone app. */
export default function BoardRoot() {
  return (
    <ThemeContext.Provider value={theme}>
      <MultiTouchContext value>
        <ContextModal>
          <LazyApp />
        </ContextModal>
      </MultiTouchContext>
    </ThemeContext.Provider>
  );
}

const styles = StyleSheet.create({
  full: { flex: 1 },
  loading: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000' },
  animation: { width: 192, height: 192 },
  ready: { backgroundColor: 'white' },
});
