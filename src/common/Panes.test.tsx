import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import {
  AppContainer,
  createStackNavigator,
  createSwitchNavigator,
  type LayoutProps,
} from '#app/navigation/navigators/index.ts';
import { navigate, setTopLevelNavigator } from '#app/navigation/service.ts';
import { pressBack } from '../../shell/page/backHandler.ts';
import { Panes } from './Panes.tsx';
import { SettingsRow } from './settings/SettingsRow.tsx';

const ENTRIES = ['Account', 'Language'];

const Beside = ({ active, children }: LayoutProps) => (
  <Panes
    active={active}
    list={ENTRIES.map((name) => (
      <SettingsRow
        key={name}
        title={name}
        selected={name === active}
        onPress={() => navigate(name)}
      />
    ))}
  >
    {children}
  </Panes>
);

const page = (title: string) => () => <Text accessibilityRole="header">{title}</Text>;

const routes = createStackNavigator({
  Settings: createSwitchNavigator(
    { Account: page('your account'), Language: page('your language') },
    { layout: Beside },
  ),
  Support: page('your message'),
});

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const shown = () => screen.queryAllByRole('heading').map(({ textContent }) => textContent);

function resize(width: number): void {
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(width);
  act(() => void window.dispatchEvent(new Event('resize')));
}

// The test's window has no width, so it is narrow
test('in a narrow window each entry shows its page, and Back shows the list again', () => {
  render(<AppContainer navigator={routes} onNavigator={setTopLevelNavigator} />);
  expect(shown()).toEqual([]);
  press('Account');
  expect(shown()).toEqual(['your account']);
  expect(screen.queryByRole('button', { name: 'Language' })).toBeNull();

  act(() => navigate('Support'));
  act(() => pressBack());
  expect(shown()).toEqual(['your account']);

  press('Go Back');
  press('Language');
  expect(shown()).toEqual(['your language']);
  act(() => pressBack());
  expect(shown()).toEqual([]);
});

test('a page stays in view when its window becomes narrow', () => {
  render(<AppContainer navigator={routes} onNavigator={setTopLevelNavigator} />);
  resize(1000);
  screen.getByRole('button', { name: 'Language' });
  resize(400);
  expect(shown()).toEqual(['your account']);
  act(() => pressBack());
  expect(shown()).toEqual([]);
});
