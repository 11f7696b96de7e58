import { App, Edition } from '#app/constants/identity.ts';
import { CHILD_MODE_KEY } from '#app/constants/storageKeys.ts';
import { openChildCatalog, openChildTutorial } from '#app/navigation/appSwitch.ts';
import { reset } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { changeFlowState } from '#children/flowState.ts';
import { learningPathData } from '#games/path/learningPathData.ts';
import { logError } from '#sdk/analytics/index.ts';
import { setItem } from '#sdk/storage/index.ts';
import { testApp } from './app.ts';

const REFERRER = 'create-curriculum';

export const isMainEdition = Edition.select({ kavuni: true }) ?? false;
export const isSpeechEdition = Edition.select({ speech: true }) ?? false;
/** These lead a child back to where it was. */
export const keepsFlowState = Edition.select({ kavuni: true, relva: true }) ?? false;
const isSpeechApp = App.select({ speech: true }) ?? false;
const isFamilyApp = App.select({ kavuni: true }) ?? false;

export const schedule = (kind: string): void => testApp.schedule(kind);

export function setFlowState(childId: string | undefined, state: string): void {
  if (keepsFlowState && childId) changeFlowState(childId, state);
}

async function makePath(childId: string, tags: Record<string, number>): Promise<void> {
  const path = learningPathData(childId);
  try {
    await path.sync();
  } catch (error) {
    console.error('the learning path could not be synchronised', error);
  }
  path.prepareLevels(tags);
}

/** Begins to make the child's path. What goes wrong with it must not keep the child from playing. */
export function prepareLearningPath(
  childId: string | undefined,
  tags: Record<string, number>,
): void {
  if (!childId || !isFamilyApp || !store.getState().common.childModes.includes('lp')) return;
  makePath(childId, tags).catch((error) => logError('developmentalTest.levels', error));
}

export function createCurriculum(childId: string | undefined, tags: Record<string, number>): void {
  setFlowState(childId, 'creatingCurriculum');
  schedule('creatingCurriculum');
  prepareLearningPath(childId, tags);
  testApp.prepareStages?.(tags);
}

export function openCatalog(childId: string | undefined): void {
  if (isSpeechApp) {
    testApp.endNotice?.();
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
