import { act, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, it, vi } from 'vitest';
import { pressBack } from '../../../shell/page/backHandler.ts';
import {
  ActionModal,
  Button,
  defaultTheme,
  Row,
  SegmentedButton,
  SelectionGroup,
  TextButton,
  TextField,
  ToggleSwitch,
} from './index.ts';
import { secondPressGuard } from './press/secondPress.ts';
import { RowWithSubtitle } from './Row.tsx';

const colorOf = (text: string) => getComputedStyle(screen.getByText(text)).color;
const asRgb = (color: string) => color.replace(/^rgba(.*), 1\.0\)$/, 'rgb$1)');

afterEach(() => vi.clearAllMocks());
const changed = vi.fn();

it.each([Button, TextButton])('keeps a disabled button from being pressed', (AnyButton) => {
  render(<AnyButton title="Go" disabled onPress={changed} />);
  fireEvent.click(screen.getByRole('button'));
  expect(changed).not.toHaveBeenCalled();
  expect(screen.getByRole('button').getAttribute('aria-disabled')).toBe('true');
});

it('ignores a second press on what has become another button, and no other one', async () => {
  const now = vi.spyOn(performance, 'now').mockReturnValue(10_000);
  const { rerender } = render(<TextButton title="Edit" onPress={changed} />);
  const press = (after: number) => {
    const timestamp = performance.now() + after;
    now.mockReturnValue(timestamp);
    const nativeEvent = { pageX: 5, pageY: 5, timestamp, changedTouches: [] };
    secondPressGuard.touchStarted({ nativeEvent } as never);
    fireEvent.click(screen.getByRole('button'));
    return changed.mock.calls.length;
  };
  expect([press(900), press(300)]).toEqual([1, 2]);
  rerender(<TextButton title="Cancel" onPress={changed} />);
  expect([press(300), press(900), press(300)]).toEqual([2, 3, 4]);
  // On a slow phone the rest of the page takes long, and the button is seen with it.
  rerender(<TextButton title="Edit" onPress={changed} />);
  now.mockReturnValue(performance.now() + 900);
  await Promise.resolve();
  expect([press(300), press(900)]).toEqual([4, 5]);
  now.mockRestore();
});

it('closes a dialog without a choice by the Back key, as its button does', () => {
  const actions = [{ id: 'ok', title: 'OK' }];
  render(<ActionModal visible actions={actions} onSelect={changed} />);
  act(pressBack);
  expect(changed.mock.calls).toEqual([['ok']]);
});

it('tells which answer was chosen in a dialog, of whatever look', () => {
  const actions = [
    { id: 'remove', title: 'Remove' },
    { id: 'cancel', title: 'Cancel', type: 'textButton' as const },
  ];
  render(<ActionModal visible actions={actions} onSelect={changed} />);
  fireEvent.click(screen.getByRole('button', { name: 'Cancel' }));
  fireEvent.click(screen.getByRole('button', { name: 'Remove' }));
  expect(changed.mock.calls).toEqual([['cancel'], ['remove']]);
});

it('tells the segment that was pressed, the active one too', () => {
  const values = [
    { value: 1, title: 'One', testID: 'one' },
    { value: 2, title: 'Two', testID: 'two' },
  ];
  render(<SegmentedButton values={values} selectedValue={1} onChange={changed} />);
  fireEvent.click(screen.getByTestId('one-active'));
  fireEvent.click(screen.getByTestId('two-inactive'));
  expect(changed.mock.calls).toEqual([[1], [2]]);
});

const { textPrimary, primary, danger } = defaultTheme;

it('shows in its title what state a field is in', () => {
  const { rerender } = render(<TextField title="Name" />);
  expect(colorOf('NAME')).toBe(asRgb(textPrimary));
  fireEvent.focus(screen.getByLabelText('Name'));
  expect(colorOf('NAME')).toBe(asRgb(primary));
  rerender(<TextField title="Name" helperText="Too short" />);
  expect(colorOf('NAME')).toBe(asRgb(danger));
  expect(colorOf('Too short')).toBe(asRgb(danger));
  rerender(<TextField title="Name" error disabled />);
  expect(colorOf('NAME')).toBe('rgb(155, 155, 155)');
  expect((screen.getByLabelText('Name') as HTMLInputElement).readOnly).toBe(true);
  rerender(<TextField title="Password" secureTextEntry />);
  expect(screen.getByLabelText('Password').getAttribute('type')).toBe('password');
});

it.each([
  ['a password', { secureTextEntry: true }],
  ['an e-mail address', { keyboardType: 'email-address' }],
] as const)('does not begin %s with a capital', (_, kind) => {
  render(<TextField title="Field" {...kind} />);
  expect(screen.getByLabelText('Field').getAttribute('autocapitalize')).toBe('none');
});

const items = [
  { value: 'a', title: 'A' },
  { value: 'b', title: 'B' },
  { value: 'c', title: 'C', disabled: true },
];

it.each([
  ['the row', () => screen.getByText('B')],
  // The switch lies on the row, which must not turn it back
  ['the switch', () => document.querySelectorAll('input')[1] as HTMLElement],
])('turns a switch once by %s', (_, target) => {
  const { rerender } = render(<ToggleSwitch items={items} values={['a']} onChange={changed} />);
  fireEvent.click(target());
  rerender(<ToggleSwitch items={items} values={['b', 'a', 'b']} onChange={changed} />);
  fireEvent.click(target());
  fireEvent.click(screen.getByText('C'));
  expect(changed.mock.calls).toEqual([[['a', 'b']], [['a']]]);
});

it('lets a disabled choice be pressed only among rows with subtitles', () => {
  const { rerender } = render(<SelectionGroup items={items} value="a" onChange={changed} />);
  fireEvent.click(screen.getByText('C'));
  expect(changed).not.toHaveBeenCalled();
  rerender(<SelectionGroup subtitle items={items} value="a" onChange={changed} />);
  fireEvent.click(screen.getByText('C'));
  fireEvent.click(screen.getByText('A'));
  expect(changed.mock.calls).toEqual([['c'], ['a']]);
});

it.each([Row, RowWithSubtitle])('offers a row without handlers as plain text', (AnyRow) => {
  render(<AnyRow title="Version 1" RightElement={<Button title="View" />} />);
  const reached = [...document.querySelectorAll('[tabindex="0"],button')];
  expect(reached.map(({ textContent }) => textContent)).toEqual(['View']);
});
