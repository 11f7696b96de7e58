import { act, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { NameField } from './NameField.tsx';

function Page({ name, from }: { name: string; from: 'child' | 'parent' }) {
  const [value, onChangeText] = useState(name);
  return <NameField title="Name" from={from} value={value} onChangeText={onChangeText} />;
}

/** What the next letter would replace. */
async function touched() {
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
  // A family may be called so.
  ['parent', 'Kind', false],
] as const)('a touch on the %s\'s name "%s" replaces it: %s', async (from, name, isReplaced) => {
  render(<Page name={name} from={from} />);
  expect(await touched()).toBe(isReplaced ? name : '');
});

test('a name that a parent types is never replaced, also where the app makes up the same', async () => {
  render(<Page name="Child" from="child" />);
  fireEvent.change(screen.getByLabelText('Name'), { target: { value: 'Kind' } });
  expect(await touched()).toBe('');
});
