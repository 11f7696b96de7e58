import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { TopBar } from './TopBar.tsx';

test('two quick taps of a child go back by one page', () => {
  const goBack = vi.fn();
  render(<TopBar mode="back" goBack={goBack} />);
  const arrow = screen.getByTestId('topBarLeftButton-back');
  fireEvent.click(arrow);
  fireEvent.click(arrow);
  expect(goBack).toHaveBeenCalledTimes(1);
});
