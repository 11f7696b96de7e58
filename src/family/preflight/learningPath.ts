import { isBeforeLearningPath } from '#children/flowState.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { logError } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { withTimeout } from '#sdk/timeout.ts';

const TIMEOUT_MS = 12_000;

export const startsWithPath = (modes: readonly string[]): boolean =>
  deviceinfo.edition === 'kid' && modes.includes('lp');

/**
 * Waits for `work`, but not longer than `TIMEOUT_MS`, and logs errors instead of throwing them.
 * Without the service, a child plays with what is stored on the device.
 */
export async function tryWithTimeout(where: string, work: () => Promise<void>): Promise<void> {
  try {
    await withTimeout(work(), TIMEOUT_MS);
  } catch (error) {
    logError(where, error);
  }
}

export async function prepareLevels(where: string, child: Child): Promise<void> {
  if (!isBeforeLearningPath(child))
    await tryWithTimeout(where, async () => learningPathData(child.id).prepareLevels({}));
}
