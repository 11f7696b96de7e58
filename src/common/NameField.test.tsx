import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { NameField } from './NameField.tsx';

function Page({ name, from }: { name: string; from: 'child' | 'parent' }) {
  const [value, onChangeText] = useState(name);
  return <NameField title="Name" from={from} value={value} onChangeText={onChangeText} />;
}

/** Returns the selected text. */
async function selectByFocus() {
  vi.useFakeTimers();
  const field = screen.getByLabelText<HTMLInputElement>('Name');
  act(() => field.blur());
  field.setSelectionRange(field.value.length, field.value.length);
  act(() => field.focus());
  await act(() => vi.runAllTimersAsync());
  vi.useRealTimers();
  return field.value.slice(field.selectionStart ?? 0, field.selectionEnd ?? 0);
}

test.each([
  ['child', 'My Child', true],
  ['child', 'Çocuk', true],
  ['child', 'Ali', false],
  ['parent', 'Parent', true],
  ['parent', 'Ebeveyn', true],
  // "Kind" is German for "child", but also a surname.
  ['parent', 'Kind', false],
] as const)(
  'selects only default names on focus: %s\'s name "%s", selected: %s',
  async (from, name, isSelected) => {
    render(<Page name={name} from={from} />);
    expect(await selectByFocus()).toBe(isSelected ? name : '');
  },
);

test('does not select a typed name on focus, even if it equals a default name', async () => {
  render(<Page name="Child" from="child" />);
  fireEvent.change(screen.getByLabelText('Name'), { target: { value: 'Kind' } });
  expect(await selectByFocus()).toBe('');
});
