import { useEffect } from 'react';
import { modules } from '#sdk/native/modules.ts';

/** During a page flip two pages are mounted. The one that closes must not reset the style for the other. */
let mountedPages = 0;

/** Keeps native controls light on white pages. In dark mode the system would draw them dark. */
export function useLightInterface(): void {
  useEffect(() => {
    mountedPages++;
    modules.KavuniModule.overrideUserInterfaceStyle('light');
    return () => {
      mountedPages--;
      if (!mountedPages) modules.KavuniModule.overrideUserInterfaceStyle('unspecified');
    };
  }, []);
}
