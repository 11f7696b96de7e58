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
const handler = vi.fn();

it.each([Button, TextButton])('ignores presses of a disabled button', (AnyButton) => {
  render(<AnyButton title="Go" disabled onPress={handler} />);
  fireEvent.click(screen.getByRole('button'));
  expect(handler).not.toHaveBeenCalled();
  expect(screen.getByRole('button').getAttribute('aria-disabled')).toBe('true');
});

it('ignores a quick second press only when the title of the button has changed', async () => {
  const now = vi.spyOn(performance, 'now').mockReturnValue(10_000);
  const { rerender } = render(<TextButton title="Edit" onPress={handler} />);
  const press = (afterMs: number) => {
    const timestamp = performance.now() + afterMs;
    now.mockReturnValue(timestamp);
    const nativeEvent = { pageX: 5, pageY: 5, timestamp, changedTouches: [] };
    secondPressGuard.touchStarted({ nativeEvent } as never);
    fireEvent.click(screen.getByRole('button'));
    return handler.mock.calls.length;
  };
  expect([press(900), press(300)]).toEqual([1, 2]);
  rerender(<TextButton title="Cancel" onPress={handler} />);
  expect([press(300), press(900), press(300)]).toEqual([2, 3, 4]);
  // On a slow phone, the new title becomes visible late, when the whole page has been rendered.
  rerender(<TextButton title="Edit" onPress={handler} />);
  now.mockReturnValue(performance.now() + 900);
  await Promise.resolve();
  expect([press(300), press(900)]).toEqual([4, 5]);
  now.mockRestore();
});

it('selects the only action of a dialog when Back is pressed', () => {
  const actions = [{ id: 'ok', title: 'OK' }];
  render(<ActionModal visible actions={actions} onSelect={handler} />);
  act(pressBack);
  expect(handler.mock.calls).toEqual([['ok']]);
});

it('reports the selected action of a dialog for both types of buttons', () => {
  const actions = [
    { id: 'remove', title: 'Remove' },
    { id: 'cancel', title: 'Cancel', type: 'textButton' as const },
  ];
  render(<ActionModal visible actions={actions} onSelect={handler} />);
  fireEvent.click(screen.getByRole('button', { name: 'Cancel' }));
  fireEvent.click(screen.getByRole('button', { name: 'Remove' }));
  expect(handler.mock.calls).toEqual([['cancel'], ['remove']]);
});

it('reports the pressed segment, even if it is the active one', () => {
  const values = [
    { value: 1, title: 'One', testID: 'one' },
    { value: 2, title: 'Two', testID: 'two' },
  ];
  render(<SegmentedButton values={values} selectedValue={1} onChange={handler} />);
  fireEvent.click(screen.getByTestId('one-active'));
  fireEvent.click(screen.getByTestId('two-inactive'));
  expect(handler.mock.calls).toEqual([[1], [2]]);
});

const { textPrimary, primary, danger } = defaultTheme;

it('shows the state of a text field by the colour of its title', () => {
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
] as const)('turns off automatic capitals in a field for %s', (_, kind) => {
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
  // The row must not handle this press too, or it would turn the switch back
  ['the switch', () => document.querySelectorAll('input')[1] as HTMLElement],
])('toggles a switch once when %s is pressed', (_, target) => {
  const { rerender } = render(<ToggleSwitch items={items} values={['a']} onChange={handler} />);
  fireEvent.click(target());
  rerender(<ToggleSwitch items={items} values={['b', 'a', 'b']} onChange={handler} />);
  fireEvent.click(target());
  fireEvent.click(screen.getByText('C'));
  expect(handler.mock.calls).toEqual([[['a', 'b']], [['a']]]);
});

it('ignores presses of a disabled item, except in a list with subtitles', () => {
  const { rerender } = render(<SelectionGroup items={items} value="a" onChange={handler} />);
  fireEvent.click(screen.getByText('C'));
  expect(handler).not.toHaveBeenCalled();
  rerender(<SelectionGroup subtitle items={items} value="a" onChange={handler} />);
  fireEvent.click(screen.getByText('C'));
  fireEvent.click(screen.getByText('A'));
  expect(handler.mock.calls).toEqual([['c'], ['a']]);
});

it.each([Row, RowWithSubtitle])(
  'makes only the button focusable in a row without handlers',
  (AnyRow) => {
    render(<AnyRow title="Version 1" RightElement={<Button title="View" />} />);
    const focusable = [...document.querySelectorAll('[tabindex="0"],button')];
    expect(focusable.map(({ textContent }) => textContent)).toEqual(['View']);
  },
);
