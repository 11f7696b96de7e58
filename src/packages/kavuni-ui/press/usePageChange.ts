import { useLayoutEffect } from 'react';
import { secondPressGuard } from './secondPress.ts';

/** Tells `secondPressGuard` that content has changed, when `shown` changes and on unmount. */
export function usePageChange(shown: unknown): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever `shown` changes
  useLayoutEffect(() => secondPressGuard.pageChanged, [shown]);
}
