import { type RefObject, useEffect, useRef } from 'react';

/** Returns a ref that is true while the component is mounted, for checks after a request. */
export function useIsOpen(): Readonly<RefObject<boolean>> {
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}
