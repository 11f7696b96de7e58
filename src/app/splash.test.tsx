import { render, renderHook } from '@testing-library/react';
import { lazy, Suspense } from 'react';
import { expect, test, vi } from 'vitest';
import { pretend } from '../../shell/testing/device.ts';

async function load(platform: 'android' | 'ios') {
  vi.resetModules();
  pretend({ platform });
  return import('./splash.ts');
}

test('what waits for the splash on iOS runs when the first page has been loaded', async () => {
  const { SplashEnd, runIfSplashCompleted, useSplashCompleted } = await load('ios');
  const ran: number[] = [];
  runIfSplashCompleted(() => ran.push(1));
  runIfSplashCompleted(() => ran.push(2));
  let show = (_page: { default: () => null }) => {};
  const Page = lazy(
    () =>
      new Promise<{ default: () => null }>((resolve) => {
        show = resolve;
      }),
  );
  const { result } = renderHook(useSplashCompleted);
  render(
    <Suspense>
      <Page />
      <SplashEnd />
    </Suspense>,
  );
  expect([ran, result.current]).toEqual([[], false]);
  show({ default: () => null });
  await vi.waitFor(() => expect(result.current).toBe(true));
  runIfSplashCompleted(() => ran.push(3));
  expect(ran).toEqual([1, 2, 3]);
});

test('on Android nothing waits', async () => {
  const { runIfSplashCompleted } = await load('android');
  const callback = vi.fn();
  runIfSplashCompleted(callback);
  expect(callback).toHaveBeenCalledOnce();
});
