import type { LPLevel } from './slice.ts';

/** The learning path of the selected child. Without a child its operations do nothing. */
export const learningPathData = {
  /** Exchanges progress with the service. */
  async sync(): Promise<void> {},
  /** The same, for a child without levels on this device. */
  async syncIfEmpty(): Promise<void> {},
  /** Reads the levels anew for the screens. */
  async refresh(_animated = false): Promise<void> {},
  /** Makes the levels of a new curriculum, favouring games by their tags. */
  async prepareLevels(_tagMultipliers: Record<string, number>): Promise<void> {},
  level(_number: number): LPLevel | undefined {
    return undefined;
  },
};
