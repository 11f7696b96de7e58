import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Alert } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SettingsBase } from './SettingsBase.tsx';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const after = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

function open(save: () => Promise<unknown>, dataChanged = true) {
  const leave = vi.fn();
  render(
    <SettingsBase
      title="Password"
      rightTitle="Save"
      save={save}
      dataChanged={dataChanged}
      onPressLeft={leave}
      pressLeftOnSuccess
    />,
  );
  fireEvent.click(screen.getByText('Save'));
  return leave;
}

test('leaves the page when the data is saved and the animation has ended', async () => {
  const leave = open(async () => {});
  await after(4000);
  expect(leave).not.toHaveBeenCalled();
  await after(150);
  expect(leave).toHaveBeenCalledOnce();
});

test('does nothing while there is nothing to save', () => {
  const save = vi.fn(async () => {});
  open(save, false);
  expect(save).not.toHaveBeenCalled();
});

test.each([
  ["error: hash don't match", 'Current password you entered is wrong'],
  ['The server sleeps', 'The server sleeps'],
])('shows the error "%s" and stays on the page', async (failure, told) => {
  const alert = vi.spyOn(Alert, 'alert').mockImplementation(() => {});
  const leave = open(() => Promise.reject(new Error(failure)));
  await after(1600);
  expect(alert).toHaveBeenLastCalledWith('Failed to process request', told);
  await after(5000);
  expect(leave).not.toHaveBeenCalled();
});

test.each([0, 800])('shows a failure even if the page is closed %d ms later', async (ms) => {
  const alert = vi.spyOn(Alert, 'alert').mockReset();
  let fail = () => {};
  const leave = open(
    () =>
      new Promise((_resolve, reject) => {
        fail = () => reject(new Error('The server sleeps'));
      }),
  );
  if (!ms) cleanup();
  fail();
  await after(ms);
  cleanup();
  await after(6000);
  expect(alert).toHaveBeenCalledOnce();
  expect(leave).not.toHaveBeenCalled();
});
