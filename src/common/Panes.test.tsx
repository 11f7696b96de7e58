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

const SettingsPanes = ({ active, children }: LayoutProps) => (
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

const createPage = (title: string) => () => <Text accessibilityRole="header">{title}</Text>;

const routes = createStackNavigator({
  Settings: createSwitchNavigator(
    { Account: createPage('your account'), Language: createPage('your language') },
    { layout: SettingsPanes },
  ),
  Support: createPage('your message'),
});

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const shownHeadings = () => screen.queryAllByRole('heading').map(({ textContent }) => textContent);

function resize(width: number): void {
  vi.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(width);
  act(() => void window.dispatchEvent(new Event('resize')));
}

// The test environment's window has no width, so it counts as narrow
test('shows either the list or a page in a narrow window, and returns to the list on Back', () => {
  render(<AppContainer navigator={routes} onNavigator={setTopLevelNavigator} />);
  expect(shownHeadings()).toEqual([]);
  press('Account');
  expect(shownHeadings()).toEqual(['your account']);
  expect(screen.queryByRole('button', { name: 'Language' })).toBeNull();

  act(() => navigate('Support'));
  act(() => pressBack());
  expect(shownHeadings()).toEqual(['your account']);

  press('Go Back');
  press('Language');
  expect(shownHeadings()).toEqual(['your language']);
  act(() => pressBack());
  expect(shownHeadings()).toEqual([]);
});

test('keeps showing the page when the window becomes narrow', () => {
  render(<AppContainer navigator={routes} onNavigator={setTopLevelNavigator} />);
  resize(1000);
  screen.getByRole('button', { name: 'Language' });
  resize(400);
  expect(shownHeadings()).toEqual(['your account']);
  act(() => pressBack());
  expect(shownHeadings()).toEqual([]);
});
