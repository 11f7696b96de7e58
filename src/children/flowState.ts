import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { registerSender } from '#common/unsentData.ts';
import type { Child } from '#messages/generated/apipb/child.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { cacheFlowState, getFlowState } from '#sdk/storage/index.ts';

/** Stored by earlier versions of the app while the developmental test had not been taken. */
const TEST_PENDING = 'developmentalTest';
/** The developmental test is finished or was skipped. Child mode will show an introduction. */
const TEST_FINISHED = 'curriculumCreated';
/** The introduction in child mode was closed. */
const INTRO_CLOSED = 'switchModeButton';

/** States that are also saved in the account, in order. Earlier states stay on the device. */
const ACCOUNT_STATES = [TEST_FINISHED, INTRO_CLOSED];

const STATES_BEFORE_PATH = ['', 'unknown', TEST_PENDING, 'report', 'graph'];

/** Returns how far a child has come, such as "curriculumCreated"; empty if no state is stored. */
export function flowStateOf({ id, childInfo }: Child): string {
  const localState = getFlowState(id);
  const accountState = childInfo.flowState ?? '';
  // The test was taken on another device.
  if (localState === TEST_PENDING && ACCOUNT_STATES.includes(accountState)) return accountState;
  return localState ?? accountState;
}

export const hasFinishedTest = (child: Child): boolean =>
  ACCOUNT_STATES.includes(flowStateOf(child));

/** Whether the parent still has to take the developmental test or look through its results. */
export const isBeforeLearningPath = (child: Child): boolean =>
  STATES_BEFORE_PATH.includes(flowStateOf(child));

const stateIndex = (state: string | null | undefined): number =>
  ACCOUNT_STATES.indexOf(state ?? '');

/** Whether the child has come further on this device than in this record from the service. */
const isAhead = ({ id, childInfo }: Child): boolean =>
  childInfo.flowState !== INTRO_CLOSED &&
  stateIndex(getFlowState(id)) > stateIndex(childInfo.flowState);

/**
 * By child id, the state that needs no more sending: the service has this state or a later one, or
 * has rejected it. The child's record in the store may still contain an older state.
 */
const settledStates = new Map<string, string | null>();
const isSettled = ({ id }: Child): boolean => settledStates.get(id) === getFlowState(id);

/**
 * Returns child ids. Compares the device with the account rather than storing what is unsent, so
 * this includes states that were stored by earlier versions.
 */
function findUnsent(): string[] {
  // Students don't take the developmental test. Don't check each of them: there may be many.
  if (deviceinfo.edition === 'school') return [];
  const children = store.getState().common.children ?? [];
  return children
    .filter((child) => child.active && isAhead(child) && !isSettled(child))
    .map(({ id }) => id);
}

const sendToAccount = registerSender({
  owners: findUnsent,
  async send(id) {
    const api = newAccountsApi();
    // The record in the store may be old. Don't overwrite a later state from another device.
    const accountChild = await api.child(id, undefined, false);
    const flowState = getFlowState(id);
    if (flowState && isAhead(accountChild))
      await api.updateChild({ id, childInfo: { flowState } }, ['child_info.flowState']);
    settledStates.set(id, flowState);
  },
  giveUp: (id) => settledStates.set(id, getFlowState(id)),
});

/** Stores the state on the device. States in `ACCOUNT_STATES` are also sent to the account. */
export async function changeFlowState(childId: string, state: string): Promise<void> {
  const child = findChild(childId);
  const from = child && flowStateOf(child);
  cacheFlowState(childId, state);
  if (!child || !ACCOUNT_STATES.includes(state)) return;
  logEvent('changeFlowState', { from, to: state });
  await sendToAccount();
}
