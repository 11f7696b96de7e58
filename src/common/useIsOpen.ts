import { type RefObject, useEffect, useRef } from 'react';

/** For answers that come after the screen has gone. */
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
