import { useEffect } from 'react';
import { modules } from '#sdk/native/modules.ts';

/** The system would draw its own controls dark on this white page. */
export function useLightInterface(): void {
  useEffect(() => {
    modules.KavuniModule.overrideUserInterfaceStyle('light');
    return () => modules.KavuniModule.overrideUserInterfaceStyle('unspecified');
  }, []);
}
