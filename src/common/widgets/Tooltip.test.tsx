import { fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { Tooltip, type TooltipHandle } from './Tooltip.tsx';

test('a tooltip closes by a tap or its owner, and tells so once', () => {
  const onClose = vi.fn();
  const ref = createRef<TooltipHandle>();
  const draw = (isVisible: boolean) => (
    <Tooltip ref={ref} popover="Tap here" isVisible={isVisible} onClose={onClose} />
  );
  const { rerender } = render(draw(true));
  fireEvent.click(screen.getByText('Tap here'));
  expect(screen.queryByText('Tap here')).toBeNull();
  expect(onClose).toHaveBeenCalledTimes(1);

  ref.current?.showTooltip();
  rerender(draw(true));
  screen.getByText('Tap here');
  rerender(draw(false));
  expect(screen.queryByText('Tap here')).toBeNull();
  expect(onClose).toHaveBeenCalledTimes(2);
});
