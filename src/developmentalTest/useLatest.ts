import { useRef } from 'react';

/** Returns a ref to the latest value, for timers and animations that call back after later renders. */
export function useLatest<T>(value: T): { readonly current: T } {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
