import { act, cleanup, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { mockDevice } from '../../../shell/testing/device.ts';

const modals = vi.hoisted(() => ({ dismissCallbacks: [] as (() => void)[] }));

// The test calls `onDismiss` itself, as iOS does when a modal has closed
vi.mock('../../../shell/page/modal.tsx', async () => {
  const { useEffect } = await import('react');
  return {
    Modal({ visible, onDismiss, children }: { visible: boolean; onDismiss(): void; children: [] }) {
      useEffect(() => {
        if (visible) return () => void modals.dismissCallbacks.push(onDismiss);
      }, [visible, onDismiss]);
      return visible ? children : null;
    },
  };
});

async function renderDialogs(platform: 'android' | 'ios') {
  vi.resetModules();
  mockDevice({ platform });
  const { Dialog } = await import('./Dialog.tsx');
  const dialogs = (first: boolean | undefined, second: boolean) => (
    <>
      {first !== undefined && (
        <Dialog visible={first}>
          <Text>first</Text>
        </Dialog>
      )}
      <Dialog visible={second}>
        <Text>second</Text>
      </Dialog>
    </>
  );
  const { rerender } = render(dialogs(true, false));
  return (first: boolean | undefined, second: boolean) => {
    rerender(dialogs(first, second));
    return ['first', 'second'].filter((text) => screen.queryByText(text));
  };
}

test('opens a dialog after the previous one has closed on iOS, and at once on Android', async () => {
  let setVisible = await renderDialogs('ios');
  expect(setVisible(false, true)).toEqual([]);
  modals.dismissCallbacks.pop()?.();
  await screen.findByText('second');
  expect(setVisible(true, false)).toEqual([]);
  modals.dismissCallbacks.pop()?.();
  await screen.findByText('first');

  // `onDismiss` is never called for a dialog that is unmounted
  expect(setVisible(undefined, true)).toEqual([]);
  await screen.findByText('second');

  cleanup();
  setVisible = await renderDialogs('android');
  expect(setVisible(false, true)).toEqual(['second']);
});

let dialogModule: typeof import('./Dialog.tsx');
const setPageDialog: Record<string, (isOpen: boolean) => void> = {};

function Page({ name }: { name: string }) {
  const [isOpen, setOpen] = useState(false);
  setPageDialog[name] = setOpen;
  return (
    <dialogModule.Dialog visible={isOpen}>
      <Text>{name}</Text>
    </dialogModule.Dialog>
  );
}

const page = (name: string) => () => <Page name={name} />;

test.for(['ios', 'android'] as const)(
  'shows the dialog of a covered page only when the page is visible again, without blocking others (%s)',
  async (platform) => {
    vi.resetModules();
    mockDevice({ platform });
    const { AppContainer, createStackNavigator } = await import(
      '#app/navigation/navigators/index.ts'
    );
    const { navigate, goBack, setTopLevelNavigator } = await import('#app/navigation/service.ts');
    dialogModule = await import('./Dialog.tsx');
    const routes = createStackNavigator({ Below: page('below'), Above: page('above') });
    render(<AppContainer navigator={routes} onNavigator={setTopLevelNavigator} />);
    const shownTexts = () => ['below', 'above'].filter((text) => screen.queryByText(text));

    act(() => navigate('Above'));
    act(() => setPageDialog.below?.(true));
    act(() => setPageDialog.above?.(true));
    expect(shownTexts()).toEqual(['above']);

    act(() => setPageDialog.above?.(false));
    act(() => modals.dismissCallbacks.pop()?.());
    act(() => goBack());
    expect(shownTexts()).toEqual(['below']);
  },
);
