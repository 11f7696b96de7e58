import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import { setHomePressed } from '../../../../shell/page/appState.ts';
import { usePaused } from './usePaused.ts';

test('pauses a video on request, and while the app is in the background', () => {
  const { result, rerender } = renderHook(usePaused, { initialProps: false });
  expect(result.current).toBe(false);
  rerender(true);
  expect(result.current).toBe(true);
  rerender(false);
  act(() => setHomePressed(true));
  expect(result.current).toBe(true);
  act(() => setHomePressed(false));
  expect(result.current).toBe(false);
});
