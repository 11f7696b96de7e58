import { setFlowState, updateChildren } from '#app/actions.ts';
import type { AppThunk } from '#app/store/index.ts';
import { newAccountsApi } from '#sdk/accounts/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';

const logger = createLogger('child.flow');

/** Remembers how far the child's journey has come, on the device and with the account. */
export const changeFlowState =
  (state: string): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { child } = getState().common;
    logEvent('changeFlowState', { from: getState().config.flowState, to: state });
    if (!child) return;
    dispatch(setFlowState(child.id, state));
    const changed = { ...child, childInfo: { ...child.childInfo, flowState: state } };
    dispatch(updateChildren(changed));
    try {
      await newAccountsApi().updateChild(changed, ['child_info.flowState']);
    } catch (error) {
      logger.warn('the flow state stays on this device', error);
    }
  };
