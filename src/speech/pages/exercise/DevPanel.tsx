/** Whether to show `DevPanel`, for completing exercises without speaking. Here it is only a stub. */
export const DEV_PANEL_ACTIVE: boolean = false;

interface DevPanelProps {
  fastPass?: () => void;
  takePhoto?: () => void;
  mockAudioRecord?: (amount: number) => void;
}

export const DevPanel = (_: DevPanelProps) => null;
