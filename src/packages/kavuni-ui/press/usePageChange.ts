import { useLayoutEffect } from 'react';
import { secondPressGuard } from './secondPress.ts';

/** Reports a change of content to the guard whenever `shown` changes or the component unmounts. */
export function usePageChange(shown: unknown): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs whenever `shown` changes
  useLayoutEffect(() => secondPressGuard.pageChanged, [shown]);
}
