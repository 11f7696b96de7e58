import { deviceinfo } from '#sdk/native/device.ts';
import { playHapticPattern } from '#sdk/native/sound.ts';

export const { supportsHaptics } = deviceinfo;

export type HapticPattern = 'AHAP/boing' | 'AHAP/back' | 'AHAP/cli' | 'AHAP/check';

export function playHapticsFile(pattern: HapticPattern): void {
  if (supportsHaptics) playHapticPattern(pattern);
}
