import { useLayoutEffect, useSyncExternalStore } from 'react';
import { type StatusBarProps, StatusBar as SystemBar } from 'react-native';

type Look = Pick<StatusBarProps, 'backgroundColor' | 'hidden' | 'translucent'>;

let chosen: Look = { backgroundColor: 'white' };
let mounted: readonly Look[] = [];
let look = chosen;
const listeners = new Set<() => void>();

function show(): void {
  const last = (key: keyof Look) => mounted.findLast((one) => one[key] !== undefined)?.[key];
  look = {
    backgroundColor: (last('backgroundColor') ?? chosen.backgroundColor) as Look['backgroundColor'],
    hidden: last('hidden') === true,
    translucent: (last('translucent') ?? chosen.translucent) === true,
  };
  for (const listener of listeners) listener();
}

/**
 * React Native's own, for pages that lend the bar a colour or lie below it: newer versions of Android
 * ignore both, and `BetweenBars` does it there.
 */
export function StatusBar(props: StatusBarProps) {
  const { backgroundColor, hidden, translucent } = props;
  useLayoutEffect(() => {
    const own = { backgroundColor, hidden, translucent };
    mounted = [...mounted, own];
    show();
    return () => {
      mounted = mounted.filter((one) => one !== own);
      show();
    };
  }, [backgroundColor, hidden, translucent]);
  return <SystemBar {...props} />;
}

/** On Android, where no page says otherwise. */
export function setBarColor(backgroundColor: string): void {
  SystemBar.setBackgroundColor(backgroundColor);
  chosen = { ...chosen, backgroundColor };
  show();
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};
export const useBarLook = () => useSyncExternalStore(subscribe, () => look);
