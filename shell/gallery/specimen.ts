import type { ComponentType } from 'react';

export interface Specimen {
  name: string;
  draw: ComponentType;
  height?: number;
  noPadding?: boolean;
  /** Shows the component in a frame of its own, since it covers the whole screen. */
  isFullScreen?: boolean;
}
