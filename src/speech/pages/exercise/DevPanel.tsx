/** For builds in which a developer passes exercises without speaking. */
export const DEV_PANEL_ACTIVE: boolean = false;

interface DevPanelProps {
  fastPass?: () => void;
  takePhoto?: () => void;
  mockAudioRecord?: (amount: number) => void;
}

export const DevPanel = (_: DevPanelProps) => null;
