import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { deviceinfo } from '#sdk/native/device.ts';
import { checkValue, valuesOfId } from './barCode.ts';
import { Card, ModalPicker, ObjectIDCode, TopHeader } from './index.ts';

it('shows an id as a bar code with a checksum', () => {
  expect(valuesOfId('00001')).toEqual([0, 0, 0, 0, 0, 0, 0, 1]);
  expect(valuesOfId('fac688')).toEqual([7, 6, 5, 4, 3, 2, 1, 0]);
  expect(checkValue([1, 1])).toBe(0);
  expect(checkValue([7])).toBe(7);
  render(<ObjectIDCode id="5f3a0c9be138230001a0b1c2" />);
  expect(screen.getAllByTestId('bar')).toHaveLength(35);
});

it('shows the chosen option in the picker until initKey changes', () => {
  const data = [
    { key: 0, label: 'Weekdays', section: true },
    { key: 1, label: 'Monday' },
    { key: 2, label: 'Tuesday' },
  ];
  const onChange = vi.fn();
  const { rerender } = render(<ModalPicker data={data} onChange={onChange} />);
  fireEvent.click(screen.getByRole('button'));
  fireEvent.click(screen.getByText('Tuesday'));
  expect(onChange).toHaveBeenCalledExactlyOnceWith(data[2]);
  expect(screen.getAllByRole('button')[0]?.textContent).toBe('Tuesday');
  rerender(<ModalPicker data={data} initKey={1} onChange={onChange} />);
  expect(screen.getAllByRole('button')[0]?.textContent).toBe('Monday');
});

it('shows how long ago a card was created', () => {
  render(<Card title="New games" createdAt={new Date(Date.now() - 3 * 24 * 3600_000)} />);
  expect(screen.getByText('3 days ago')).toBeTruthy();
});

it('shows the button for child mode, except in the school edition', () => {
  const { rerender } = render(<TopHeader text="Games" testIDPrefix="Games" />);
  expect(screen.getByTestId('GamesSwitchButton').ariaLabel).toBe('Switch to: Child');
  deviceinfo.edition = 'school';
  rerender(<TopHeader text="Games" />);
  expect(screen.queryByRole('button')).toBeNull();
});
