import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type EventMapBase,
  NavigationRouteContext,
  type NavigationState,
  type ParamListBase,
  type TabNavigationState,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { type ComponentType, type ReactNode, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { secondPressGuard } from '#packages/kavuni-ui/press/secondPress.ts';
import { RoutePage, type RoutePageProps } from './RoutePage.tsx';
import { isNavigator, type LayoutProps, type Navigator, type TabBarProps } from './table.ts';

const styles = StyleSheet.create({ full: { flex: 1 } });

type SwitchProps = DefaultNavigatorOptions<
  ParamListBase,
  undefined,
  TabNavigationState<ParamListBase>,
  object,
  EventMapBase,
  unknown
>;

function Switch(props: SwitchProps) {
  const { state, descriptors, render } = useNavigationBuilder(TabRouter, {
    ...props,
    backBehavior: 'none',
  });
  const { key } = state.routes[state.index] as { key: string };
  return render(
    <View key={key} style={styles.full}>
      {descriptors[key]?.render()}
    </View>,
  );
}

interface NavigatorComponents {
  // biome-ignore lint/suspicious/noExplicitAny: the three navigators differ in their options only.
  Navigator: ComponentType<any>;
  // biome-ignore lint/suspicious/noExplicitAny: the three navigators differ in their options only.
  Screen: ComponentType<any>;
}

const components: Record<Navigator['kind'], NavigatorComponents> = {
  stack: createStackNavigator(),
  tabs: createBottomTabNavigator(),
  switch: createNavigatorFactory(Switch)(),
};

interface LayoutFrameProps {
  layout: ComponentType<LayoutProps>;
  active: string;
  children: ReactNode;
}

function LayoutFrame({ layout: Layout, active, children }: LayoutFrameProps) {
  const route = useContext(NavigationRouteContext);
  return (
    <Layout active={active} params={route?.params ?? {}}>
      {children}
    </Layout>
  );
}

const createTabBar =
  (Bar: ComponentType<TabBarProps>) =>
  ({ state, navigation }: BottomTabBarProps) => {
    const activeRoute = state.routes[state.index];
    function press(name: string): void {
      const target = state.routes.find((route) => route.name === name);
      if (!target) return;
      const { defaultPrevented } = navigation.emit({
        type: 'tabPress',
        target: target.key,
        canPreventDefault: true,
      });
      if (target !== activeRoute && !defaultPrevented) navigation.navigate(name);
    }
    return <Bar active={activeRoute?.name ?? ''} press={press} />;
  };

interface LayoutArguments {
  state: NavigationState;
  children: ReactNode;
}

type PageProps = Omit<RoutePageProps, 'screen'>;

export function NavigatorView({ navigator }: { navigator: Navigator }) {
  const { kind, routes, initialRouteName, options } = navigator;
  const { Navigator, Screen } = components[kind];
  const { layout, defaults, tabBar } = options;
  const { cardStyle } = (defaults ?? {}) as StackNavigationOptions;
  return (
    <Navigator
      initialRouteName={initialRouteName}
      screenOptions={{
        headerShown: false,
        ...defaults,
        // In a browser, a full-screen page would otherwise grow with its content.
        cardStyle: [styles.full, cardStyle],
      }}
      backBehavior="initialRoute"
      screenListeners={{
        transitionStart: secondPressGuard.transitionStarted,
        transitionEnd: secondPressGuard.transitionEnded,
      }}
      {...(tabBar && { tabBar: createTabBar(tabBar) })}
      layout={
        layout &&
        (({ state, children }: LayoutArguments) => (
          <LayoutFrame layout={layout} active={state.routes[state.index]?.name ?? initialRouteName}>
            {children}
          </LayoutFrame>
        ))
      }
    >
      {Object.entries(routes).map(([name, route]) => {
        const { path, screen, linkAddsPage, ...screenOptions } = route;
        return (
          <Screen key={name} name={name} options={screenOptions}>
            {(pageProps: PageProps) =>
              isNavigator(screen) ? (
                <NavigatorView navigator={screen} />
              ) : (
                <RoutePage screen={screen} {...pageProps} />
              )
            }
          </Screen>
        );
      })}
    </Navigator>
  );
}
