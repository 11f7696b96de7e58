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

test('two quick taps choose an entry once and close the menu', async () => {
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

test('the Back key closes the menu, not the page', async () => {
  const leave = vi.fn(() => true);
  const page = BackHandler.addEventListener('hardwareBackPress', leave);
  store.dispatch({ type: 'SetContextSettings', actions: [], touches: { x: 9, y: 9 } });
  render(
    <Provider store={store}>
      <ContextModal>{null}</ContextModal>
    </Provider>,
  );
  act(pressBack);
  page.remove();
  expect(leave).not.toHaveBeenCalled();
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
])("a touch of %i ms on a card with the system's menu presses the card %i times", (time, times) => {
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
  vi.advanceTimersByTime(time);
  fireEvent.mouseUp(card);
  fireEvent.click(card);
  vi.useRealTimers();
  expect(onPress).toHaveBeenCalledTimes(times);
});
