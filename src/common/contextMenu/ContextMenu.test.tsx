import { fireEvent, render, screen } from '@testing-library/react';
import { Pressable } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import { ContextMenu } from './ContextMenu.tsx';

test("offers the menu's entries as accessibility actions to users of switch access, who can't long-press", async () => {
  const onPress = vi.fn();
  const actions = [{ id: 'star', title: 'Add to favorites' }];
  render(
    <Provider store={store}>
      <ContextMenu title="" actions={actions} onPress={onPress}>
        {(menu) => <Pressable testID="card" {...menu} />}
      </ContextMenu>
    </Provider>,
  );
  fireEvent.keyDown(screen.getByTestId('card'), { key: 'ContextMenu' });
  fireEvent.click(await screen.findByText('Add to favorites'));
  expect(onPress.mock.calls).toEqual([['star']]);
});
