import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { pressBack } from '../../../shell/page/backHandler.ts';
import { StatusModal } from './StatusModal.tsx';

test("treats the phone's back button like the negative button of a failure", () => {
  const [yes, no] = [vi.fn(), vi.fn()];
  render(
    <StatusModal status="failure" onPressPositive={yes} onPressNegative={no} onClose={() => {}} />,
  );
  act(pressBack);
  expect([yes, no].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});
