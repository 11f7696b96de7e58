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

/** Links differ in all that stands before it: every app has schemes of its own, and some have none. */
const BEFORE_SCREENS = /^[^?#]*?\/family\//;

/** The address follows the screens. */
function tellAddress(path: string): void {
  if (store.getState().navigation.url.path !== `/family/${path}`)
    store.dispatch(navigationPush(`${UrlOrigin}/family/${path}`, 'tabbar', true));
}

/** The screens follow the address only when it came from outside. */
function DeepLinks({ container }: { container: ContainerHandle }) {
  const url = useAppSelector((state) => state.navigation.url);
  const lastPath = useRef('');
  useEffect(() => {
    const isNew = url.path !== lastPath.current;
    lastPath.current = url.path;
    if (!isNew || !url.fromDeeplink) return;
    try {
      container.openPath(url.url.replace(BEFORE_SCREENS, ''));
    } catch (error) {
      console.error(error);
      logError('family-root-deeplink', error);
    }
  }, [container, url]);
  return null;
}

/** The parent's side of the app: the tabs, and the pages that lie over them. */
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
          onMove={tellAddress}
        />
        {container && <DeepLinks container={container} />}
      </View>
    </ThemeContext.Provider>
  );
}

/** Anew only when the language changes, not with every address that its own screens cause. */
export default memo(FamilyRoot);

const styles = StyleSheet.create({ full: { flex: 1 } });
