import { Edition } from '#app/constants/identity.ts';
import { isBeforePath } from '#children/flowState.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { logError } from '#sdk/analytics/index.ts';
import { inTime } from '#sdk/inTime.ts';

const PATIENCE = 12_000;

export const startsWithPath = (modes: readonly string[]): boolean =>
  Edition.select({ kid: modes.includes('lp') }) ?? false;

/** Never fails nor takes long: without the service a child plays with what the device holds. */
export async function settle(where: string, work: () => Promise<void>): Promise<void> {
  try {
    await inTime(work(), PATIENCE);
  } catch (error) {
    logError(where, error);
  }
}

export async function prepareLevels(where: string, child: Child): Promise<void> {
  if (!isBeforePath(child))
    await settle(where, async () => learningPathData(child.id).prepareLevels({}));
}
