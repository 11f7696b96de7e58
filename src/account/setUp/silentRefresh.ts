import { checkChildModes } from '#app/common/childModes.ts';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { store } from '#app/store/index.ts';
import { wikiFetch } from '#blog/actions.ts';
import { ProfileActions } from '#common/profileActions.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import type { KavuniServices } from '#messages/generated/apipb/discovery.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { batchedData } from './startupData.ts';
import { syncLanguage } from './syncLanguage.ts';

const RETRIES = 3;

async function refreshData(profileId: string): Promise<void> {
  const { result } = await batchedData(profileId, false, RETRIES);
  if (result.user && IS_FAMILY_APP) ProfileActions.checkStartUpActions(result.user);
  await syncLanguage();
}

/** Updates an account that was loaded from the cache, while the user already uses the app. */
export function silentRefresh(profileId: string, { configs }: KavuniServices): void {
  const ignore = () => {};
  refreshData(profileId).catch(ignore);
  if (!IS_FAMILY_APP) return;
  if (deviceinfo.edition === 'kavuni' || deviceinfo.edition === 'corvanta')
    store.dispatch(wikiFetch(true));
  const { child } = store.getState().common;
  if (child && checkChildModes(configs).includes('lp'))
    learningPathData(child.id).sync().catch(ignore);
}
