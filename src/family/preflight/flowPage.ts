import { Edition } from '#app/constants/identity.ts';

const TEST_PAGE = 'developmentalTest';

const PAGE_BY_FLOW_STATE: Record<string, string> = {
  '': TEST_PAGE,
  unknown: TEST_PAGE,
  developmentalTest: TEST_PAGE,
  report: `${TEST_PAGE}?page=report`,
  graph: `${TEST_PAGE}?page=graph`,
  creatingCurriculum: `${TEST_PAGE}?page=curriculum`,
  curriculumCreated: 'child',
};

/** Returns the page on which a child with this `flowState` continues. */
export const getFlowPage = (flowState = ''): string =>
  (Object.hasOwn(PAGE_BY_FLOW_STATE, flowState) && PAGE_BY_FLOW_STATE[flowState]) ||
  Edition.select({ kid: 'child', default: 'appselect' });
