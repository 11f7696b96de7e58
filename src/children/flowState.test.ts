import { expect, test } from 'vitest';
import { Child } from '#messages/generated/apipb/child.ts';
import { cacheFlowState } from '#sdk/storage/index.ts';
import { installTestHost } from '../../shell/testing/host.ts';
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
