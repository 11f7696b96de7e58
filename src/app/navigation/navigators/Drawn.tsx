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
import {
  isNavigator,
  type LayoutProps,
  type Navigator,
  type Params,
  type TabBarProps,
} from './table.ts';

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

interface Drawing {
  // biome-ignore lint/suspicious/noExplicitAny: the three navigators differ in their options only.
  Navigator: ComponentType<any>;
  // biome-ignore lint/suspicious/noExplicitAny: the same.
  Screen: ComponentType<any>;
}

const drawings: Record<Navigator['kind'], Drawing> = {
  stack: createStackNavigator() as Drawing,
  tabs: createBottomTabNavigator() as Drawing,
  switch: createNavigatorFactory(Switch)() as unknown as Drawing,
};

interface FrameProps {
  layout: ComponentType<LayoutProps>;
  active: string;
  children: ReactNode;
}

function Frame({ layout: Layout, active, children }: FrameProps) {
  const route = useContext(NavigationRouteContext);
  return (
    <Layout active={active} params={(route?.params ?? {}) as Params}>
      {children}
    </Layout>
  );
}

const ownBar =
  (Bar: ComponentType<TabBarProps>) =>
  ({ state, navigation }: BottomTabBarProps) => {
    const active = state.routes[state.index];
    function press(name: string): void {
      const target = state.routes.find((route) => route.name === name);
      if (!target) return;
      const { defaultPrevented } = navigation.emit({
        type: 'tabPress',
        target: target.key,
        canPreventDefault: true,
      });
      if (target !== active && !defaultPrevented) navigation.navigate(name);
    }
    return <Bar active={active?.name ?? ''} press={press} />;
  };

interface Framed {
  state: NavigationState;
  children: ReactNode;
}

type Given = Omit<RoutePageProps, 'screen'>;

/** A navigator of the table as React Navigation draws it. */
export function Drawn({ navigator }: { navigator: Navigator }) {
  const { kind, routes, first, options } = navigator;
  const { Navigator, Screen } = drawings[kind];
  const { layout, defaults, tabBar } = options;
  const { cardStyle } = (defaults ?? {}) as StackNavigationOptions;
  return (
    <Navigator
      initialRouteName={first}
      screenOptions={{
        headerShown: false,
        ...defaults,
        // Else a browser lets a page that fills the screen grow with its content.
        cardStyle: [styles.full, cardStyle],
      }}
      backBehavior="initialRoute"
      screenListeners={{
        transitionStart: secondPressGuard.transitionStarted,
        transitionEnd: secondPressGuard.transitionEnded,
      }}
      {...(tabBar && { tabBar: ownBar(tabBar) })}
      layout={
        layout &&
        (({ state, children }: Framed) => (
          <Frame layout={layout} active={state.routes[state.index]?.name ?? first}>
            {children}
          </Frame>
        ))
      }
    >
      {Object.entries(routes).map(([name, route]) => {
        const { path, screen, linkAddsPage, ...own } = route;
        return (
          <Screen key={name} name={name} options={own}>
            {(given: Given) =>
              isNavigator(screen) ? (
                <Drawn navigator={screen} />
              ) : (
                <RoutePage screen={screen} {...given} />
              )
            }
          </Screen>
        );
      })}
    </Navigator>
  );
}
