import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { modules } from '#sdk/native/modules.ts';
import { useLightInterface } from './useLightInterface.ts';

test('keeps native controls light until the last page with `useLightInterface` has closed', () => {
  const overrideStyle = vi.spyOn(modules.KavuniModule, 'overrideUserInterfaceStyle');
  const first = renderHook(useLightInterface);
  const second = renderHook(useLightInterface);
  first.unmount();
  expect(overrideStyle).toHaveBeenLastCalledWith('light');
  second.unmount();
  expect(overrideStyle).toHaveBeenLastCalledWith('unspecified');
});
