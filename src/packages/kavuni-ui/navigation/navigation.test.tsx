import { fireEvent, render, screen } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import { Icon } from '../Icon.tsx';
import { Navigation } from './index.ts';

it('leaves the page when the back button is pressed, or calls the handler of the button', () => {
  const goBack = vi.fn();
  const onPress = vi.fn();
  render(
    <>
      <Navigation.BackItem Icon={<Icon name="chevron-left" />} />
      <Navigation.BackItem title="Close" onPress={onPress} />
    </>,
  );
  fireEvent.click(screen.getByLabelText('Go Back'));
  setTopLevelNavigator({ goBack });
  fireEvent.click(screen.getByLabelText('Go Back'));
  fireEvent.click(screen.getByText('Close'));
  expect(goBack).toHaveBeenCalledOnce();
  expect(onPress).toHaveBeenCalledOnce();
});

it('shows the cancel button of a search after a touch, but not after a focus without one', () => {
  const onCancel = vi.fn();
  const onEndEditing = vi.fn();
  render(<Navigation.Search placeholder="Find" onCancel={onCancel} onEndEditing={onEndEditing} />);
  const input = screen.getByPlaceholderText('Find');
  fireEvent.focus(input);
  expect(screen.queryByRole('button')).toBeNull();

  fireEvent.pointerUp(input);
  expect(document.activeElement).toBe(input);
  // A mouse press takes the focus from the field before the click
  fireEvent.pointerDown(screen.getByRole('button'));
  fireEvent.blur(input);
  fireEvent.click(screen.getByRole('button'));
  expect(onCancel).toHaveBeenCalledOnce();
  expect(onEndEditing).toHaveBeenCalled();
  expect(screen.queryByRole('button')).toBeNull();
});

it('fades in the title of the bar while the page scrolls', () => {
  const { container } = render(
    <Navigation.Page title="Settings" testID="body">
      {null}
    </Navigation.Page>,
  );
  const opacity = () => {
    const layer = screen.getAllByText('Settings')[0]?.parentElement as HTMLElement;
    return Number(getComputedStyle(layer).opacity);
  };
  const body = container.querySelector('[data-testid="body"]') as HTMLElement;
  const scrollTo = (y: number) => {
    body.scrollTop = y;
    fireEvent.scroll(body);
  };
  expect(opacity()).toBe(0);
  scrollTo(42.5);
  expect(opacity()).toBe(0.5);
});
