import type { AppThunk } from '#app/store/index.ts';
import { changeOrientation, updateCloudData } from './common/actions.ts';
import { initialData } from './config/actions.ts';

/** Clears the account from the store, but keeps the orientation and the services' configuration. */
export const clearAccountState = (): AppThunk => (dispatch, getState) => {
  const { cloud, orientation, spesificOrientation } = getState().common;
  // The standalone speech and board apps have no `games` slice
  const isInGame = getState().games?.isInGame;
  dispatch({ type: '__RESET__' });
  dispatch(updateCloudData(cloud));
  dispatch(changeOrientation(orientation, spesificOrientation));
  dispatch(initialData());
  // If the service has ended the session, a game may still be open
  if (isInGame) dispatch({ type: 'SetIsInGame', isInGame });
};
