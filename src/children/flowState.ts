import { updateChildren } from '#app/actions.ts';
import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { cacheFlowState, getFlowState } from '#sdk/storage/index.ts';

const logger = createLogger('child.flow');

/** The parent is to make the first test. Devices know it from earlier versions. */
const FIRST_STEP = 'developmentalTest';
/** The first test is made, and its curriculum waits for the child. */
const TEST_MADE = 'curriculumCreated';
/** The child has begun to play. */
const LAST_STEP = 'switchModeButton';

/** What other devices are to know. The steps before belong to the one on which the test is made. */
const SHARED = [TEST_MADE, LAST_STEP];

const BEFORE_PATH = ['', 'unknown', FIRST_STEP, 'report', 'graph'];

/** How far a child's journey has come, as "curriculumCreated"; empty when it has not begun. */
export function flowStateOf({ id, childInfo }: Child): string {
  const here = getFlowState(id);
  const atAccount = childInfo.flowState ?? '';
  // The test that waits here was made on another device.
  if (here === FIRST_STEP && SHARED.includes(atAccount)) return atAccount;
  return here ?? atAccount;
}

export const hasMadeTest = (child: Child): boolean => SHARED.includes(flowStateOf(child));

/** Such a child has no path yet: its parent's answers are to make it. */
export const isBeforePath = (child: Child): boolean => BEFORE_PATH.includes(flowStateOf(child));

/** Remembers it on the device, and what others are to know with the account too. */
export async function changeFlowState(childId: string, state: string): Promise<void> {
  const child = findChild(childId);
  const from = child && flowStateOf(child);
  cacheFlowState(childId, state);
  if (!child || !SHARED.includes(state)) return;
  // A test that is made once more leads no other device back.
  if (state === TEST_MADE && child.childInfo.flowState === LAST_STEP) return;
  logEvent('changeFlowState', { from, to: state });
  const changed = { ...child, childInfo: { ...child.childInfo, flowState: state } };
  store.dispatch(updateChildren(changed));
  try {
    await newAccountsApi().updateChild(changed, ['child_info.flowState']);
  } catch (error) {
    logger.warn('the flow state stays on this device', error);
  }
}
