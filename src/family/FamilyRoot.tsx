import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigationPush } from '#app/actions.ts';
import { IS_IPAD } from '#app/constants/layout.ts';
import { UrlOrigin } from '#app/navigation/address.ts';
import {
  AppContainer,
  type ContainerHandle,
  type Navigator,
} from '#app/navigation/navigators/index.ts';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { familyTheme } from '#common/theme.ts';
import { ThemeContext } from '#packages/kavuni-ui/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { orientation } from '#sdk/native/orientation.ts';
import { getRootRoutes } from './routes.tsx';

/** Everything before the screen's path. Its form differs between links, and some have no scheme. */
const URL_PREFIX = /^[^?#]*?\/family\//;

function updateUrl(path: string): void {
  if (store.getState().navigation.url.path !== `/family/${path}`)
    store.dispatch(navigationPush(`${UrlOrigin}/family/${path}`, 'tabbar', true));
}

/** Opens the screen that a deep link names. Other changes of the URL don't change the screen. */
function DeepLinks({ container }: { container: ContainerHandle }) {
  const url = useAppSelector((state) => state.navigation.url);
  const lastPath = useRef('');
  useEffect(() => {
    const isNew = url.path !== lastPath.current;
    lastPath.current = url.path;
    if (!isNew || !url.fromDeeplink) return;
    try {
      container.openPath(url.url.replace(URL_PREFIX, ''));
    } catch (error) {
      console.error(error);
      logError('family-root-deeplink', error);
    }
  }, [container, url]);
  return null;
}

/** The parents' area: the tabs, and the pages that open on top of them. */
function FamilyRoot({ boardSettings }: { boardSettings: Navigator }) {
  useAppSelector((state) => state.common.language);
  const [container, setContainer] = useState<ContainerHandle | null>(null);

  useEffect(() => {
    if (IS_IPAD) orientation.unlockAllOrientations();
    else orientation.lockToPortrait();
  }, []);
  useEffect(() => {
    setTopLevelNavigator(container);
    return () => setTopLevelNavigator(null);
  }, [container]);

  return (
    <ThemeContext.Provider value={familyTheme}>
      <View style={styles.full}>
        <AppContainer
          navigator={getRootRoutes(boardSettings)}
          onNavigator={setContainer}
          onMove={updateUrl}
        />
        {container && <DeepLinks container={container} />}
      </View>
    </ThemeContext.Provider>
  );
}

/** Memoised: its own screens change the URL, which renders the component above it again. */
export default memo(FamilyRoot);

const styles = StyleSheet.create({ full: { flex: 1 } });
