import type { AppThunk } from '#app/store/index.ts';
import { changeOrientation, updateCloudData } from './common/actions.ts';
import { initialData } from './config/actions.ts';

/** Empties the store of the account. What is known of the device and of the services stays. */
export const forgetAccount = (): AppThunk => (dispatch, getState) => {
  const { cloud, orientation, spesificOrientation } = getState().common;
  dispatch({ type: '__RESET__' });
  dispatch(updateCloudData(cloud));
  dispatch(changeOrientation(orientation, spesificOrientation));
  dispatch(initialData());
};
