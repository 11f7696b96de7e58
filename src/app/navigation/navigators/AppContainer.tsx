import {
  BaseNavigationContainer,
  createNavigationContainerRef,
  DefaultTheme,
  LinkingContext,
  NavigationIndependentTree,
  type ParamListBase,
} from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { BackHandler, Linking } from 'react-native';
import { store } from '#app/store/index.ts';
import { secondPressGuard } from '#packages/kavuni-ui/press/secondPress.ts';
import { atLaunch } from '../../launch.ts';
import { endLaunch, launchLink } from '../launchLink.ts';
import { type ContainerHandle, handleOf } from './container.ts';
import { Drawn } from './Drawn.tsx';
import { ContainerContext } from './RoutePage.tsx';
import type { Navigator } from './table.ts';

export interface AppContainerProps {
  navigator: Navigator;
  /** Called when the screens can be moved, and with nothing when they go away. */
  onNavigator?: (handle: ContainerHandle | null) => void;
  /** The beginning of the links that lead into this container. */
  uriPrefix?: RegExp;
  followsLinks?: boolean;
  onMove?: (path: string) => void;
}

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'white' } };
const noLinks = { options: undefined };

/** Those that have followed the link that launched the app. */
let launched: WeakSet<Navigator>;
atLaunch(() => {
  launched = new WeakSet();
});

/** Draws the outermost navigator, which stands on its own wherever that is. */
export function AppContainer(props: AppContainerProps) {
  const { navigator, onNavigator, uriPrefix, followsLinks = Boolean(uriPrefix), onMove } = props;
  const [container] = useState(() => createNavigationContainerRef<ParamListBase>());
  const [handle] = useState(() => handleOf(navigator, container));
  const [isReady, setReady] = useState(false);

  useEffect(() => {
    if (!isReady) return;
    onNavigator?.(handle);
    return () => onNavigator?.(null);
  }, [isReady, handle, onNavigator]);

  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      if (!container.isReady() || !container.canGoBack()) return false;
      container.goBack();
      return true;
    });
    return () => subscription.remove();
  }, [container]);

  useEffect(() => {
    if (!isReady) return;
    endLaunch();
    if (!uriPrefix || !followsLinks) return;
    const follow = (link: string | null) => {
      if (store.getState().config.isLeaving) return;
      if (link && uriPrefix.test(link)) handle.openPath(link.replace(uriPrefix, ''));
    };
    if (!launched.has(navigator)) launchLink().then(follow);
    launched.add(navigator);
    const subscription = Linking.addEventListener('url', ({ url }) => follow(url));
    return () => subscription.remove();
  }, [isReady, navigator, handle, uriPrefix, followsLinks]);

  return (
    <NavigationIndependentTree>
      <LinkingContext.Provider value={noLinks}>
        <ContainerContext.Provider value={handle}>
          <BaseNavigationContainer
            ref={container}
            theme={theme}
            onReady={() => setReady(true)}
            onStateChange={() => {
              secondPressGuard.pageChanged();
              onMove?.(handle.getPath());
            }}
          >
            <Drawn navigator={navigator} />
          </BaseNavigationContainer>
        </ContainerContext.Provider>
      </LinkingContext.Provider>
    </NavigationIndependentTree>
  );
}
