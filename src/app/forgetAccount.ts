import type { AppThunk } from '#app/store/index.ts';
import { changeOrientation, updateCloudData } from './common/actions.ts';
import { initialData } from './config/actions.ts';

/** Empties the store of the account. What is known of the device and of the services stays. */
export const forgetAccount = (): AppThunk => (dispatch, getState) => {
  const { cloud, orientation, spesificOrientation } = getState().common;
  // The apps of their own have no games.
  const isInGame = getState().games?.isInGame;
  dispatch({ type: '__RESET__' });
  dispatch(updateCloudData(cloud));
  dispatch(changeOrientation(orientation, spesificOrientation));
  dispatch(initialData());
  // The account may be removed elsewhere while a child plays.
  if (isInGame) dispatch({ type: 'SetIsInGame', isInGame });
};
