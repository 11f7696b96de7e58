import type { ComponentType } from 'react';

export interface Specimen {
  name: string;
  draw: ComponentType;
  height?: number;
  /** Edge to edge, as a page or a list is. */
  bare?: boolean;
}
