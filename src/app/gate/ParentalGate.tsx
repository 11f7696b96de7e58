export interface ParentalGateProps {
  /** Of the number that a grown-up has to type. */
  length: number;
  /** False when the gate was closed; a wrong number only starts it anew. */
  onComplete: (passed: boolean) => void;
  /** Without it, the device's own. */
  orientation?: string;
  descriptiveText?: string;
  dontAskForFingerPrint?: boolean;
}

export function ParentalGate(_: ParentalGateProps) {
  return null;
}
