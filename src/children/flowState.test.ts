import { expect, test } from 'vitest';
import { changePage } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { Child } from '#messages/generated/apipb/child.ts';
import { cacheFlowState } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
import { selectActiveChild } from './actions.ts';
import { flowStateOf, isBeforePath } from './flowState.ts';

installTestHost();

test('a test made on another device is not asked for here again', () => {
  cacheFlowState('ada', 'developmentalTest');
  const ada = Child.create({ id: 'ada' });
  expect(isBeforePath(ada)).toBe(true);
  expect(isBeforePath({ ...ada, childInfo: { flowState: 'switchModeButton' } })).toBe(false);
  cacheFlowState('ada', 'report');
  expect(flowStateOf({ ...ada, childInfo: { flowState: 'switchModeButton' } })).toBe('report');
});

test.each([
  ['', '/lp_prepare'],
  ['report', '/lp_prepare'],
  ['graph', '/lp_prepare'],
  ['curriculumCreated', '/wiki'],
])('choosing a child that has come to "%s" leaves it there and opens %s', (state, path) => {
  const bo = Child.create({ id: `bo${state}` });
  if (state) cacheFlowState(bo.id, state);
  store.dispatch(changePage('wiki', 'test'));
  store.dispatch(selectActiveChild(bo));
  expect(store.getState().navigation.url.path).toBe(path);
  expect(flowStateOf(bo)).toBe(state);
});
