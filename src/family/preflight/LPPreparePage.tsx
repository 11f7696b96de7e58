import { useEffect } from 'react';
import { StatusBar } from 'react-native';
import { keepGateOpen, navigationReset, openClassroom, pageUrlOf } from '#app/actions.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import type { AppThunk } from '#app/store/index.ts';
import { flowStateOf } from '#children/flowState.ts';
import { Initial } from '#common/Initial.tsx';
import { learningPathData } from '#games/path/learningPathData.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { getFlowPage } from './flowPage.ts';
import { prepareLevels, startsWithPath, tryWithTimeout } from './learningPath.ts';

const REF = 'lp_prepare';

const openFirstPage = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { child, childModes } = getState().common;
  if (child && startsWithPath(childModes)) {
    await tryWithTimeout('lp_prepare.check', () => learningPathData(child.id).syncIfEmpty());
    await prepareLevels('lp_prepare.levels', child);
  }
  const page = getFlowPage(child && flowStateOf(child));
  const { navigation } = getState();
  // The user may have opened another page in the meantime.
  if (!navigation.url.path.includes(REF)) return;
  dispatch(
    deviceinfo.edition === 'school'
      ? openClassroom(REF)
      : navigationReset(keepGateOpen(pageUrlOf(page), navigation.url), REF),
  );
};

/** Opens the account's first page. If the app starts with the learning path, prepares that first. */
export default function LPPreparePage() {
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (deviceinfo.edition !== 'kid') StatusBar.setHidden(false);
    dispatch(openFirstPage());
  }, [dispatch]);
  return <Initial />;
}
