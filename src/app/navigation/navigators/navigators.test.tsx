import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useEffect } from 'react';
import { Pressable, Text } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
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

const seen: string[] = [];
let container: ContainerHandle | null;
let lastDrawn: Navigation | undefined;

function Page({ name, ...props }: ScreenProps & { name: string }) {
  lastDrawn = props.navigation;
  useDidFocus(props, () => seen.push(name));
  useEffect(() => () => void seen.push(`${name} closed`), [name]);
  return (
    <Pressable onPress={props.navigation.goBack}>
      <Text>{`${name} ${JSON.stringify(props.params)}`}</Text>
    </Pressable>
  );
}

const page = (name: string) => (props: ScreenProps) => <Page name={name} {...props} />;

const Beside = ({ active, children }: LayoutProps) => (
  <>
    <Text>{`beside ${active}`}</Text>
    {children}
  </>
);

const catalog = createStackNavigator({
  Home: { path: '', screen: page('catalog') },
  Game: { path: 'game/:id', screen: page('game') },
  Materials: { path: 'game/:id/materials', screen: page('materials') },
});
const blog = createStackNavigator({
  Home: { path: '', screen: page('blog') },
  Page: { path: 'page/:slug', screen: page('post'), linkAddsPage: true },
});
const settings = createSwitchNavigator(
  { Account: page('account'), About: { path: 'about', screen: page('about') } },
  { layout: Beside },
);
const modals = createSwitchNavigator({
  Goal: { path: 'goal', screen: page('goal') },
  Search: { path: 'search', screen: page('search') },
});
const users = createStackNavigator({ Users: page('users'), AddUser: page('addUser') });
const family = createStackNavigator(
  {
    Main: {
      path: '',
      screen: createBottomTabNavigator({
        Summary: { path: 'digest', screen: page('summary') },
        Catalog: { path: 'catalog', screen: catalog },
        Wiki: { path: 'wiki', screen: blog },
        Settings: { path: 'settings', screen: settings },
      }),
    },
    Modals: { path: '', screen: modals },
    SwitchUser: users,
    Gate: page('gate'),
  },
  { mode: 'modal' },
);

const register = (handle: ContainerHandle | null) => {
  container = handle;
  setTopLevelNavigator(handle);
};

const show = (navigator: Navigator = family, props = {}) =>
  render(<AppContainer navigator={navigator} onNavigator={register} {...props} />);

const at = () => container?.getPath();
const texts = (part: string) =>
  screen.queryAllByText(new RegExp(`^${part} `)).map((element) => element.textContent);

beforeEach(() => {
  seen.length = 0;
});

// Stands first: the launch ends with the first pages of the process.
test('a link that comes before any pages waits for those that follow it, behind the sign-in too', async () => {
  receiveLink('kavuni://app/goal');
  show().unmount();
  receiveLink('kavuni://signed-in');
  show(family, { uriPrefix: /^kavuni:\/\/(app\/)?/ });
  await waitFor(() => expect(at()).toBe('goal'));
});

test('finds a route anywhere, with the first page of its stack below it', () => {
  show();
  act(() => navigate('Game', { id: 'g 1' }));
  expect(at()).toBe('catalog/game/g%201');
  expect(texts('game')).toEqual(['game {"id":"g 1"}']);
  act(goBack);
  expect(at()).toBe('catalog');
  act(goBack);
  expect(at()).toBe('digest');
  act(goBack);
  expect(at()).toBe('digest');
});

test('returns to an open route, merges its parameters and closes what lay over it', async () => {
  show();
  act(() => navigate('Game', { id: '1', from: 'list' }));
  act(() => navigate('Materials', { id: '1' }));
  act(() => navigate('Summary'));
  seen.length = 0;
  act(() => navigate('Game', { id: '2' }));
  expect(texts('game')).toEqual(['game {"id":"2","from":"list"}']);
  expect(seen).toContain('game');
  await waitFor(() => expect(seen).toContain('materials closed'));
});

test('takes the nearer of two routes with one name', () => {
  show();
  act(() => navigate('Page', { slug: 'a' }));
  act(() => navigate('Home'));
  expect(at()).toBe('wiki');
  act(() => navigate2('Catalog', 'Home'));
  expect(at()).toBe('catalog');
});

test('closes a modal by going back from its only page, and its switch keeps nothing', async () => {
  show();
  act(() => navigate('Catalog'));
  act(() => navigate('Search', { type: 'game' }));
  act(() => navigate('Goal'));
  expect(texts('search')).toEqual([]);
  act(() => navigate('Search'));
  expect(texts('search')).toEqual(['search {}']);
  fireEvent.click(screen.getByText(/^search/));
  expect(at()).toBe('catalog');

  act(() => navigate('AddUser'));
  act(() => void pressBack());
  expect(texts('users')).toHaveLength(1);
  act(() => void pressBack());
  await waitFor(() => expect(seen).toContain('users closed'));
  expect(at()).toBe('catalog');
});

const held: ScreenProps['navigation'][] = [];
function Late({ navigation }: ScreenProps) {
  held.push(navigation);
  return <Text>late</Text>;
}

test('a page leaves itself, not the one that has come since', () => {
  show(
    createStackNavigator({
      Home: { path: 'home', screen: page('home') },
      Late: { path: 'late', screen: Late },
      Other: { path: 'other', screen: page('other') },
    }),
  );
  act(() => navigate('Late'));
  const leave = () => act(() => held[0]?.goBack());
  act(() => navigate('Other'));
  leave();
  expect(at()).toBe('other');
  leave();
  act(goBack);
  expect(at()).toBe('home');
  act(() => navigate('Other'));
  leave();
  expect(at()).toBe('other');
  expect(screen.queryByText('late')).toBeNull();
});

test('moves twice in one breath', async () => {
  show();
  act(() => {
    navigate('Gate');
    goBack();
    navigate('AddUser');
    navigate('AddUser', { name: 'Ada' });
  });
  expect(texts('addUser')).toEqual(['addUser {"name":"Ada"}']);
  act(popToTop);
  await waitFor(() => expect(texts('addUser')).toEqual([]));
  expect(texts('users')).toHaveLength(1);
  act(() => replace('Gate'));
  expect(texts('gate')).toHaveLength(1);
});

test('resets to one page, with nothing to go back to', () => {
  show();
  act(() => navigate('Goal'));
  act(() => reset('Page', { slug: 'a' }));
  expect(at()).toBe('wiki/page/a');
  expect(texts('blog')).toEqual([]);
});

test('draws a layout around a navigator and tells it the active route', () => {
  show();
  act(() => navigate('Settings'));
  expect(texts('beside')).toEqual(['beside Account']);
  act(() => navigate('About'));
  expect(texts('beside')).toEqual(['beside About']);
  expect(texts('account')).toEqual([]);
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
])('the path "%s" leads to %s', (path, expected) => {
  show();
  act(() => void expect(container?.openPath(path)).toBe(expected !== undefined));
  expect(at()).toBe(expected ?? 'digest');
});

test('links: the prefix goes, the query stays, and a further post opens over the first', () => {
  const onMove = vi.fn();
  show(family, { uriPrefix: /^kavuni:\/\/(app\/)?/, onMove });
  act(() => receiveLink('other://app/goal'));
  expect(onMove).not.toHaveBeenCalled();
  act(() => receiveLink('kavuni://app/wiki/page/a?from=mail'));
  expect(texts('post')).toEqual(['post {"from":"mail","slug":"a"}']);
  act(() => receiveLink('kavuni://wiki/page/b'));
  expect(onMove).toHaveBeenLastCalledWith('wiki/page/b');
  act(goBack);
  expect(at()).toBe('wiki/page/a');

  store.dispatch({ type: 'ConfigLeaving', isLeaving: true });
  act(() => receiveLink('kavuni://app/goal'));
  expect(at()).toBe('wiki/page/a');
  store.dispatch({ type: 'ConfigLeaving', isLeaving: false });
});

test('without a navigator, or for a name that no table holds, nothing happens', () => {
  const { unmount } = show();
  act(() => navigate('constructor'));
  expect(at()).toBe('digest');
  unmount();
  expect(container).toBeNull();
  for (const move of [goBack, popToTop, () => navigate('Goal'), () => reset('Goal')]) move();
});

test('a page that is answered after its whole root has closed moves nothing, and fails at nothing', () => {
  const logged = vi.spyOn(console, 'error').mockReturnValue();
  const { unmount } = show();
  const page = lastDrawn as Navigation;
  unmount();
  page.goBack();
  page.popToTop();
  for (const move of [page.navigate, page.push, page.replace]) move('Goal');
  expect(logged).not.toHaveBeenCalled();
  logged.mockRestore();
});
