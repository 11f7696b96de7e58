/**
 * Whether to show `DevPanel`, a developer tool for completing exercises without speaking. This version of
 * the panel is a stub that renders nothing.
 */
export const DEV_PANEL_ACTIVE: boolean = false;

interface DevPanelProps {
  /** Acts as if the sound bar were full. */
  fastPass?: () => void;
  takePhoto?: () => void;
  /** Fills the sound bar by `amount`. A full bar is 1. */
  mockAudioRecord?: (amount: number) => void;
}

export const DevPanel = (_: DevPanelProps) => null;
