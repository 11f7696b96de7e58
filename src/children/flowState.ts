import { findChild } from '#app/common/findChild.ts';
import { Edition } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { registerSender } from '#common/waiting.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { cacheFlowState, getFlowState } from '#sdk/storage/index.ts';

/** The parent is to make the first test. Devices know it from earlier versions. */
const FIRST_STEP = 'developmentalTest';
/** The first test is made, and its curriculum waits for the child. */
const TEST_MADE = 'curriculumCreated';
/** The child has begun to play. */
const LAST_STEP = 'switchModeButton';

/**
 * What other devices are to know, in the order in which it comes. The steps before belong to the one
 * on which the test is made.
 */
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

const placeOf = (state: string | null | undefined): number => SHARED.indexOf(state ?? '');

/** Whether the child has come further here than this record of the account tells. */
const isAhead = ({ id, childInfo }: Child): boolean =>
  childInfo.flowState !== LAST_STEP && placeOf(getFlowState(id)) > placeOf(childInfo.flowState);

/** By child, the state that the service has taken or refuses. Its records may not show it all the same. */
const settled = new Map<string, string | null>();
const isSettled = ({ id }: Child): boolean => settled.get(id) === getFlowState(id);

/** Nothing is kept for it: the device and the account are compared, also after an update. */
function untold(): string[] {
  // Students make no test, and there may be many.
  if (Edition.select({ school: true })) return [];
  const children = store.getState().common.children ?? [];
  return children
    .filter((child) => child.active && isAhead(child) && !isSettled(child))
    .map(({ id }) => id);
}

const tellAccount = registerSender({
  owners: untold,
  async send(id) {
    const api = newAccountsApi();
    // The record here may be old, and whoever has come further elsewhere is not led back.
    const held = await api.child(id, undefined, false);
    const flowState = getFlowState(id);
    if (flowState && isAhead(held))
      await api.updateChild({ id, childInfo: { flowState } }, ['child_info.flowState']);
    settled.set(id, flowState);
  },
  giveUp: (id) => settled.set(id, getFlowState(id)),
});

/** Remembers it on the device, and what others are to know with the account too. */
export async function changeFlowState(childId: string, state: string): Promise<void> {
  const child = findChild(childId);
  const from = child && flowStateOf(child);
  cacheFlowState(childId, state);
  if (!child || !SHARED.includes(state)) return;
  logEvent('changeFlowState', { from, to: state });
  await tellAccount();
}
