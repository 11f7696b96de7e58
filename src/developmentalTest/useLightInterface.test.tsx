import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { modules } from '#sdk/native/modules.ts';
import { useLightInterface } from './useLightInterface.ts';

test('the system’s controls stay light from one page to the next, until the last has gone', () => {
  const style = vi.spyOn(modules.KavuniModule, 'overrideUserInterfaceStyle');
  const first = renderHook(useLightInterface);
  const next = renderHook(useLightInterface);
  first.unmount();
  expect(style).toHaveBeenLastCalledWith('light');
  next.unmount();
  expect(style).toHaveBeenLastCalledWith('unspecified');
});
