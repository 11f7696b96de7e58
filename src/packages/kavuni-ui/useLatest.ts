import { useRef } from 'react';

/** Returns a ref with the value of the last render, for callbacks that are called after later renders. */
export function useLatest<T>(value: T): { readonly current: T } {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}
