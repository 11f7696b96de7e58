import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useEffect } from 'react';
import { Pressable, Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { runLaunchCallbacks } from '#app/launch.ts';
import {
  goBack,
  navigate,
  navigate2,
  popToTop,
  replace,
  reset,
  setTopLevelNavigator,
} from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { pressBack } from '../../../../shell/page/backHandler.ts';
import { receiveLink } from '../../../../shell/page/linking.ts';
import {
  AppContainer,
  type ContainerHandle,
  createBottomTabNavigator,
  createStackNavigator,
  createSwitchNavigator,
  type LayoutProps,
  type Navigation,
  type Navigator,
  type ScreenProps,
  useDidFocus,
} from './index.ts';

const events: string[] = [];
let container: ContainerHandle | null;
let lastNavigation: Navigation | undefined;

function Page({ name, ...props }: ScreenProps & { name: string }) {
  lastNavigation = props.navigation;
  useDidFocus(props, () => events.push(name));
  useEffect(() => () => void events.push(`${name} closed`), [name]);
  return (
    <Pressable onPress={props.navigation.goBack}>
      <Text>{`${name} ${JSON.stringify(props.params)}`}</Text>
    </Pressable>
  );
}

const createPage = (name: string) => (props: ScreenProps) => <Page name={name} {...props} />;

const Layout = ({ active, children }: LayoutProps) => (
  <>
    <Text>{`beside ${active}`}</Text>
    {children}
  </>
);

const catalog = createStackNavigator({
  Home: { path: '', screen: createPage('catalog') },
  Game: { path: 'game/:id', screen: createPage('game') },
  Materials: { path: 'game/:id/materials', screen: createPage('materials') },
});
const blog = createStackNavigator({
  Home: { path: '', screen: createPage('blog') },
  Page: { path: 'page/:slug', screen: createPage('post'), linkAddsPage: true },
});
const settings = createSwitchNavigator(
  { Account: createPage('account'), About: { path: 'about', screen: createPage('about') } },
  { layout: Layout },
);
const modals = createSwitchNavigator({
  Goal: { path: 'goal', screen: createPage('goal') },
  Search: { path: 'search', screen: createPage('search') },
});
const users = createStackNavigator({ Users: createPage('users'), AddUser: createPage('addUser') });
const family = createStackNavigator(
  {
    Main: {
      path: '',
      screen: createBottomTabNavigator({
        Summary: { path: 'digest', screen: createPage('summary') },
        Catalog: { path: 'catalog', screen: catalog },
        Wiki: { path: 'wiki', screen: blog },
        Settings: { path: 'settings', screen: settings },
      }),
    },
    Modals: { path: '', screen: modals },
    SwitchUser: users,
    Gate: createPage('gate'),
  },
  { mode: 'modal' },
);

const register = (handle: ContainerHandle | null) => {
  container = handle;
  setTopLevelNavigator(handle);
};

const renderContainer = (navigator: Navigator = family, props = {}) =>
  render(<AppContainer navigator={navigator} onNavigator={register} {...props} />);

const linkProps = { uriPrefix: /^kavuni:\/\/(app\/)?/ };

const getPath = () => container?.getPath();
const pageTexts = (name: string) =>
  screen.queryAllByText(new RegExp(`^${name} `)).map((element) => element.textContent);

beforeEach(() => {
  events.length = 0;
});

// Must run first: after the first container is ready, links are no longer collected.
test('opens a link received at the start when the first container that follows links mounts', async () => {
  receiveLink('kavuni://app/goal');
  renderContainer().unmount();
  receiveLink('kavuni://signed-in');
  renderContainer(family, linkProps);
  await waitFor(() => expect(getPath()).toBe('goal'));
});

test('opens the launch link in the next container when the first closes before the link is known', async () => {
  runLaunchCallbacks();
  receiveLink('kavuni://app/goal');
  renderContainer(family, linkProps).unmount();
  renderContainer(family, linkProps);
  await waitFor(() => expect(getPath()).toBe('goal'));
});

test('opens the launch link only in the first of two containers that are mounted at once', async () => {
  runLaunchCallbacks();
  receiveLink('kavuni://app/goal');
  renderContainer(family, linkProps);
  const firstContainer = container;
  renderContainer(family, linkProps);
  await waitFor(() => expect(firstContainer?.getPath()).toBe('goal'));
  expect(getPath()).toBe('digest');
});

test('opens the link of a new launch after the link of the previous launch arrived late', async () => {
  runLaunchCallbacks();
  receiveLink('kavuni://app/goal');
  const previousRoot = renderContainer(family, linkProps);
  runLaunchCallbacks();
  await waitFor(() => expect(getPath()).toBe('goal'));
  previousRoot.unmount();
  receiveLink('kavuni://app/search');
  renderContainer(family, linkProps);
  await waitFor(() => expect(getPath()).toBe('search'));
});

test('opens a route of a nested stack with the first page of that stack below it', () => {
  renderContainer();
  act(() => navigate('Game', { id: 'g 1' }));
  expect(getPath()).toBe('catalog/game/g%201');
  expect(pageTexts('game')).toEqual(['game {"id":"g 1"}']);
  act(goBack);
  expect(getPath()).toBe('catalog');
  act(goBack);
  expect(getPath()).toBe('digest');
  act(goBack);
  expect(getPath()).toBe('digest');
});

test('returns to an open route, merges its parameters and closes the pages above it', async () => {
  renderContainer();
  act(() => navigate('Game', { id: '1', from: 'list' }));
  act(() => navigate('Materials', { id: '1' }));
  act(() => navigate('Summary'));
  events.length = 0;
  act(() => navigate('Game', { id: '2' }));
  expect(pageTexts('game')).toEqual(['game {"id":"2","from":"list"}']);
  expect(events).toContain('game');
  await waitFor(() => expect(events).toContain('materials closed'));
});

test('opens the nearest of two routes with the same name', () => {
  renderContainer();
  act(() => navigate('Page', { slug: 'a' }));
  act(() => navigate('Home'));
  expect(getPath()).toBe('wiki');
  act(() => navigate2('Catalog', 'Home'));
  expect(getPath()).toBe('catalog');
});

test('discards the parameters of a modal page that is left, and closes the modal when going back', async () => {
  renderContainer();
  act(() => navigate('Catalog'));
  act(() => navigate('Search', { type: 'game' }));
  act(() => navigate('Goal'));
  expect(pageTexts('search')).toEqual([]);
  act(() => navigate('Search'));
  expect(pageTexts('search')).toEqual(['search {}']);
  fireEvent.click(screen.getByText(/^search/));
  expect(getPath()).toBe('catalog');

  act(() => navigate('AddUser'));
  act(() => void pressBack());
  expect(pageTexts('users')).toHaveLength(1);
  act(() => void pressBack());
  await waitFor(() => expect(events).toContain('users closed'));
  expect(getPath()).toBe('catalog');
});

const lateNavigations: ScreenProps['navigation'][] = [];
function LatePage({ navigation }: ScreenProps) {
  lateNavigations.push(navigation);
  return <Text>late</Text>;
}

test('closes the page that calls `goBack`, not a newer one on top of it', () => {
  renderContainer(
    createStackNavigator({
      Home: { path: 'home', screen: createPage('home') },
      Late: { path: 'late', screen: LatePage },
      Other: { path: 'other', screen: createPage('other') },
    }),
  );
  act(() => navigate('Late'));
  const closeLatePage = () => act(() => lateNavigations[0]?.goBack());
  act(() => navigate('Other'));
  closeLatePage();
  expect(getPath()).toBe('other');
  closeLatePage();
  act(goBack);
  expect(getPath()).toBe('home');
  act(() => navigate('Other'));
  closeLatePage();
  expect(getPath()).toBe('other');
  expect(screen.queryByText('late')).toBeNull();
});

test('applies several navigation calls made in the same tick', async () => {
  renderContainer();
  act(() => {
    navigate('Gate');
    goBack();
    navigate('AddUser');
    navigate('AddUser', { name: 'Ada' });
  });
  expect(pageTexts('addUser')).toEqual(['addUser {"name":"Ada"}']);
  act(popToTop);
  await waitFor(() => expect(pageTexts('addUser')).toEqual([]));
  expect(pageTexts('users')).toHaveLength(1);
  act(() => replace('Gate'));
  expect(pageTexts('gate')).toHaveLength(1);
});

test('closes all other pages at a reset', () => {
  renderContainer();
  act(() => navigate('Goal'));
  act(() => reset('Page', { slug: 'a' }));
  expect(getPath()).toBe('wiki/page/a');
  expect(pageTexts('blog')).toEqual([]);
});

test('renders the layout of a navigator with the name of the active route', () => {
  renderContainer();
  act(() => navigate('Settings'));
  expect(pageTexts('beside')).toEqual(['beside Account']);
  act(() => navigate('About'));
  expect(pageTexts('beside')).toEqual(['beside About']);
  expect(pageTexts('account')).toEqual([]);
});

test.each([
  ['', 'digest'],
  ['catalog/', 'catalog'],
  ['/catalog/game/g%201/materials', 'catalog/game/g%201/materials'],
  ['wiki/page/%zz', 'wiki/page/%25zz'],
  ['goal?x=1', 'goal'],
  ['settings/about', 'settings/about'],
  ['settings/Account', undefined],
  ['catalog/game', undefined],
  ['constructor', undefined],
])('the path "%s" opens %s', (path, expected) => {
  renderContainer();
  act(() => void expect(container?.openPath(path)).toBe(expected !== undefined));
  expect(getPath()).toBe(expected ?? 'digest');
});

test('opens links that begin with the container’s prefix, and each post on a page of its own', () => {
  const onMove = vi.fn();
  renderContainer(family, { uriPrefix: /^kavuni:\/\/(app\/)?/, onMove });
  act(() => receiveLink('other://app/goal'));
  expect(onMove).not.toHaveBeenCalled();
  act(() => receiveLink('kavuni://app/wiki/page/a?from=mail'));
  expect(pageTexts('post')).toEqual(['post {"from":"mail","slug":"a"}']);
  act(() => receiveLink('kavuni://wiki/page/b'));
  expect(onMove).toHaveBeenLastCalledWith('wiki/page/b');
  act(goBack);
  expect(getPath()).toBe('wiki/page/a');

  store.dispatch({ type: 'ConfigLeaving', isLeaving: true });
  act(() => receiveLink('kavuni://app/goal'));
  expect(getPath()).toBe('wiki/page/a');
  store.dispatch({ type: 'ConfigLeaving', isLeaving: false });
});

test('ignores unknown route names, and all navigation calls when no container is mounted', () => {
  const { unmount } = renderContainer();
  act(() => navigate('constructor'));
  expect(getPath()).toBe('digest');
  unmount();
  expect(container).toBeNull();
  for (const move of [goBack, popToTop, () => navigate('Goal'), () => reset('Goal')]) move();
});

test('ignores navigation calls of a page whose container was unmounted', () => {
  const logError = vi.spyOn(console, 'error').mockReturnValue();
  const { unmount } = renderContainer();
  const navigation = lastNavigation as Navigation;
  unmount();
  navigation.goBack();
  navigation.popToTop();
  for (const move of [navigation.navigate, navigation.push, navigation.replace]) move('Goal');
  expect(logError).not.toHaveBeenCalled();
  logError.mockRestore();
});
