import { Edition } from '#app/constants/identity.ts';

const TEST = 'developmentalTest';

const PAGES: Record<string, string> = {
  '': TEST,
  unknown: TEST,
  developmentalTest: TEST,
  report: `${TEST}?page=report`,
  graph: `${TEST}?page=graph`,
  creatingCurriculum: `${TEST}?page=curriculum`,
  curriculumCreated: 'child',
};

/** The page that fits how far a child has come between the first test and playing. */
export const getFlowPage = (flowState = ''): string =>
  (Object.hasOwn(PAGES, flowState) && PAGES[flowState]) ||
  Edition.select({ kid: 'child', default: 'appselect' });
