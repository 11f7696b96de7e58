import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { CHILD_MODE_KEY } from '#app/constants/storageKeys.ts';
import { openChildCatalog, openChildTutorial } from '#app/navigation/appSwitch.ts';
import { reset } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { changeFlowState } from '#children/flowState.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { logError } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { setItem } from '#sdk/storage/index.ts';
import { testApp } from './app.ts';

const REFERRER = 'create-curriculum';

export const isMainEdition = deviceinfo.edition === 'kavuni';
export const isSpeechEdition = deviceinfo.edition === 'speech';
/** Whether the test saves the step that the family has reached, to continue there after a restart. */
export const savesFlowState = deviceinfo.edition === 'kavuni' || deviceinfo.edition === 'relva';
const isSpeechApp = deviceinfo.app === 'speech';

export function setFlowState(childId: string | undefined, state: string): void {
  if (savesFlowState && childId) changeFlowState(childId, state);
}

async function syncAndPrepareLevels(childId: string, tags: Record<string, number>): Promise<void> {
  const path = learningPathData(childId);
  try {
    await path.sync();
  } catch (error) {
    console.error('the learning path could not be synchronised', error);
  }
  path.prepareLevels(tags);
}

/** Runs in the background. Errors are only logged: the child can still play. */
export function prepareLearningPath(
  childId: string | undefined,
  tags: Record<string, number>,
): void {
  if (!childId || !IS_FAMILY_APP || !store.getState().common.childModes.includes('lp')) return;
  syncAndPrepareLevels(childId, tags).catch((error) => logError('developmentalTest.levels', error));
}

export function createCurriculum(childId: string | undefined, tags: Record<string, number>): void {
  setFlowState(childId, 'creatingCurriculum');
  testApp.scheduleLeaveNotification('creatingCurriculum');
  prepareLearningPath(childId, tags);
  testApp.prepareStages?.(tags);
}

export function openCatalog(childId: string | undefined): void {
  if (isSpeechApp) {
    testApp.clearLeaveNotification?.();
    reset('Home');
    return;
  }
  setFlowState(childId, 'curriculumCreated');
  if (store.getState().config.data['child-primary-mode'] !== 'lp') {
    openChildCatalog(REFERRER);
    return;
  }
  setItem(CHILD_MODE_KEY, 'lp');
  openChildTutorial(REFERRER);
}
