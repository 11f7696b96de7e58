import { type RefObject, useEffect, useRef } from 'react';

/** Whether the component is still mounted, for responses that may arrive later. */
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
