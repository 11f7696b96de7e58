import { useEffect } from 'react';
import { modules } from '#sdk/native/modules.ts';

/** While a page flips there are two: the one that goes must not take the light from the next. */
let pages = 0;

/** The system would draw its own controls dark on this white page. */
export function useLightInterface(): void {
  useEffect(() => {
    pages++;
    modules.KavuniModule.overrideUserInterfaceStyle('light');
    return () => {
      pages--;
      if (!pages) modules.KavuniModule.overrideUserInterfaceStyle('unspecified');
    };
  }, []);
}
