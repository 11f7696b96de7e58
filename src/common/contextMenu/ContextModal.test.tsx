import { act, fireEvent, render, screen } from '@testing-library/react';
import { BackHandler, Pressable } from 'react-native';
import { Provider } from 'react-redux';
import { expect, test, vi } from 'vitest';
import { store } from '#app/store/index.ts';
import type { NativeMenuProps } from '#sdk/native/contextMenu.ts';
import { pressBack } from '../../../shell/page/backHandler.ts';
import { ContextMenu } from './ContextMenu.tsx';
import { ContextModal } from './ContextModal.tsx';

const { NativeContextMenu } = vi.hoisted(() => ({
  NativeContextMenu: vi.fn(({ children }: NativeMenuProps) => children),
}));
vi.mock('#sdk/native/contextMenu.ts', () => ({ NativeContextMenu }));

test('chooses a menu entry only once on two quick taps, and closes the menu', async () => {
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
  await vi.waitFor(() => expect(screen.queryByTestId('menu-star')).toBeNull());
});

test('closes the menu, not the page, on the Back key', async () => {
  const leavePage = vi.fn(() => true);
  const subscription = BackHandler.addEventListener('hardwareBackPress', leavePage);
  store.dispatch({ type: 'SetContextSettings', actions: [], touches: { x: 9, y: 9 } });
  render(
    <Provider store={store}>
      <ContextModal>{null}</ContextModal>
    </Provider>,
  );
  act(pressBack);
  subscription.remove();
  expect(leavePage).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(screen.queryByRole('menu')).toBeNull());
});

test("passes the card's style and colour to the system's menu, and reports the chosen entry", () => {
  const style = { width: 130 };
  const onPress = vi.fn();
  render(
    <Provider store={store}>
      <ContextMenu
        title=""
        actions={[]}
        onPress={onPress}
        backgroundColor="#12345678"
        style={style}
      >
        {() => null}
      </ContextMenu>
    </Provider>,
  );
  const props = expect.objectContaining({ style, menuBackgroundColor: 0x78123456 });
  expect(NativeContextMenu).toHaveBeenCalledWith(props, undefined);
  const [menu] = NativeContextMenu.mock.lastCall ?? [];
  menu?.onPress({ nativeEvent: { id: 'star' } });
  expect(onPress.mock.calls).toEqual([['star']]);
});

test.each([
  [100, 1],
  [1000, 0],
])(
  "calls the card's `onPress` after a tap, but not after a long press that opens the system's menu: %i ms, %i calls",
  (ms, presses) => {
    vi.useFakeTimers();
    const onPress = vi.fn();
    render(
      <Provider store={store}>
        <ContextMenu title="" actions={[]} onPress={vi.fn()}>
          {(menu) => <Pressable testID="card" {...menu} onPress={onPress} />}
        </ContextMenu>
      </Provider>,
    );
    const card = screen.getByTestId('card');
    fireEvent.mouseDown(card, { buttons: 1 });
    vi.advanceTimersByTime(ms);
    fireEvent.mouseUp(card);
    fireEvent.click(card);
    vi.useRealTimers();
    expect(onPress).toHaveBeenCalledTimes(presses);
  },
);
