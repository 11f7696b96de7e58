import type { ComponentType } from 'react';

export interface Specimen {
  name: string;
  draw: ComponentType;
  height?: number;
  /** Edge to edge, as a page or a list is. */
  bare?: boolean;
  /** Covers a whole screen, so it gets one of its own. */
  screen?: boolean;
}
