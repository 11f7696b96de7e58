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
import { onEachLaunch } from '../../launch.ts';
import { getLaunchLink, stopCollectingLinks } from '../launchLink.ts';
import { type ContainerHandle, createHandle } from './container.ts';
import { NavigatorView } from './NavigatorView.tsx';
import { ContainerContext } from './RoutePage.tsx';
import type { Navigator } from './table.ts';

interface AppContainerProps {
  navigator: Navigator;
  /** Called with the handle when the navigator is ready, and with `null` when it unmounts. */
  onNavigator?: (handle: ContainerHandle | null) => void;
  /** Matches the beginning of the links that this container opens. */
  uriPrefix?: RegExp;
  followsLinks?: boolean;
  onMove?: (path: string) => void;
}

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'white' } };
const noLinks = { options: undefined };

/** Navigators that have handled the launch link, and ignore it when they mount again. */
let launchedNavigators: WeakSet<Navigator>;
onEachLaunch(() => {
  launchedNavigators = new WeakSet();
});

/** Renders a root navigator, which is independent of any container around it. */
export function AppContainer(props: AppContainerProps) {
  const { navigator, onNavigator, uriPrefix, followsLinks = Boolean(uriPrefix), onMove } = props;
  const [container] = useState(() => createNavigationContainerRef<ParamListBase>());
  const [handle] = useState(() => createHandle(navigator, container));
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
    stopCollectingLinks();
    if (!uriPrefix || !followsLinks) return;
    const openLink = (link: string | null) => {
      if (store.getState().config.isLeaving) return;
      if (link && uriPrefix.test(link)) handle.openPath(link.replace(uriPrefix, ''));
    };
    let isFollowing = true;
    // If the response arrives after the next launch, it must not mark the navigator for that launch.
    const navigatorsOfLaunch = launchedNavigators;
    const openLaunchLink = (link: string | null) => {
      // If this container has closed or stopped following links, the next one opens the launch link.
      if (!isFollowing || navigatorsOfLaunch.has(navigator)) return;
      navigatorsOfLaunch.add(navigator);
      openLink(link);
    };
    if (!navigatorsOfLaunch.has(navigator)) getLaunchLink().then(openLaunchLink);
    const subscription = Linking.addEventListener('url', ({ url }) => openLink(url));
    return () => {
      isFollowing = false;
      subscription.remove();
    };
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
            <NavigatorView navigator={navigator} />
          </BaseNavigationContainer>
        </ContainerContext.Provider>
      </LinkingContext.Provider>
    </NavigationIndependentTree>
  );
}
