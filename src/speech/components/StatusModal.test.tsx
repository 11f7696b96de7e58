import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { pressBack } from '../../../shell/page/backHandler.ts';
import { StatusModal } from './StatusModal.tsx';

test("runs the negative button's action when a failure is closed with the phone's back button", () => {
  const [yes, no] = [vi.fn(), vi.fn()];
  render(
    <StatusModal status="failure" onPressPositive={yes} onPressNegative={no} onClose={() => {}} />,
  );
  act(pressBack);
  expect([yes, no].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});
