import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { ContextModal } from './ContextModal.tsx';

test('two quick touches choose an entry once', () => {
  const onPress = vi.fn();
  const actions = [{ id: 'star', title: 'Add to favorites' }];
  store.dispatch({ type: 'SetContextSettings', actions, onPress, touches: { x: 9, y: 9 } });
  render(
    <Provider store={store}>
      <ContextModal>{null}</ContextModal>
    </Provider>,
  );
  const entry = screen.getByTestId('menu-star');
  fireEvent.click(entry);
  fireEvent.click(entry);
  expect(onPress.mock.calls).toEqual([['star']]);
});
