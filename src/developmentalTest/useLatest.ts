import { useRef } from 'react';

/** For timers and animations that end later: they find what was drawn last. */
export function useLatest<T>(value: T): { readonly current: T } {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
