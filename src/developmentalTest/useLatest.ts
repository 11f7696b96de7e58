import { useRef } from 'react';

/** For timers and animations that call back after later renders. */
export function useLatest<T>(value: T): { readonly current: T } {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
