import { useLayoutEffect } from 'react';
import { secondPress } from './secondPress.ts';

/** Whenever this changes or goes, something else lies where the finger was. */
export function usePageChange(shown: unknown): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is shown has changed
  useLayoutEffect(() => secondPress.pageChanged, [shown]);
}
