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
/** The child has begun to play. The steps before belong to the device on which the test is made. */
const LAST_STEP = 'switchModeButton';

const BEFORE_PATH = ['', 'unknown', FIRST_STEP, 'report', 'graph'];

/** How far a child's journey has come, as "curriculumCreated"; empty when it has not begun. */
export function flowStateOf({ id, childInfo }: Child): string {
  const here = getFlowState(id);
  const atAccount = childInfo.flowState ?? '';
  // The test that waits here was made on another device, where the child plays already.
  if (here === FIRST_STEP && atAccount === LAST_STEP) return atAccount;
  return here ?? atAccount;
}

export const hasBegunToPlay = (child: Child): boolean => flowStateOf(child) === LAST_STEP;

/** Such a child has no path yet: its parent's answers are to make it. */
export const isBeforePath = (child: Child): boolean => BEFORE_PATH.includes(flowStateOf(child));

/** Remembers it on the device, and the last step with the account too. */
export async function changeFlowState(childId: string, state: string): Promise<void> {
  const child = findChild(childId);
  const from = child && flowStateOf(child);
  cacheFlowState(childId, state);
  if (!child || state !== LAST_STEP) return;
  logEvent('changeFlowState', { from, to: state });
  const changed = { ...child, childInfo: { ...child.childInfo, flowState: state } };
  store.dispatch(updateChildren(changed));
  try {
    await newAccountsApi().updateChild(changed, ['child_info.flowState']);
  } catch (error) {
    logger.warn('the flow state stays on this device', error);
  }
}
