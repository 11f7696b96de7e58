import { render, renderHook } from '@testing-library/react';
import { lazy, Suspense } from 'react';
import { expect, test, vi } from 'vitest';
import { mockDevice } from '../../shell/testing/device.ts';

async function load(platform: 'android' | 'ios') {
  vi.resetModules();
  mockDevice({ platform });
  return import('./splash.ts');
}

test('runs pending callbacks on iOS when the first page has loaded', async () => {
  const { SplashEnd, runIfSplashCompleted, useSplashCompleted } = await load('ios');
  const calls: number[] = [];
  runIfSplashCompleted(() => calls.push(1));
  runIfSplashCompleted(() => calls.push(2));
  let finishLoading = (_page: { default: () => null }) => {};
  const Page = lazy(
    () =>
      new Promise<{ default: () => null }>((resolve) => {
        finishLoading = resolve;
      }),
  );
  const { result } = renderHook(useSplashCompleted);
  render(
    <Suspense>
      <Page />
      <SplashEnd />
    </Suspense>,
  );
  expect([calls, result.current]).toEqual([[], false]);
  finishLoading({ default: () => null });
  await vi.waitFor(() => expect(result.current).toBe(true));
  runIfSplashCompleted(() => calls.push(3));
  expect(calls).toEqual([1, 2, 3]);
});

test('runs callbacks at once on Android', async () => {
  const { runIfSplashCompleted } = await load('android');
  const callback = vi.fn();
  runIfSplashCompleted(callback);
  expect(callback).toHaveBeenCalledOnce();
});
