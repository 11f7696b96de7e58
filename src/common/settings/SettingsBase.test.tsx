import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Alert } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SettingsBase } from './SettingsBase.tsx';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const advance = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

function openAndSave(save: () => Promise<unknown>, dataChanged = true) {
  const onLeave = vi.fn();
  render(
    <SettingsBase
      title="Password"
      rightTitle="Save"
      save={save}
      dataChanged={dataChanged}
      onPressLeft={onLeave}
      pressLeftOnSuccess
    />,
  );
  fireEvent.click(screen.getByText('Save'));
  return onLeave;
}

test('leaves the page after the data was saved and the animation has ended', async () => {
  const onLeave = openAndSave(async () => {});
  await advance(4000);
  expect(onLeave).not.toHaveBeenCalled();
  await advance(150);
  expect(onLeave).toHaveBeenCalledOnce();
});

test('does not save while the data is unchanged', () => {
  const save = vi.fn(async () => {});
  openAndSave(save, false);
  expect(save).not.toHaveBeenCalled();
});

test.each([
  ["error: hash don't match", 'Current password you entered is wrong'],
  ['The server sleeps', 'The server sleeps'],
])('shows the error "%s" as "%s" and stays on the page', async (error, shownText) => {
  const alert = vi.spyOn(Alert, 'alert').mockImplementation(() => {});
  const onLeave = openAndSave(() => Promise.reject(new Error(error)));
  await advance(1600);
  expect(alert).toHaveBeenLastCalledWith('Failed to process request', shownText);
  await advance(5000);
  expect(onLeave).not.toHaveBeenCalled();
});

test.each([0, 800])(
  'shows the error of a failed save, even if the page closes %d ms later',
  async (ms) => {
    const alert = vi.spyOn(Alert, 'alert').mockReset();
    let fail = () => {};
    const onLeave = openAndSave(
      () =>
        new Promise((_resolve, reject) => {
          fail = () => reject(new Error('The server sleeps'));
        }),
    );
    if (!ms) cleanup();
    fail();
    await advance(ms);
    cleanup();
    await advance(6000);
    expect(alert).toHaveBeenCalledOnce();
    expect(onLeave).not.toHaveBeenCalled();
  },
);
