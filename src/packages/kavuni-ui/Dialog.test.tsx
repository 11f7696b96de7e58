import { act, cleanup, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';
import { pretend } from '../../../shell/testing/device.ts';

const modals = vi.hoisted(() => ({ closing: [] as (() => void)[] }));

// As on an iPhone, a modal tells when it has gone; one that goes with its page doesn't.
vi.mock('../../../shell/page/modal.tsx', async () => {
  const { useEffect } = await import('react');
  return {
    Modal({ visible, onDismiss, children }: { visible: boolean; onDismiss(): void; children: [] }) {
      useEffect(() => {
        if (visible) return () => void modals.closing.push(onDismiss);
      }, [visible, onDismiss]);
      return visible ? children : null;
    },
  };
});

async function show(platform: 'android' | 'ios') {
  vi.resetModules();
  pretend({ platform });
  const { Dialog } = await import('./Dialog.tsx');
  const view = (first: boolean | undefined, second: boolean) => (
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
  const { rerender } = render(view(true, false));
  return (first: boolean | undefined, second: boolean) => {
    rerender(view(first, second));
    return ['first', 'second'].filter((text) => screen.queryByText(text));
  };
}

test('on an iPhone a dialog comes when the one before has gone, and on Android at once', async () => {
  let change = await show('ios');
  expect(change(false, true)).toEqual([]);
  modals.closing.pop()?.();
  await screen.findByText('second');
  expect(change(true, false)).toEqual([]);
  modals.closing.pop()?.();
  await screen.findByText('first');

  // One that goes with its page
  expect(change(undefined, true)).toEqual([]);
  await screen.findByText('second');

  cleanup();
  change = await show('android');
  expect(change(false, true)).toEqual(['second']);
});

let kit: typeof import('./Dialog.tsx');
const ask: Record<string, (isAsking: boolean) => void> = {};

function Page({ name }: { name: string }) {
  const [isAsking, setAsking] = useState(false);
  ask[name] = setAsking;
  return (
    <kit.Dialog visible={isAsking}>
      <Text>{name}</Text>
    </kit.Dialog>
  );
}

const page = (name: string) => () => <Page name={name} />;

test.for(['ios', 'android'] as const)(
  'on %s a covered page has its dialog when it is back, and holds up no other',
  async (platform) => {
    vi.resetModules();
    pretend({ platform });
    const { AppContainer, createStackNavigator } = await import(
      '#app/navigation/navigators/index.ts'
    );
    const { navigate, goBack, setTopLevelNavigator } = await import('#app/navigation/service.ts');
    kit = await import('./Dialog.tsx');
    const routes = createStackNavigator({ Below: page('below'), Above: page('above') });
    render(<AppContainer navigator={routes} onNavigator={setTopLevelNavigator} />);
    const shown = () => ['below', 'above'].filter((text) => screen.queryByText(text));

    act(() => navigate('Above'));
    act(() => ask.below?.(true));
    act(() => ask.above?.(true));
    expect(shown()).toEqual(['above']);

    act(() => ask.above?.(false));
    act(() => modals.closing.pop()?.());
    act(() => goBack());
    expect(shown()).toEqual(['below']);
  },
);
